const MEGABYTE = 1024 * 1024;

/** How large a file is, as its record keeps it. */
export const sizeText = (bytes: number | undefined) => (bytes === undefined ? '' : `${Math.ceil(bytes / MEGABYTE)} MB`);

/** A file's name without its ending, and the ending with its dot. A name that begins with its only dot has none. */
export function partsOfName(fileName: string): [name: string, ending: string] {
  const at = fileName.lastIndexOf('.');
  return at > 0 ? [fileName.slice(0, at), fileName.slice(at)] : [fileName, ''];
}
