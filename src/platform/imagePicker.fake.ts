import type { PickedFile } from './pickedFile';
import { nextPick } from './pickers.fake';

export type { PhotoSize } from './imagePicker';
export { type PickedFile, PickingCancelled } from './pickedFile';
export { pickNext, sampleFile } from './pickers.fake';

export const device = { cameraAllowed: true };

export const askForCamera = async () => device.cameraAllowed;
export const takePhoto: (wanted?: object) => Promise<PickedFile[]> = nextPick;
export const pickPhotos: (wanted?: object) => Promise<PickedFile[]> = nextPick;

export const reducePhotos = async (files: PickedFile[]) => files;
