import { type DocumentPickerAsset, getDocumentAsync } from 'expo-document-picker';
import { type ImagePickerAsset, launchImageLibraryAsync } from 'expo-image-picker';
import type { systemDialog } from '@/components/overlay/systemDialog';
import { pickDocument } from './documentPicker.ios';

jest.mock('./storage', () => jest.requireActual('./storage.fake'));
jest.mock('./fileSize', () => ({ fileSize: async () => 1 }));
jest.mock('expo-document-picker');
jest.mock('expo-image-picker');
jest.mock('expo-image-manipulator', () => {
  const image = { saveAsync: async () => ({ uri: 'file:///smaller' }), release() {} };
  return { SaveFormat: {}, ImageManipulator: { manipulate: () => ({ renderAsync: async () => image, release() {} }) } };
});
jest.mock('@/components/overlay/systemDialog', () => ({
  systemDialog: ({ buttons }: Parameters<typeof systemDialog>[0]) => buttons?.find(({ label }) => label === 'Photos')?.onPress?.(),
}));

const photos = [
  { uri: 'file:///photo', fileName: 'IMG_1.HEIC', mimeType: 'image/heic' },
  { uri: 'file:///plan', fileName: 'Plan.png', mimeType: 'image/png' },
];
const file = { uri: 'file:///file', name: 'IMG_2.HEIC', mimeType: 'image/heic' };

const asJpeg = { uri: 'file:///smaller', type: 'image/jpeg' };
const chosenPhotos = [{ ...asJpeg, name: 'IMG_1.jpg' }, { uri: 'file:///plan', name: 'Plan.png', type: 'image/png' }];
const chosenFile = [{ ...asJpeg, name: 'IMG_2.jpg' }];

test.each([
  ['images', { images: true, multiple: true }, chosenPhotos],
  ['any files', { multiple: true }, chosenPhotos],
  ['files, beside a button for the gallery', { besideGallery: true }, chosenFile],
  ['PDFs', { types: ['application/pdf'] }, chosenFile],
])('who can pick %s on an iPhone gets at their photos where these fit, in a format that all devices show', async (_, options, picked) => {
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: photos as ImagePickerAsset[] });
  jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: false, assets: [file as DocumentPickerAsset] });
  expect(await pickDocument(options)).toMatchObject(picked);
});
