import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { colors, radius, space, type } from '@/theme';

type Props = {
  name: string;
  detail: string;
  /** Shown left of the name. */
  tile?: ReactNode;
  /** Shown right of the name. */
  badge?: ReactNode;
  /** Shown while the row is unfolded. */
  children: ReactNode;
};

/** A row that unfolds when the user presses it. Other rows stay as they are. */
export function FoldingEntry({ name, detail, tile, badge, children }: Props) {
  const [open, setOpen] = useState(false);
  return (
    <View style={styles.entry}>
      <Pressable
        accessibilityRole="button"
        aria-expanded={open}
        style={({ pressed }) => [styles.head, pressed && styles.pressed]}
        onPress={() => setOpen(!open)}
      >
        {tile}
        <View style={styles.texts}>
          <View style={styles.top}>
            <Text numberOfLines={open ? undefined : 1} style={styles.name}>
              {name}
            </Text>
            {badge}
          </View>
          <Text style={styles.detail}>{detail}</Text>
        </View>
        <Icon name={open ? 'chevron-up' : 'chevron-down'} />
      </Pressable>
      {open && <View style={styles.box}>{children}</View>}
    </View>
  );
}

/** One detail of the entry: a value below its label. */
export const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.fact}>
    <Text style={styles.detail}>{label}</Text>
    {typeof children === 'string' ? <Text style={type.body}>{children}</Text> : children}
  </View>
);

export const Facts = ({ children }: { children: ReactNode }) => <View style={styles.facts}>{children}</View>;

const styles = StyleSheet.create({
  entry: { borderBottomWidth: 1, borderColor: colors.line },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 64, paddingHorizontal: space.l, paddingVertical: space.s },
  pressed: { backgroundColor: colors.selected },
  texts: { flex: 1, gap: 2 },
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s, rowGap: 2 },
  name: { ...type.body, flexShrink: 1 },
  detail: { ...type.small, color: colors.textFaint },
  box: { gap: space.m, marginHorizontal: space.l, marginBottom: space.m, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  facts: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m },
  fact: { minWidth: 88, gap: space.xs },
});
