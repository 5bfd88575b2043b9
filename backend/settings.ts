const { env } = process;

/** Returns the address in a setting, or ''. Removes a slash at its end, as browsers show it: the app adds paths to it. */
export const addressSetting = (variable: string) => (env[variable] ?? '').replace(/\/+$/, '');

/** The settings that the app and the services share. `app.config.ts` adds those of the app alone. */
export const storage = {
  /** The address of the bucket to which the app uploads files. If it is empty, the services store them. */
  address: addressSetting('STORAGE_ADDRESS'),
  bucket: env.STORAGE_BUCKET ?? 'korvane',
  region: env.STORAGE_REGION ?? 'ap-south-1',
  accessKey: env.STORAGE_ACCESS_KEY ?? 'STANDINSTORAGEKEY000',
  secretKey: env.STORAGE_SECRET_KEY ?? 'storage/secret/of/the/sample/firm/000000',
};

export const uploadBucketName = env.UPLOAD_BUCKET_NAME ?? 'korvane*';
export const designerListToken = env.DESIGNER_LIST_TOKEN ?? 'designerListTokenOfTheSampleFirm000';

/** The address for users' questions about billing. */
export const billingEmail = env.BILLING_EMAIL ?? 'billing@korvane.example';
/** The address for all other questions, and for call-back requests. */
export const supportEmail = env.SUPPORT_EMAIL ?? 'support@korvane.example';
