import { View } from 'react-native';
import { requireKind } from './addresses';
import type { WebPageProps } from './WebPage';

export function WebPage({ address, style }: WebPageProps) {
  requireKind(address, 'web');
  return (
    <View style={style}>
      <iframe title="Web page" src={address} sandbox="allow-scripts allow-forms allow-popups" style={{ flex: 1, border: 0 }} />
    </View>
  );
}
