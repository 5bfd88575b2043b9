import type { PickedFile } from './pickedFile';
import { nextPick } from './pickers.fake';

export { type PickedFile, PickingCancelled } from './pickedFile';
export { pickNext, sampleFile } from './pickers.fake';

export const pickDocument: (wanted?: object) => Promise<PickedFile[]> = nextPick;
