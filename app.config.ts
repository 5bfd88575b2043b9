import type { ExpoConfig } from 'expo/config';
import { billingEmail, designerListToken, storage, uploadBucketName } from './backend/settings.ts';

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
  storage,
  // What the storage upload service is asked to store under.
  uploadBucketName,
  designerListToken,
  // Geocoding and place search, and the pictures that maps are drawn from. Without an address the services
  // stand in for both.
  maps: {
    address: env.MAPS_ADDRESS ?? '',
    page: env.MAPS_PAGE_ADDRESS ?? '',
    key: env.MAPS_KEY ?? '',
    tiles: env.MAP_TILES_ADDRESS ?? '',
    credit: env.MAP_CREDIT ?? '',
    // What a map shows of a project that has no address.
    defaultAddress: env.MAPS_DEFAULT_ADDRESS ?? 'Connaught Place, New Delhi',
  },
  // Names of countries and their currencies. Without an address the services answer.
  countries: { address: env.COUNTRIES_ADDRESS ?? '' },
  // Where the latest version is looked up; without an address the services answer.
  store: {
    address: env.STORE_ADDRESS ?? '',
    appStoreId: env.APP_STORE_ID ?? '',
    appStoreName: env.APP_STORE_NAME ?? 'Korvane Pro',
  },
  // The web site of the firm that this build is for; without an address the services show one.
  firmSite: env.FIRM_SITE ?? '',
  // An online viewer of documents: a file's link is added to its address.
  documentViewerPrefix: env.DOCUMENT_VIEWER_PREFIX ?? '',
  // Whom a client's files go to when they shall be built from; without it the project's admin.
  clientExecutionAccountId: env.CLIENT_EXECUTION_ACCOUNT_ID ?? '',
  // Who runs the service, as the terms of use and the privacy policy name them.
  operator: {
    company: env.OPERATOR_COMPANY ?? 'Korvane Technologies Private Limited',
    office: env.OPERATOR_OFFICE ?? '3rd Floor, Alder House, Residency Road, Bengaluru 560025, Karnataka, India',
    email: env.OPERATOR_EMAIL ?? 'support@korvane.example',
    website: env.OPERATOR_WEBSITE ?? 'www.korvane.example',
    /** An SMS to it ends marketing messages. */
    smsNumber: env.OPERATOR_SMS_NUMBER ?? '+91 00000 00000',
    /** The city whose courts decide. */
    courts: env.OPERATOR_COURTS ?? 'Bengaluru',
  },
  // Who answers the firms that use the app: about what it costs, and about all else.
  support: { billing: billingEmail, contact: env.SUPPORT_EMAIL ?? 'support@korvane.example' },
  // Without an address nothing is reported.
  analytics: {
    address: env.ANALYTICS_ADDRESS ?? '',
    androidKey: env.ANALYTICS_ANDROID_KEY ?? '',
    iosKey: env.ANALYTICS_IOS_KEY ?? '',
    crashReporting: true,
    locationReporting: true,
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
  icon: './src/assets/images/icon.png',
  android: {
    package: 'com.korvane.pro',
    // What is stored there signs people in.
    allowBackup: false,
    // Only the bundler's own notices lie over other apps, and development builds have it anyway.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
    adaptiveIcon: {
      foregroundImage: './src/assets/images/iconFront.png',
      monochromeImage: './src/assets/images/iconPlain.png',
      backgroundColor: '#4F378B',
    },
    // The messaging service's own file for this app; without it no push messages arrive.
    googleServicesFile: env.GOOGLE_SERVICES_FILE,
  },
  ios: { bundleIdentifier: 'com.korvane.pro', supportsTablet: false },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/images/favicon.png' },
  plugins: [
    ['expo-splash-screen', { image: './src/assets/images/iconFront.png', imageWidth: 240, backgroundColor: '#000000' }],
    [
      'expo-notifications',
      { icon: './src/assets/images/noticon.png', color: '#800080', sounds: ['./src/assets/bird.wav'], defaultChannel: '1' },
    ],
    ['expo-location', { locationWhenInUsePermission: "App needs access to your phone's location." }],
    [
      'expo-image-picker',
      {
        cameraPermission: 'App needs access to your camera',
        photosPermission: 'App needs access to your photos',
        microphonePermission: false,
      },
    ],
    // It only adds what the app's camera takes, and reads nothing.
    [
      'expo-media-library',
      {
        photosPermission: 'App needs access to your photos',
        savePhotosPermission: 'App needs access to your photos to keep those that you take',
        granularPermissions: [],
      },
    ],
  ],
  // What some screens share loads with them, not with the first page.
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
  extra: settings,
};

export default config;
