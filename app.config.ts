import type { ExpoConfig } from 'expo/config';

const env: Record<string, string | undefined> = process.env;

// Everything that differs between deployments. README.md lists the names.
export const settings = {
  serverAddress: env.SERVER_ADDRESS ?? '',
  bases: {
    B2B_BASE: env.B2B_BASE ?? '',
    COMMUNITY_BASE: env.COMMUNITY_BASE ?? '',
    PMT_BASE: env.PMT_BASE ?? '',
    CHAT_BASE: env.CHAT_BASE ?? '',
    PO_BASE: env.PO_BASE ?? '',
    QUOTATION_BASE: env.QUOTATION_BASE ?? '',
    EMAIL_BASE: env.EMAIL_BASE ?? '',
    S3_BUCKET: env.S3_BUCKET ?? '',
    BASE_URL: env.BASE_URL ?? '',
    NOTIFY_BASE: env.NOTIFY_BASE ?? '',
  },
  // Object storage for uploads. Without an address the services stand in for it, with these keys.
  storage: {
    address: env.STORAGE_ADDRESS ?? '',
    bucket: env.STORAGE_BUCKET ?? 'korvane',
    region: env.STORAGE_REGION ?? 'ap-south-1',
    accessKey: env.STORAGE_ACCESS_KEY ?? 'STANDINSTORAGEKEY000',
    secretKey: env.STORAGE_SECRET_KEY ?? 'storage/secret/of/the/sample/firm/000000',
  },
  // What the storage upload service is asked to store under.
  uploadBucketName: env.UPLOAD_BUCKET_NAME ?? 'korvane*',
  designerListToken: env.DESIGNER_LIST_TOKEN ?? 'designerListTokenOfTheSampleFirm000',
  // Geocoding and place search. Without an address the services stand in for it.
  maps: { address: env.MAPS_ADDRESS ?? '', key: env.MAPS_KEY ?? '' },
};

const config: ExpoConfig = {
  name: 'Quenmark',
  slug: 'quenmark',
  scheme: 'quenmark',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  android: { package: 'com.korvane.pro' },
  ios: { bundleIdentifier: 'com.korvane.pro', supportsTablet: false },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
  extra: settings,
};

export default config;
