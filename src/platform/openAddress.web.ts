import { type AddressKind, requireKind } from './addresses';

export async function openAddress(address: string, kind: AddressKind = 'web'): Promise<void> {
  requireKind(address, kind);
  if (kind === 'web') window.open(address, '_blank', 'noopener,noreferrer');
  // Another app opens these addresses: a new tab would stay empty.
  else window.location.assign(address);
}
