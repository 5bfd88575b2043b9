/**
 * Returns the version of one or more records, which the app sends with a change that is based on them. Undefined for records
 * of services that don't tell when they have changed.
 */
export function versionOf(...records: { updatedAt?: string }[]): string | undefined {
  const moments = records.map(({ updatedAt }) => updatedAt);
  return moments.includes(undefined) ? undefined : moments.join(' ');
}
