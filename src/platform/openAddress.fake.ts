import { type AddressKind, requireKind } from './addresses';

export type { AddressKind } from './addresses';

/** The opened addresses, the latest last. */
export const opened: string[] = [];

export async function openAddress(address: string, kind: AddressKind = 'web') {
  requireKind(address, kind);
  opened.push(address);
}
