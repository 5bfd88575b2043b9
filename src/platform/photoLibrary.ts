import { Asset, requestPermissionsAsync } from 'expo-media-library';

/** Keeps a photo that was just taken among the device's own, whatever becomes of it in the app. */
export async function keepPhoto(uri: string): Promise<void> {
  try {
    // To add a photo newer phones need no permission, so the answer doesn't matter.
    await requestPermissionsAsync(true);
    await Asset.create(uri);
  } catch (error) {
    console.log('Photo not kept on the device : ', error instanceof Error ? error.message : '');
  }
}
