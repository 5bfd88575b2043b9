import { type ReactNode, type Ref, useDeferredValue } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View, type ViewInstance } from 'react-native';
import { Icon } from '@/components/Icon';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import { card, colors, space, type } from '@/theme';

type Props = {
  /** The card's header shows `title | detail`. */
  title: string;
  detail: string | number;
  open: boolean;
  onToggle: () => void;
  busy?: boolean;
  ref?: Ref<ViewInstance>;
  children: ReactNode;
};

export const FoldingCard = ({ title, detail, open, onToggle, busy = false, ref, children }: Props) => (
  <View ref={ref} style={styles.card}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${title}, ${detail}`}
      aria-expanded={open}
      style={({ pressed }) => [styles.head, pressed && styles.pressed]}
      onPress={onToggle}
    >
      <View style={[styles.title, typeof detail === 'string' && wrapIfLargeText()]}>
        <Text numberOfLines={scaledLines(1)} style={[type.label, styles.name]}>
          {title}
        </Text>
        <Text style={styles.detail}>
          <Text style={styles.bar}> | </Text>
          {detail}
        </Text>
      </View>
      {busy && <ActivityIndicator size={16} color={colors.primary} accessibilityLabel="Loading" />}
      <Icon name={open ? 'chevron-up' : 'chevron-down'} />
    </Pressable>
    {open && children}
  </View>
);

const standings = {
  delayed: { label: 'Delayed', color: '#A00404', backgroundColor: '#FFF5F5' },
  inProgress: { label: 'In Progress', color: '#03407F', backgroundColor: '#F5FAFF' },
  upcoming: { label: 'Upcoming', color: '#21026F', backgroundColor: '#F9F5FE' },
  completed: { label: 'Completed', color: '#1D6B58', backgroundColor: '#21D19F10' },
};

type BandProps<Row> = { standing: keyof typeof standings; rows: Row[]; drawRow: (row: Row) => ReactNode };

/** Shows a card's tasks of one state, below the name of the state and their number. Renders nothing if there are none. */
export function CardBand<Row>({ standing, ...list }: BandProps<Row>) {
  const { label, ...look } = standings[standing];
  if (list.rows.length === 0) return null;
  return (
    <View>
      <Text style={[styles.band, look]}>{`${label} | ${list.rows.length}`}</Text>
      <CardRows {...list} />
    </View>
  );
}

const AT_ONCE = 8;

/** Renders the first rows at once and the others a moment later, so that a long card opens as quickly as a short one. */
export function CardRows<Row>({ rows, drawRow }: Omit<BandProps<Row>, 'standing'>) {
  return useDeferredValue(rows, rows.slice(0, AT_ONCE)).map(drawRow);
}

const styles = StyleSheet.create({
  card: { ...card, backgroundColor: colors.white, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 52, padding: space.m },
  pressed: { backgroundColor: colors.selected },
  title: { flex: 1, flexDirection: 'row' },
  name: { flexShrink: 1 },
  detail: { ...type.label, flexShrink: 0 },
  bar: { color: colors.outline },
  band: { ...type.small, paddingHorizontal: space.m, paddingVertical: space.xs },
});
