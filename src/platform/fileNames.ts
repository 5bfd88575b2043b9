/** Returns a valid file name without a path. Names from records may contain any characters. */
export const safeFileName = (name: string) =>
  name
    .replace(/[\p{Cc}/\\:*?"<>|]+/gu, '-')
    .replace(/^[.\s]+/, '')
    .slice(-200) || 'file';
