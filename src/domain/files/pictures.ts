const LOG_PICTURES = ['.jpg', '.jpeg', '.png', '.gif', '.bmp', '.svg'];

/** Whether a log shows the file behind this link as a picture. */
export const isLogPicture = (link: string) =>
  link.includes('.') && LOG_PICTURES.includes(link.slice(link.lastIndexOf('.')).toLowerCase());

/** The file's own name in its link. */
export const nameInLink = (link: string) => link.slice(link.lastIndexOf('/') + 1).replaceAll('%20', ' ');
