import type { LocalFile } from './sendForm';

export type PickedFile = LocalFile & { size?: number };

/** What is known of a picked file once it is stored. */
export type StoredFile = Omit<PickedFile, 'uri'> & { link: string };

/** The user left a picker without picking. */
export class PickingCancelled extends Error {
  constructor() {
    super('Picking was cancelled');
    this.name = 'PickingCancelled';
  }
}
