import { Linking } from 'react-native';
import { type AddressKind, requireKind } from './addresses';

export type { AddressKind } from './addresses';

/**
 * Opens a web page in the browser. Depending on `kind`, opens a "mailto:", "tel:" or "whatsapp:" address in the app for it.
 * Rejects if the address is of another kind, or if no app can open it.
 */
export async function openAddress(address: string, kind: AddressKind = 'web'): Promise<void> {
  requireKind(address, kind);
  await Linking.openURL(address);
}
