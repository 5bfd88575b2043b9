import { DomWebView } from '@expo/dom-webview';
import type { StyleProp, ViewStyle } from 'react-native';
import { requireKind } from './addresses';

export type WebPageProps = { address: string; style?: StyleProp<ViewStyle> };

/** A page of the web within a screen. */
export function WebPage({ address, style }: WebPageProps) {
  requireKind(address, 'web');
  // Otherwise it covers the spinner under it while the page is on its way.
  return <DomWebView source={{ uri: address }} containerStyle={style} style={{ backgroundColor: 'transparent' }} />;
}
