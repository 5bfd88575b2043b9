import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon, type IconName } from '@/components/Icon';
import { colors, radius, space, type } from '@/theme';

/** Stands where rows will be. */
export function LoadingRows({ count = 5 }: { count?: number }) {
  return (
    <View style={styles.rows} accessibilityLabel="Loading" accessibilityRole="progressbar">
      {Array.from({ length: count }, (_, at) => (
        <View key={at} style={styles.row} />
      ))}
    </View>
  );
}

/** The same, as one spinner in the middle. */
export const LoadingSpinner = () => (
  <ActivityIndicator size={48} color={colors.primary} style={styles.spinner} accessibilityLabel="Loading" />
);

type EmptyProps = { title: string; text?: string; icon?: IconName; children?: ReactNode };

export function EmptyState({ title, text, icon = 'clipboard-text-outline', children }: EmptyProps) {
  return (
    <View style={styles.state}>
      <View style={styles.picture}>
        <Icon name={icon} size={40} color={colors.primaryLight} />
      </View>
      <Text style={styles.title}>{title}</Text>
      {text !== undefined && <Text style={styles.text}>{text}</Text>}
      {children}
    </View>
  );
}

export function FailedState({ onRetry, title = 'This could not be loaded' }: { onRetry: () => void; title?: string }) {
  return (
    <EmptyState icon="cloud-off-outline" title={title}>
      <Button kind="outlined" label="Try again" onPress={onRetry} />
    </EmptyState>
  );
}

const styles = StyleSheet.create({
  rows: { padding: space.l, gap: space.m },
  row: { height: 64, borderRadius: radius.card, backgroundColor: colors.line, opacity: 0.5 },
  spinner: { flex: 1 },
  state: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space.s, padding: space.xxl },
  picture: {
    width: 88,
    height: 88,
    marginBottom: space.s,
    borderRadius: radius.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.selected,
  },
  title: { ...type.heading, textAlign: 'center' },
  text: { ...type.body, color: colors.textSoft, textAlign: 'center' },
});
