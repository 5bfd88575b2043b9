import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon } from '@/components/Icon';
import { card, colors, space, type } from '@/theme';

type Props = {
  title: string;
  /** A text to the right of the title. */
  note?: string;
  onViewAll?: () => void;
  children: ReactNode;
};

export function Section({ title, note, onViewAll, children }: Props) {
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={type.label}>
          {title}
        </Text>
        {note !== undefined && <Text style={type.small}>{note}</Text>}
      </View>
      {children}
      {onViewAll && <Button kind="text" label="View All" spoken={`View All ${title}`} onPress={onViewAll} style={styles.all} />}
    </View>
  );
}

type NoRowsProps = { /** Shown when the list is loaded and empty. */ text: string; loading: boolean; failed: boolean; onRetry: () => void };

/** Takes the place of a section's rows while they load, when they failed to load, and when there are none. */
export function NoRows({ text, loading, failed, onRetry }: NoRowsProps) {
  if (loading) return <ActivityIndicator color={colors.primary} accessibilityLabel="Loading" />;
  return failed ? <Nothing text="This could not be loaded" onRetry={onRetry} /> : <Nothing text={text} />;
}

/** Shows a text in place of missing content. With `onRetry` it also has a "Try again" button. */
export const Nothing = ({ text, onRetry }: { text: string; onRetry?: () => void }) => (
  <View style={styles.nothing}>
    <Icon name={onRetry ? 'cloud-off-outline' : 'check-circle-outline'} size={32} color={colors.outline} />
    <Text style={type.body}>{text}</Text>
    {onRetry && <Button kind="text" label="Try again" onPress={onRetry} />}
  </View>
);

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: space.m,
    paddingBottom: space.m,
    ...card,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  all: {
    marginTop: space.s,
    marginBottom: -space.m,
    marginHorizontal: -space.m,
    borderTopWidth: 1,
    borderTopColor: colors.line,
    borderRadius: 0,
  },
  nothing: { alignItems: 'center', gap: space.s },
});
