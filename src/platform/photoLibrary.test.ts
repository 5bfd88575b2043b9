import { getPendingResultAsync, type ImagePickerAsset, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { Asset } from 'expo-media-library';
import { pickPhotos, takePhoto } from './imagePicker';
import { keepLatePhoto } from './photoLibrary';

jest.mock('./storage', () => jest.requireActual('./storage.fake'));
jest.mock('expo-image-picker');
jest.mock('expo-media-library', () => ({ requestPermissionsAsync: async () => undefined, Asset: { create: jest.fn() } }));

test.each([
  ['taken with the camera', takePhoto, 1],
  ['chosen in the gallery', pickPhotos, 0],
])('a photo that was %s as the system ended the app is kept once', async (_, pick, kept) => {
  for (const launch of [launchCameraAsync, launchImageLibraryAsync]) jest.mocked(launch).mockReturnValue(new Promise(() => {}));
  void pick();
  await new Promise(process.nextTick);
  jest.mocked(getPendingResultAsync).mockResolvedValue({ canceled: false, assets: [{ uri: 'file:///wall.jpg' } as ImagePickerAsset] });
  await keepLatePhoto();
  expect(Asset.create).toHaveBeenCalledTimes(kept);
  jest.mocked(Asset.create).mockClear();
});
