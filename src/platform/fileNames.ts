/** A name that is one file in one folder on every device, whatever a record calls it. */
export const safeFileName = (name: string) =>
  name
    .replace(/[\p{Cc}/\\:*?"<>|]+/gu, '-')
    .replace(/^[.\s]+/, '')
    .slice(-200) || 'file';
