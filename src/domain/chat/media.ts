import type { FileContainer, FileObj } from '@/domain/drawings/types';
import type { ChatAttachment } from './types';

export type MediaKind = 'image' | 'file';

/** A project's file that the user has picked for a message. `uuId` identifies it. */
export type ChosenFile = ChatAttachment & { uuId: string };

const UNSHOWABLE = /\.(mp3|mov|mp4|m4a|m4v|gif|mpg|mpeg|wmv|avi|flv|3gp|3gpp|3g2|3gp2)$/;

const isOfKind = ({ fileType }: FileObj, kind: MediaKind) => fileType.includes('image') === (kind === 'image');

/** Returns whether the user can pick a file for a message. Videos, sound and GIFs are left out: the app can't show them. */
export const isOffered = (file: FileObj, kind: MediaKind) => isOfKind(file, kind) && Boolean(file.fileLink) && !UNSHOWABLE.test(file.fileLink);

export const toChosenFile = ({ fileLink, fileName, uuId }: FileObj): ChosenFile => ({ link: fileLink, name: fileName, id: fileLink, uuId });

/** Returns all files of this kind, for "Select all". It includes those that `isOffered` leaves out. */
export const allOf = (containers: FileContainer[], kind: MediaKind): ChosenFile[] =>
  containers.flatMap(({ fileDetails }) => fileDetails.filter((file) => isOfKind(file, kind) && file.fileLink).map(toChosenFile));

/**
 * Returns the index of the file to show after the user has removed one of `count` files from a preview. `shown` is the
 * index of the file on the screen, `taken` that of the removed one.
 */
export const indexAfterRemoval = (shown: number, taken: number, count: number) => (taken === count - 1 || shown > count - 2 ? 0 : shown);
