import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  CameraType,
  type ImagePickerAsset,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { type PickedFile, PickingCancelled } from './pickedFile';

export { type PickedFile, PickingCancelled } from './pickedFile';

// Photos are shared over building-site connections.
const LARGEST = 500;
const QUALITY = 0.5;

async function reduce({ uri, width, height, fileName }: ImagePickerAsset): Promise<PickedFile> {
  const context = ImageManipulator.manipulate(uri);
  if (Math.max(width, height) > LARGEST) context.resize(width > height ? { width: LARGEST } : { height: LARGEST });
  const image = await context.renderAsync();
  const saved = await image.saveAsync({ compress: QUALITY, format: SaveFormat.JPEG });
  const name = (fileName ?? `photo-${Date.now()}`).replace(/\.\w+$/, '');
  return { uri: saved.uri, name: `${name}.jpg`, type: 'image/jpeg' };
}

async function picked(result: ImagePickerResult) {
  if (result.canceled) throw new PickingCancelled();
  return Promise.all(result.assets.map(reduce));
}

/** Whether the app may use the camera; asks the user when that is open. */
export const askForCamera = async () => (await requestCameraPermissionsAsync()).granted;

/**
 * Opens the camera for one photo. Photos come at most 500 by 500 and small enough to send from a site.
 * Rejects with `PickingCancelled` when no photo is taken.
 */
export const takePhoto = async (): Promise<PickedFile[]> =>
  picked(await launchCameraAsync({ mediaTypes: ['images'], cameraType: CameraType.back }));

/** Opens the gallery; otherwise as `takePhoto`. */
export const pickPhotos = async ({ multiple = false } = {}): Promise<PickedFile[]> =>
  picked(await launchImageLibraryAsync({ mediaTypes: ['images'], allowsMultipleSelection: multiple }));
