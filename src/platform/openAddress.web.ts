import { type AddressKind, checkAddress } from './addresses';

export async function openAddress(address: string, kind: AddressKind = 'web'): Promise<void> {
  checkAddress(address, kind);
  if (kind === 'web') window.open(address, '_blank', 'noopener,noreferrer');
  // Another app opens these; a new tab would stay behind, empty.
  else window.location.assign(address);
}
