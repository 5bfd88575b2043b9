import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

export type StorageAccess = { bucket: string; region: string; accessKey: string; secretKey: string };

const ALGORITHM = 'AWS4-HMAC-SHA256';
/** The storage goes by its own clock: people set their phone's by hand, hours off where its time zone is wrong. */
const VALID_FOR = 24 * 60 * 60 * 1000;

const base64 = (text: string) => btoa(String.fromCharCode(...utf8ToBytes(text)));

/** Signature version 4 of an upload policy; `day` is written YYYYMMDD. */
export function signPolicy(policy: string, day: string, { region, secretKey }: StorageAccess) {
  const key = [day, region, 's3', 'aws4_request'].reduce(
    (secret, part) => hmac(sha256, secret, utf8ToBytes(part)),
    utf8ToBytes(`AWS4${secretKey}`),
  );
  return bytesToHex(hmac(sha256, key, utf8ToBytes(policy)));
}

/** The fields of the form that uploads one file to Amazon S3; the file itself comes after them. */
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
