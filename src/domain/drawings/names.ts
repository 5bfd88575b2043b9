const MEGABYTE = 1024 * 1024;

/** Returns a file's size as records store it, such as "2 MB". */
export const sizeText = (bytes: number | undefined) => (bytes === undefined ? '' : `${Math.ceil(bytes / MEGABYTE)} MB`);

/** Splits a file name into the name and its extension, which includes the dot. A name such as ".profile" has no extension. */
export function partsOfName(fileName: string): [name: string, ending: string] {
  const at = fileName.lastIndexOf('.');
  return at > 0 ? [fileName.slice(0, at), fileName.slice(at)] : [fileName, ''];
}
