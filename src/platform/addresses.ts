const SCHEMES = { web: /^https?:\/\//i, mail: /^mailto:/i, phone: /^tel:/i, whatsapp: /^whatsapp:/i };

export type AddressKind = keyof typeof SCHEMES;

/** Refuses what a record could smuggle in: scripts, files, other apps. */
export function requireKind(address: string, kind: AddressKind) {
  if (!SCHEMES[kind].test(address)) throw new Error(`Not a ${kind} address`);
}
