import { DomWebView } from '@expo/dom-webview';
import type { StyleProp, ViewStyle } from 'react-native';
import { requireKind } from './addresses';

export type WebPageProps = { address: string; style?: StyleProp<ViewStyle> };

/** Shows a web page within a screen. */
export function WebPage({ address, style }: WebPageProps) {
  requireKind(address, 'web');
  // Transparent, so that the spinner behind it stays visible while the page loads.
  return <DomWebView source={{ uri: address }} containerStyle={style} style={{ backgroundColor: 'transparent' }} />;
}
