import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

export type StorageAccess = { bucket: string; region: string; accessKey: string; secretKey: string };

const ALGORITHM = 'AWS4-HMAC-SHA256';
/**
 * How long the storage accepts the form. It checks this by its own clock, and a phone's clock can be hours off if the user
 * set it by hand in a wrong time zone.
 */
const VALID_FOR = 24 * 60 * 60 * 1000;

const base64 = (text: string) => btoa(String.fromCharCode(...utf8ToBytes(text)));

/** Returns the signature (version 4) of an upload policy. `day` has the format YYYYMMDD. */
export function signPolicy(policy: string, day: string, { region, secretKey }: StorageAccess) {
  const key = [day, region, 's3', 'aws4_request'].reduce(
    (secret, part) => hmac(sha256, secret, utf8ToBytes(part)),
    utf8ToBytes(`AWS4${secretKey}`),
  );
  return bytesToHex(hmac(sha256, key, utf8ToBytes(policy)));
}

/** Returns the fields of the form that uploads one file to Amazon S3. The file must come after them. */
export function signedFields(
  object: { key: string; 'Content-Type': string; success_action_status: string },
  access: StorageAccess,
  now = new Date(),
): Record<string, string> {
  const time = now.toISOString().replace(/[-:]|\.\d+/g, '');
  const day = time.slice(0, 8);
  const fields = {
    ...object,
    'x-amz-algorithm': ALGORITHM,
    'x-amz-credential': `${access.accessKey}/${day}/${access.region}/s3/aws4_request`,
    'x-amz-date': time,
  };
  const policy = base64(
    JSON.stringify({
      expiration: new Date(now.getTime() + VALID_FOR).toISOString(),
      conditions: [{ bucket: access.bucket }, ...Object.entries(fields).map(([name, value]) => ({ [name]: value }))],
    }),
  );
  return { ...fields, policy, 'x-amz-signature': signPolicy(policy, day, access) };
}
