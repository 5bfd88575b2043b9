import type { FileContainer, FileObj } from '@/domain/drawings/types';
import type { ChatAttachment } from './types';

export type MediaKind = 'image' | 'file';

/** A file of a project as it is chosen: told from others by `uuId`. */
export type ChosenFile = ChatAttachment & { uuId: string };

const PLAYED = /\.(mp3|mov|mp4|m4a|m4v|gif|mpg|mpeg|wmv|avi|flv|3gp|3gpp|3g2|3gp2)$/;

const isOfKind = ({ fileType }: FileObj, kind: MediaKind) => fileType.includes('image') === (kind === 'image');

/** Films and the like can't be looked at, and aren't offered. */
export const isOffered = (file: FileObj, kind: MediaKind) => isOfKind(file, kind) && Boolean(file.fileLink) && !PLAYED.test(file.fileLink);

export const chosen = ({ fileLink, fileName, uuId }: FileObj): ChosenFile => ({ link: fileLink, name: fileName, id: fileLink, uuId });

/** Everything of the kind, also what isn't offered by itself. */
export const allOf = (containers: FileContainer[], kind: MediaKind): ChosenFile[] =>
  containers.flatMap(({ fileDetails }) => fileDetails.filter((file) => isOfKind(file, kind) && file.fileLink).map(chosen));

/** Which file of a preview shows once one of `count` is taken out. */
export const shownAfter = (shown: number, taken: number, count: number) => (taken === count - 1 || shown > count - 2 ? 0 : shown);
