const SCHEMES = { web: /^https?:\/\//i, mail: /^mailto:/i, phone: /^tel:/i, whatsapp: /^whatsapp:/i };

export type AddressKind = keyof typeof SCHEMES;

/** Throws unless the address is of this kind. Records could contain links to scripts, files or other apps. */
export function requireKind(address: string, kind: AddressKind) {
  if (!SCHEMES[kind].test(address)) throw new Error(`Not a ${kind} address`);
}

/**
 * Returns the link of a file on the web in the form that phones can download. They refuse links with spaces, with brackets, or
 * with a "%" that encodes nothing, which some firms' services store.
 */
export function downloadLink(address: string): string {
  requireKind(address, 'web');
  const link = new URL(address);
  link.pathname = link.pathname.replace(/[[\]|^]|%(?![\da-f]{2})/gi, encodeURIComponent);
  return link.href;
}
