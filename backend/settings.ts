const { env } = process;

/** What the app and its services must agree on; the app's own settings build on it. */
export const storage = {
  /** Of the bucket that files are sent to; without one the services keep them. */
  address: (env.STORAGE_ADDRESS ?? '').replace(/\/$/, ''),
  bucket: env.STORAGE_BUCKET ?? 'korvane',
  region: env.STORAGE_REGION ?? 'ap-south-1',
  accessKey: env.STORAGE_ACCESS_KEY ?? 'STANDINSTORAGEKEY000',
  secretKey: env.STORAGE_SECRET_KEY ?? 'storage/secret/of/the/sample/firm/000000',
};

export const uploadBucketName = env.UPLOAD_BUCKET_NAME ?? 'korvane*';
export const designerListToken = env.DESIGNER_LIST_TOKEN ?? 'designerListTokenOfTheSampleFirm000';

/** Where questions about what the app costs go. */
export const billingEmail = env.BILLING_EMAIL ?? 'billing@korvane.example';
