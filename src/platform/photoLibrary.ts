import { getPendingResultAsync } from 'expo-image-picker';
import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';
import { storage } from './storage';

const ANDROID_11 = 30;
const CAMERA = 'cameraIsOpen';

/** Adds a photo that the user has just taken to the device's photos, whatever the app does with it. */
export async function keepPhoto(uri: string): Promise<void> {
  try {
    // Later versions of Android need no permission to add a photo. If the user refuses it on other phones, `create` fails.
    if (Platform.OS === 'ios' || Number(Platform.Version) < ANDROID_11) await requestPermissionsAsync(true);
    await Asset.create(uri);
  } catch (error) {
    console.log('Photo not kept on the device : ', error instanceof Error ? error.message : '');
  }
}

/** Stores whether the camera is open, for `keepLatePhoto`. Call it before the camera opens and after it has closed. */
export const markCamera = (isOpen: boolean) =>
  (isOpen ? storage.setItem(CAMERA, 'yes') : storage.removeItem(CAMERA)).catch(() => undefined);

/** Saves a missed photo: Android may end the app while the camera is open, and passes the photo to it at the next start. */
export async function keepLatePhoto(): Promise<void> {
  const isNew = (await storage.getItem(CAMERA)) !== null;
  await markCamera(false);
  const result = await getPendingResultAsync();
  // Android also passes photos that the user had chosen in the gallery. The device has those already.
  if (isNew && result && 'assets' in result) for (const { uri } of result.assets ?? []) await keepPhoto(uri);
}
