import type { LocalFile } from './sendForm';

export type PickedFile = LocalFile & { size?: number };

/** The size of a photo in which an 8 and a 6 on a photographed plan still look different. */
export const sharp = { largest: 2000 };

/** What the app knows of a picked file after its upload. */
export type StoredFile = Omit<PickedFile, 'uri'> & { link: string };

/** Thrown if the user closes a picker without a choice. */
export class PickingCancelled extends Error {
  constructor() {
    super('Picking was cancelled');
    this.name = 'PickingCancelled';
  }
}
