import type { Ref } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, type TextStyle, View, type ViewInstance } from 'react-native';
import { colors, space, type } from '@/theme';
import { useScrollToChosen } from './useScrollToChosen';
import { isLargeText } from './textScale';

export type TabLook = {
  selected: string;
  others: string;
  text: TextStyle;
  /** Leaves out the white background and the line under the bar, for tabs on a coloured background. */
  bare?: boolean;
};

type Props = {
  tabs: { title: string; /** Draws a red dot beside the title. */ dot?: boolean }[];
  /** The index of the selected tab. */
  at: number;
  onOpen: (at: number) => void;
  scrollable: boolean;
  look?: Partial<TabLook>;
};

const usual: TabLook = { selected: colors.primary, others: colors.textSoft, text: type.label };

export function TopTabBar({ tabs: shown, at, onOpen, look, ...props }: Props) {
  // In very large text the titles don't fit into equal shares of the bar, so let the bar scroll.
  const scrollable = props.scrollable || isLargeText();
  const { scroll, row, chosen } = useScrollToChosen(at);
  const { selected: color, others, text, bare } = { ...usual, ...look };

  const tabs = (
    <View ref={row} role="tablist" style={styles.row}>
      {shown.map(({ title, dot }, index) => (
        <Tab
          key={index}
          ref={index === at ? chosen : undefined}
          title={title}
          dot={dot}
          text={[text, { color: index === at ? color : others }]}
          mark={index === at ? color : undefined}
          equal={!scrollable}
          onPress={() => onOpen(index)}
        />
      ))}
    </View>
  );
  return (
    <View style={!bare && styles.bar}>
      {scrollable ? (
        <ScrollView ref={scroll} horizontal keyboardShouldPersistTaps="handled" showsHorizontalScrollIndicator={false}>
          {tabs}
        </ScrollView>
      ) : (
        tabs
      )}
    </View>
  );
}

type TabProps = {
  title: string;
  dot?: boolean;
  text: TextStyle[];
  /** The colour of the line under the selected tab; undefined for the other tabs. */
  mark?: string;
  /** Makes the tab as wide as the others. */
  equal: boolean;
  onPress: () => void;
  ref?: Ref<ViewInstance>;
};

const Tab = ({ title, dot = false, text, mark, equal, onPress, ref }: TabProps) => (
  <Pressable ref={ref} role="tab" aria-selected={mark !== undefined} style={[styles.tab, equal && styles.equal]} onPress={onPress}>
    <Text numberOfLines={1} style={[styles.title, text]}>
      {title}
    </Text>
    {dot && <View style={styles.dot} />}
    {mark !== undefined && <View style={[styles.mark, { backgroundColor: mark }]} />}
  </Pressable>
);

const styles = StyleSheet.create({
  bar: { borderBottomWidth: 1, borderBottomColor: colors.line, backgroundColor: colors.white },
  row: { flexDirection: 'row' },
  tab: {
    flexDirection: 'row',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    paddingHorizontal: space.m + 2,
  },
  title: { flexShrink: 1 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.badge },
  equal: { flex: 1 },
  mark: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 2 },
});
