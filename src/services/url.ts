type QueryValue = string | number | boolean | null | undefined;

/** Joins a base address, a path and a query. Encodes the query's values and omits undefined ones. */
export function url(base: string, path: string, query: Record<string, QueryValue> = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`);
  if (pairs.length === 0) return base + path;
  return `${base}${path}${path.includes('?') ? '&' : '?'}${pairs.join('&')}`;
}
