import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest } from 'expo/config-plugins';

/**
 * Keeps Android from mirroring the layout on phones in Urdu or Arabic: the app's texts are English everywhere, and the thumb of
 * a slider would move against the finger.
 */
export default (config: ExpoConfig) =>
  withAndroidManifest(config, (manifest) => {
    AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults).$['android:supportsRtl'] = 'false';
    return manifest;
  });
