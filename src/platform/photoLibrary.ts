import { getPendingResultAsync } from 'expo-image-picker';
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

/** Android may end the app while its camera is open, and hands over the photo at the next start. */
export async function keepLatePhoto(): Promise<void> {
  const result = await getPendingResultAsync();
  if (result && 'assets' in result) for (const { uri } of result.assets ?? []) await keepPhoto(uri);
}
