// The most characters in a file name. It may have 255 bytes, and a Hindi letter takes three.
const MAX_NAME_LENGTH = 80;

/**
 * Returns a valid file name without a path. Names from records may contain any characters. Android's download manager reads
 * the name as part of an address, in which "%" and "#" have a meaning.
 */
export const safeFileName = (name: string) =>
  name
    .replace(/[\p{Cc}/\\:*?"<>|%#]+/gu, '-')
    .replace(/^[.\s]+/, '')
    .slice(-MAX_NAME_LENGTH) || 'file';
