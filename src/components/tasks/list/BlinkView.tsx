import type { ReactNode } from 'react';
import { View } from 'react-native';

/** Marks its content in red; who wants it to blink changes `isBlink` now and then. */
export const BlinkView = ({ isBlink, children }: { isBlink: boolean; children: ReactNode }) => (
  <View style={{ backgroundColor: isBlink ? 'red' : 'transparent' }}>{children}</View>
);
