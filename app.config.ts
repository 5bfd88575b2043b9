import type { ExpoConfig } from 'expo/config';
import packageFile from './package.json' with { type: 'json' };
import { addressSetting, billingEmail, designerListToken, storage, supportEmail, uploadBucketName } from './backend/settings.ts';

const env: Record<string, string | undefined> = process.env;

// All settings that differ between deployments. README.md explains the environment variables.
export const settings = {
  serverAddress: addressSetting('SERVER_ADDRESS'),
  bases: {
    B2B_BASE: addressSetting('B2B_BASE'),
    COMMUNITY_BASE: addressSetting('COMMUNITY_BASE'),
    PMT_BASE: addressSetting('PMT_BASE'),
    CHAT_BASE: addressSetting('CHAT_BASE'),
    PO_BASE: addressSetting('PO_BASE'),
    QUOTATION_BASE: addressSetting('QUOTATION_BASE'),
    EMAIL_BASE: addressSetting('EMAIL_BASE'),
    S3_BUCKET: addressSetting('S3_BUCKET'),
    BASE_URL: addressSetting('BASE_URL'),
    NOTIFY_BASE: addressSetting('NOTIFY_BASE'),
  },
  // The storage bucket for uploads. Without an address the services keep the files and accept these keys.
  storage,
  // The bucket name that the app sends to the upload service.
  uploadBucketName,
  designerListToken,
  // Geocoding, place search and map tiles. Without an address the services answer these requests.
  maps: {
    address: addressSetting('MAPS_ADDRESS'),
    page: addressSetting('MAPS_PAGE_ADDRESS'),
    key: env.MAPS_KEY ?? '',
    tiles: env.MAP_TILES_ADDRESS ?? '',
    credit: env.MAP_CREDIT ?? '',
    // The address that the map shows for a project without one.
    defaultAddress: env.MAPS_DEFAULT_ADDRESS ?? 'Connaught Place, New Delhi',
  },
  // The list of countries and their currencies. Without an address the services answer.
  countries: { address: addressSetting('COUNTRIES_ADDRESS') },
  // Where phones look up the app's latest version. Without an address they don't.
  store: {
    address: env.STORE_ADDRESS ?? '',
    appStoreId: env.APP_STORE_ID ?? '',
    appStoreName: env.APP_STORE_NAME ?? 'Korvane Pro',
  },
  // The web site of the firm that this build is for. Without an address the services show a sample site.
  firmSite: addressSetting('FIRM_SITE'),
  // An online viewer for documents: the app appends a file's link to this address.
  documentViewerPrefix: env.DOCUMENT_VIEWER_PREFIX ?? '',
  // The user who receives the files that a client sends for execution. By default the project's admin.
  clientExecutionAccountId: env.CLIENT_EXECUTION_ACCOUNT_ID ?? '',
  // The company that operates the app, as the terms of use and the privacy policy name it.
  operator: {
    company: env.OPERATOR_COMPANY ?? 'Korvane Technologies Private Limited',
    office: env.OPERATOR_OFFICE ?? '3rd Floor, Alder House, Residency Road, Bengaluru 560025, Karnataka, India',
    email: env.OPERATOR_EMAIL ?? 'support@korvane.example',
    website: env.OPERATOR_WEBSITE ?? 'www.korvane.example',
    /** Users send an SMS to this number to stop marketing messages. */
    smsNumber: env.OPERATOR_SMS_NUMBER ?? '+91 00000 00000',
    /** The city whose courts decide in disputes. */
    courts: env.OPERATOR_COURTS ?? 'Bengaluru',
  },
  // The email addresses for questions from firms that use the app: about its price, and about everything else.
  support: { billing: billingEmail, contact: supportEmail },
  // Without an address the app reports nothing.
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
  orientation: 'portrait',
  platforms: ['android', 'ios', 'web'],
  icon: './src/assets/images/icon.png',
  android: {
    package: 'com.korvane.pro',
    // The Play store refuses a release whose number isn't higher than that of the last one: 1.2.3 is 1002003.
    versionCode: packageFile.version.split('.', 3).reduce((code, part) => code * 1000 + parseInt(part, 10), 0),
    // The app's storage holds the session token, which must not get into backups.
    allowBackup: false,
    // The packages' own settings ask for these permissions, but the app needs none of them.
    blockedPermissions: [
      // Lets the bundler show messages over the app. Development builds ask for it anyway.
      'android.permission.SYSTEM_ALERT_WINDOW',
      // Lets an app read all photos and files on the phone. The system's pickers pass on what the user chooses without it.
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.DOWNLOAD_WITHOUT_NOTIFICATION',
    ],
    adaptiveIcon: {
      foregroundImage: './src/assets/images/iconFront.png',
      monochromeImage: './src/assets/images/iconPlain.png',
      backgroundColor: '#4F378B',
    },
    // The push service's configuration file for this app. Without it no push messages arrive.
    googleServicesFile: env.GOOGLE_SERVICES_FILE,
  },
  ios: { bundleIdentifier: 'com.korvane.pro', supportsTablet: false },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/images/favicon.png' },
  plugins: [
    ['expo-splash-screen', { image: './src/assets/images/iconFront.png', imageWidth: 240, backgroundColor: '#000000' }],
    [
      'expo-notifications',
      {
        icon: './src/assets/images/noticon.png',
        color: '#800080',
        sounds: ['./src/assets/bird.wav'],
        defaultChannel: 'messages',
      },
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
    // The app saves the photos that it takes to the phone's library, and never reads from there.
    [
      'expo-media-library',
      {
        photosPermission: 'App needs access to your photos',
        savePhotosPermission: 'App needs access to your photos to keep those that you take',
        granularPermissions: [],
      },
    ],
    './scripts/leftToRight.ts',
  ],
  // Put code that only some screens share into chunks of its own, so that the first page doesn't load it.
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
  extra: settings,
};

export default config;
