import { getPendingResultAsync } from 'expo-image-picker';
import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';
import { storage } from './storage';

const ANDROID_11 = 30;
const CAMERA = 'cameraIsOpen';

/** Keeps a photo that was just taken among the device's own, whatever becomes of it in the app. */
export async function keepPhoto(uri: string): Promise<void> {
  try {
    // To add a photo newer phones need no permission, so the answer doesn't matter.
    if (Platform.OS === 'ios' || Number(Platform.Version) < ANDROID_11) await requestPermissionsAsync(true);
    await Asset.create(uri);
  } catch (error) {
    console.log('Photo not kept on the device : ', error instanceof Error ? error.message : '');
  }
}

/** Said before the camera opens and after it has closed. */
export const markCamera = (isOpen: boolean) =>
  (isOpen ? storage.setItem(CAMERA, 'yes') : storage.removeItem(CAMERA)).catch(() => undefined);

/** Android may end the app while its camera is open, and hands over the photo at the next start. */
export async function keepLatePhoto(): Promise<void> {
  const isNew = (await storage.getItem(CAMERA)) !== null;
  await markCamera(false);
  const result = await getPendingResultAsync();
  // It does so with what was chosen in the gallery, too, which has that already.
  if (isNew && result && 'assets' in result) for (const { uri } of result.assets ?? []) await keepPhoto(uri);
}
