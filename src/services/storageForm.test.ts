import { signedFields, signPolicy } from './storageForm';

// The example from Amazon's documentation, with its blank line and line endings.
const EXAMPLE = [
  '{ "expiration": "2015-12-30T12:00:00.000Z",',
  '  "conditions": [',
  '    {"bucket": "sigv4examplebucket"},',
  '    ["starts-with", "$key", "user/user1/"],',
  '    {"acl": "public-read"},',
  '    {"success_action_redirect": "http://sigv4examplebucket.s3.amazonaws.com/successful_upload.html"},',
  '    ["starts-with", "$Content-Type", "image/"],',
  '    {"x-amz-meta-uuid": "14365123651274"},',
  '    {"x-amz-server-side-encryption": "AES256"},',
  '    ["starts-with", "$x-amz-meta-tag", ""],',
  '',
  '    {"x-amz-credential": "AKIAIOSFODNN7EXAMPLE/20151229/us-east-1/s3/aws4_request"},',
  '    {"x-amz-algorithm": "AWS4-HMAC-SHA256"},',
  '    {"x-amz-date": "20151229T000000Z" }',
  '  ]',
  '}',
].join('\r\n');

const access = {
  bucket: 'sigv4examplebucket',
  region: 'us-east-1',
  accessKey: 'AKIAIOSFODNN7EXAMPLE',
  secretKey: 'wJalrXUtnFEMI/K7MDENG/bPxRfiCYEXAMPLEKEY',
};

test('a policy is signed as the storage expects', () => {
  expect(signPolicy(btoa(EXAMPLE), '20151229', access)).toBe(
    '8afdbf4008c03f22c2cd3cdb72e4afbb1f6a588f3255ac628749a66d7f09699e',
  );
});

test('the policy allows exactly the fields that are sent', () => {
  const object = { key: 'uploads/1/Küche.pdf', 'Content-Type': 'application/pdf', success_action_status: '201' };
  const { policy, 'x-amz-signature': _, ...fields } = signedFields(object, access, new Date('2024-03-05T06:07:08.009Z'));
  expect(fields).toMatchObject({
    ...object,
    'x-amz-credential': 'AKIAIOSFODNN7EXAMPLE/20240305/us-east-1/s3/aws4_request',
    'x-amz-date': '20240305T060708Z',
  });
  const { expiration, conditions } = JSON.parse(Buffer.from(policy, 'base64').toString());
  expect(expiration).toBe('2024-03-06T06:07:08.009Z');
  expect(Object.assign({}, ...conditions)).toEqual({ bucket: access.bucket, ...fields });
});
