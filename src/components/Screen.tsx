import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenHeader } from '@/components/ScreenHeader';
import { colors } from '@/theme';

type Props = ComponentProps<typeof ScreenHeader> & { color?: string; children: ReactNode };

export const Screen = ({ color = colors.white, children, ...header }: Props) => (
  <View style={[styles.page, { backgroundColor: color }]}>
    <ScreenHeader {...header} />
    {children}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
