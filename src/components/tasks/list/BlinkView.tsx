import type { ReactNode } from 'react';
import { View } from 'react-native';

/** Gives its content a red background while `isBlink` is true. To make it blink, the caller toggles `isBlink`. No screen uses it. */
export const BlinkView = ({ isBlink, children }: { isBlink: boolean; children: ReactNode }) => (
  <View style={{ backgroundColor: isBlink ? 'red' : 'transparent' }}>{children}</View>
);
