import type { ExpoConfig } from 'expo/config';

const env = process.env;

// Everything that differs between deployments. README.md lists the names.
const settings = {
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
