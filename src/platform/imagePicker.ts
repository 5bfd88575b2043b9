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
import { type PickedFile, PickingCancelled, sharp } from './pickedFile';

export { type PickedFile, PickingCancelled } from './pickedFile';

// Photos are made small, because users send them over the slow connections of building sites.
const LARGEST = 500;
const QUALITY = 0.5;

export type PhotoSize = {
  /** The length of the longer side, in pixels. */
  largest?: number;
  /** Keeps transparent areas, for logos. In a JPEG file they would turn black. */
  transparent?: boolean;
};

type Photo = Pick<ImagePickerAsset, 'uri' | 'fileName' | 'mimeType'>;

async function reduce({ uri, fileName, mimeType }: Photo, size: PhotoSize): Promise<PickedFile> {
  const { largest = LARGEST, transparent = false } = size;
  const reducing = ImageManipulator.manipulate(uri, { maxWidth: largest, maxHeight: largest });
  const image = await reducing.renderAsync();
  const isPhoto = !transparent || mimeType === 'image/jpeg';
  const saved = await image.saveAsync({ compress: QUALITY, format: isPhoto ? SaveFormat.JPEG : SaveFormat.PNG });
  // Browsers would keep the pixels of each photo for a while.
  image.release();
  reducing.release();
  const name = (fileName ?? `photo-${Date.now()}`).replace(/\.\w+$/, '');
  const kind = isPhoto ? { name: `${name}.jpg`, type: 'image/jpeg' } : { name: `${name}.png`, type: 'image/png' };
  return { ...kind, uri: saved.uri, size: await fileSize(saved.uri) };
}

async function picked(result: ImagePickerResult, size: PhotoSize) {
  if (result.canceled) throw new PickingCancelled();
  const photos: PickedFile[] = [];
  // Reduce the photos one after another, because each takes much memory.
  for (const asset of result.assets) photos.push(await reduce(asset, size));
  return photos;
}

/** Returns whether the app may use the camera. Asks the user if they haven't decided yet. */
export const askForCamera = async () => (await requestCameraPermissionsAsync()).granted;

/**
 * Opens the camera for one photo, and also saves that on the device. The returned photo is reduced to 500 by 500 pixels,
 * unless `size` says otherwise. Rejects with `PickingCancelled` if the user takes none.
 */
export async function takePhoto(size: PhotoSize = {}): Promise<PickedFile[]> {
  await markCamera(true);
  const result = await launchCameraAsync({ mediaTypes: ['images'], cameraType: CameraType.back }).finally(() => markCamera(false));
  if (!result.canceled) void keepPhoto(result.assets[0].uri);
  return picked(result, size);
}

/** Opens the gallery. Reduces the photos and rejects like `takePhoto`. */
export const pickPhotos = async ({ multiple = false, ...size }: PhotoSize & { multiple?: boolean } = {}): Promise<PickedFile[]> =>
  picked(await launchImageLibraryAsync({ mediaTypes: ['images'], allowsMultipleSelection: multiple }), size);

/**
 * Reduces the JPEG photos among picked files, or those of another type, and leaves a file as it is if that fails. A browser
 * keeps each picture of an open chat in memory at its full size: a dozen photos as cameras take them can need more than a phone
 * has.
 */
export async function reducePhotos(files: PickedFile[], type = /jpeg/): Promise<PickedFile[]> {
  const reduced: PickedFile[] = [];
  for (const file of files) {
    const photo = { uri: file.uri, fileName: file.name, mimeType: file.type };
    reduced.push(type.test(file.type) ? await reduce(photo, sharp).catch(() => file) : file);
  }
  return reduced;
}
