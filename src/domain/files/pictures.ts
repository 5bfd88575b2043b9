// Each form, and the log, has its own rule for which links count as pictures.

const holdsOne = (link: string, kinds: string[]) => kinds.some((kind) => link.includes(kind));

/** For each form: whether it shows an attached file as a picture. */
export const pictureRules = {
  task: (link = '') => !holdsOne(link.toLowerCase(), ['pdf']),
  newSubtask: (link: string) => holdsOne(link, ['png', 'jpg', 'jpeg']),
  editedSubtask: (link: string) => holdsOne(link.toLowerCase(), ['png', 'jpg', 'jpeg', 'webp']),
};

const LOG_PICTURES = ['.jpg', '.jpeg', '.png', '.gif', '.bmp', '.svg'];

/** Returns whether a log shows the file behind this link as a picture. */
export const isLogPicture = (link = '') =>
  link.includes('.') && LOG_PICTURES.includes(link.slice(link.lastIndexOf('.')).toLowerCase());

/** Returns whether a file opens as a PDF. Most screens open all others as pictures. */
export const isPdf = (link = '') => link.toLowerCase().endsWith('.pdf');

/** Returns the name under which a file was stored. */
export function nameInLink(link = ''): string {
  const name = link.slice(link.lastIndexOf('/') + 1);
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}
