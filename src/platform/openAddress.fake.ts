import { type AddressKind, checkAddress } from './addresses';

export type { AddressKind } from './addresses';

/** What was opened, the latest last. */
export const opened: string[] = [];

export async function openAddress(address: string, kind: AddressKind = 'web') {
  checkAddress(address, kind);
  opened.push(address);
}
