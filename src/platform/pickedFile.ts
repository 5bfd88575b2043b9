import type { LocalFile } from './sendForm';

export type PickedFile = LocalFile & { size?: number };

/** The user left a picker without picking. */
export class PickingCancelled extends Error {
  constructor() {
    super('Picking was cancelled');
    this.name = 'PickingCancelled';
  }
}
