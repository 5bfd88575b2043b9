// Each place tells a picture from another file by its link, in its own way.

const holdsOne = (link: string, kinds: string[]) => kinds.some((kind) => link.includes(kind));

/** Which of its attached files a form shows as pictures. */
export const pictureRules = {
  task: (link: string) => !holdsOne(link.toLowerCase(), ['pdf']),
  newSubtask: (link: string) => holdsOne(link, ['png', 'jpg', 'jpeg']),
  editedSubtask: (link: string) => holdsOne(link.toLowerCase(), ['png', 'jpg', 'jpeg', 'webp']),
};

const LOG_PICTURES = ['.jpg', '.jpeg', '.png', '.gif', '.bmp', '.svg'];

/** Whether a log shows the file behind this link as a picture. */
export const isLogPicture = (link: string) =>
  link.includes('.') && LOG_PICTURES.includes(link.slice(link.lastIndexOf('.')).toLowerCase());

/** Whether a file opens as pages; any other opens as a picture. */
export const isPdf = (link: string) => link.toLowerCase().endsWith('.pdf');

/** The file's own name in its link. */
export const nameInLink = (link: string) => link.slice(link.lastIndexOf('/') + 1).replaceAll('%20', ' ');
