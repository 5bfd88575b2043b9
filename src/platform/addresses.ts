const SCHEMES = { web: /^https?:\/\//i, mail: /^mailto:/i, phone: /^tel:/i, whatsapp: /^whatsapp:/i };

export type AddressKind = keyof typeof SCHEMES;

/** Throws unless the address is of this kind. Records could contain links to scripts, files or other apps. */
export function requireKind(address: string, kind: AddressKind) {
  if (!SCHEMES[kind].test(address)) throw new Error(`Not a ${kind} address`);
}
