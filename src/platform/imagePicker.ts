import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  CameraType,
  type ImagePickerAsset,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { fileSize } from './fileSize';
import { keepPhoto, markCamera } from './photoLibrary';
import { type PickedFile, PickingCancelled } from './pickedFile';

export { type PickedFile, PickingCancelled } from './pickedFile';

// Photos are shared over building-site connections.
const LARGEST = 500;
const QUALITY = 0.5;

export type PhotoSize = {
  /** Of the longer side, in pixels. */
  largest?: number;
  /** For logos: what is transparent stays so, where a photo's format would make it black. */
  transparent?: boolean;
};

async function reduce({ uri, fileName, mimeType }: ImagePickerAsset, size: PhotoSize): Promise<PickedFile> {
  const { largest = LARGEST, transparent = false } = size;
  const image = await ImageManipulator.manipulate(uri, { maxWidth: largest, maxHeight: largest }).renderAsync();
  const isPhoto = !transparent || mimeType === 'image/jpeg';
  const saved = await image.saveAsync({ compress: QUALITY, format: isPhoto ? SaveFormat.JPEG : SaveFormat.PNG });
  const name = (fileName ?? `photo-${Date.now()}`).replace(/\.\w+$/, '');
  const kind = isPhoto ? { name: `${name}.jpg`, type: 'image/jpeg' } : { name: `${name}.png`, type: 'image/png' };
  return { ...kind, uri: saved.uri, size: await fileSize(saved.uri) };
}

async function picked(result: ImagePickerResult, size: PhotoSize) {
  if (result.canceled) throw new PickingCancelled();
  const photos: PickedFile[] = [];
  // Each takes memory while it is made smaller.
  for (const asset of result.assets) photos.push(await reduce(asset, size));
  return photos;
}

/** Whether the app may use the camera; asks the user when that is open. */
export const askForCamera = async () => (await requestCameraPermissionsAsync()).granted;

/**
 * Opens the camera for one photo, which the device keeps as well. Photos come at most 500 by 500, unless told otherwise,
 * and small enough to send from a site. Rejects with `PickingCancelled` when no photo is taken.
 */
export async function takePhoto(size: PhotoSize = {}): Promise<PickedFile[]> {
  await markCamera(true);
  const result = await launchCameraAsync({ mediaTypes: ['images'], cameraType: CameraType.back }).finally(() => markCamera(false));
  if (!result.canceled) void keepPhoto(result.assets[0].uri);
  return picked(result, size);
}

/** Opens the gallery; otherwise as `takePhoto`. */
export const pickPhotos = async ({ multiple = false, ...size }: PhotoSize & { multiple?: boolean } = {}): Promise<PickedFile[]> =>
  picked(await launchImageLibraryAsync({ mediaTypes: ['images'], allowsMultipleSelection: multiple }), size);
