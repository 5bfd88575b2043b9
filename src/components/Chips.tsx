import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { Icon } from '@/components/Icon';
import { colors, radius, space, touch, type } from '@/theme';
import { useScrollToChosen } from './useScrollToChosen';

type Props = {
  /** `color` replaces the default colour of the chip's outline and text, and fills the chip while it is selected. */
  chipsArr: readonly { name: string; color?: string }[];
  selectedIndex: number;
  setSelectedIndex: (index: number) => void;
  /** Any truthy value draws tabs instead of chips. */
  mode?: unknown;
  /** Marks the selected chip by an outline instead of a background. With a `selectedIndex` of -1 no chip is selected. */
  outlined?: boolean;
  /** Draws a check mark in the selected chip. */
  ticked?: boolean;
  /** Padding before the first and after the last chip. The chips still scroll from edge to edge of the parent. */
  inset?: number;
  /** Wraps the chips onto as many rows as they need, instead of scrolling. */
  wraps?: boolean;
};

export function Chips({ chipsArr, selectedIndex, setSelectedIndex, mode, outlined, ticked, inset = 0, wraps }: Props) {
  const { scroll, row, chosen } = useScrollToChosen(selectedIndex);
  const look = mode ? tab : chip;
  const { chip: chosenGround, onChip } = accent();
  const chips = (
    <View ref={row} role="tablist" style={[styles.row, wraps && styles.wrapping, { paddingHorizontal: inset }]}>
      {chipsArr.map(({ name, color }, index) => {
        const selected = index === selectedIndex;
        return (
          <Pressable
            key={index}
            ref={selected ? chosen : undefined}
            accessibilityRole="tab"
            aria-selected={selected}
            onPress={() => setSelectedIndex(index)}
            style={[styles.entry, look.entry, index > 0 && index === chipsArr.length - 1 && look.last]}
          >
            <View
              style={[
                look.box,
                ticked && styles.ticked,
                selected && (outlined ? styles.outlined : mode ? tab.selectedBox : { borderColor: chosenGround, backgroundColor: chosenGround }),
                color && { borderColor: color },
                color && selected && { backgroundColor: color },
              ]}
            >
              {ticked && selected && <Icon name="check" size={16} color={colors.onSelected} />}
              <Text
                style={[
                  look.text,
                  selected && { color: mode ? colors.onSelected : onChip },
                  color && { color: selected ? colors.white : color },
                ]}
              >
                {name}
              </Text>
            </View>
          </Pressable>
        );
      })}
    </View>
  );
  if (wraps) return chips;
  return (
    <ScrollView
      ref={scroll}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={styles.scroll}
    >
      {chips}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 0 },
  row: { flexDirection: 'row' },
  wrapping: { flexWrap: 'wrap' },
  entry: { minWidth: touch, minHeight: touch, justifyContent: 'center' },
  outlined: { borderWidth: 2, borderColor: colors.primary },
  ticked: { paddingHorizontal: space.m },
});

const chip = StyleSheet.create({
  entry: { marginRight: space.s, paddingVertical: space.xs },
  last: { marginRight: 0 },
  box: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    paddingHorizontal: space.l,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.pill,
    backgroundColor: colors.white,
  },
  text: { ...type.label, color: colors.textSoft },
});

const tab = StyleSheet.create({
  entry: { marginLeft: space.l },
  last: { marginRight: space.l },
  box: {
    minHeight: touch,
    justifyContent: 'center',
    alignItems: 'center',
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  selectedBox: { borderBottomColor: colors.primaryLight },
  text: { ...type.label, color: colors.textSoft },
});
