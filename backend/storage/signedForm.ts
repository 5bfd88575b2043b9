import { createHmac, timingSafeEqual } from 'node:crypto';
import { z } from 'zod';

type Access = { bucket: string; region: string; accessKey: string; secretKey: string };

const policySchema = z.object({
  expiration: z.iso.datetime(),
  conditions: z.array(
    z.union([z.record(z.string(), z.string()), z.array(z.union([z.string(), z.number()])).length(3)]),
  ),
});

/** The signed policy can't name these fields: itself, its signature and the file. */
const UNSIGNED = ['policy', 'x-amz-signature', 'file'];

const sign = (key: string | Buffer, text: string) => createHmac('sha256', key).update(text).digest();

const isSame = (a: Buffer, b: Buffer) => a.length === b.length && timingSafeEqual(a, b);

/**
 * Returns why the signed form of an upload is refused, as an error code of Amazon S3, or nothing if it is valid. The policy
 * must be signed with the secret key, not be expired, and name every field of the form.
 */
export function refusal(form: Record<string, string>, access: Access, now = Date.now()): string | undefined {
  const [accessKey, day, region, service, end] = (form['x-amz-credential'] ?? '').split('/');
  if (accessKey !== access.accessKey) return 'InvalidAccessKeyId';
  if (region !== access.region || service !== 's3' || end !== 'aws4_request')
    return 'AuthorizationQueryParametersError';
  const key = [day, region, service, end].reduce<string | Buffer>(sign, `AWS4${access.secretKey}`);
  const given = Buffer.from(form['x-amz-signature'] ?? '', 'hex');
  if (!isSame(given, sign(key, form.policy ?? ''))) return 'SignatureDoesNotMatch';

  const policy = readPolicy(form.policy);
  if (!policy) return 'InvalidPolicyDocument';
  if (Date.parse(policy.expiration) < now) return 'AccessDenied';
  const fields = new Map(Object.entries({ ...form, bucket: access.bucket }));
  const named = new Set(UNSIGNED);
  for (const condition of policy.conditions) {
    const parts = Array.isArray(condition)
      ? [condition]
      : Object.entries(condition).map(([name, value]) => ['eq', name, value]);
    for (const [rule, field, value] of parts) {
      // The services know the file's size only once it has arrived, and limit it then.
      if (rule === 'content-length-range') continue;
      const name = String(field).replace(/^\$/, '');
      const actual = fields.get(name) ?? '';
      const holds = rule === 'eq' ? actual === value : rule === 'starts-with' && actual.startsWith(String(value));
      if (!holds) return 'AccessDenied';
      named.add(name);
    }
  }
  return Object.keys(form).every((name) => named.has(name)) ? undefined : 'AccessDenied';
}

function readPolicy(text: string) {
  try {
    return policySchema.safeParse(JSON.parse(Buffer.from(text, 'base64').toString())).data;
  } catch {
    return undefined;
  }
}
