import { launchImageLibraryAsync } from 'expo-image-picker';
import { systemDialog } from '@/components/overlay/systemDialog';
// With its extension, this is the module for other devices.
import { pickDocument as pickFromFiles, type PickOptions } from './documentPicker.ts';
import { reducePhotos } from './imagePicker';
import { type PickedFile, PickingCancelled } from './pickedFile';

export { type PickedFile, PickingCancelled } from './pickedFile';

const wantsPhotos = () =>
  new Promise<boolean>((answer, cancel) =>
    systemDialog({
      title: 'Select From',
      buttons: [
        { label: 'Cancel', kind: 'cancel', onPress: () => cancel(new PickingCancelled()) },
        { label: 'Files', onPress: () => answer(false) },
        { label: 'Photos', onPress: () => answer(true) },
      ],
    }),
  );

/** Opens the photos. Unlike `pickPhotos` it returns the files as they are: the user may have a plan among their photos. */
async function pickFromPhotos(multiple = false): Promise<PickedFile[]> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'], allowsMultipleSelection: multiple });
  if (!assets) throw new PickingCancelled();
  return assets.map(({ uri, fileName, mimeType, fileSize }) => ({
    uri,
    name: fileName ?? uri.slice(uri.lastIndexOf('/') + 1),
    type: mimeType ?? 'image/jpeg',
    size: fileSize ?? undefined,
  }));
}

/**
 * The file picker of iPhones doesn't show the user's photos. If the user can pick images, this function asks whether to open the
 * photos instead. It turns HEIC files, in which iPhones store photos, into smaller JPEG files: most browsers can't show HEIC.
 */
export async function pickDocument(options: PickOptions = {}): Promise<PickedFile[]> {
  const { types = ['image/*'], multiple, besideGallery = false } = options;
  const fromPhotos = types.includes('image/*') && !besideGallery && (await wantsPhotos());
  return reducePhotos(await (fromPhotos ? pickFromPhotos(multiple) : pickFromFiles(options)), /hei[cf]/);
}
