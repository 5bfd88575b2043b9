import { Linking } from 'react-native';
import { type AddressKind, requireKind } from './addresses';

export type { AddressKind } from './addresses';

/**
 * Opens a web page in the browser or, where `kind` asks for it, a "mailto:" address in the mail app, a "tel:" one in
 * the dialler or a "whatsapp:" one there. Rejects any other address, and when nothing can open it.
 */
export async function openAddress(address: string, kind: AddressKind = 'web'): Promise<void> {
  requireKind(address, kind);
  await Linking.openURL(address);
}
