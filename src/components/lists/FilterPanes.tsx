import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Checkbox } from '@/components/fields/Checkbox';
import { FittedText } from '@/components/FittedText';
import { colors, radius, space, touch, type } from '@/theme';

export type FilterOption = { value: string; label: string };

type Look = {
  /** The colour of the dot that marks a group whose filter hides some rows. */
  dot: string;
  /** Whether the options have circles instead of squares. */
  round: boolean;
  /** The kind of the button "Close". */
  close: 'text' | 'outlined';
};

type Props = {
  groups: { name: string; /** The group hides some rows: a dot marks it. */ narrowed: boolean; isOpen: boolean; open: () => void }[];
  /** The options of the open group. */
  options: FilterOption[];
  isChosen: (value: string) => boolean;
  onTap: (value: string) => void;
  look?: Look;
  /** Shown below the options. */
  note?: ReactNode;
  onClose: () => void;
  onApply: () => void;
};

const standard: Look = { dot: colors.primaryLight, round: false, close: 'text' };

/** Shows the groups of a filter on the left and the options of the open group on the right. */
export const FilterPanes = ({ groups, options, isChosen, onTap, look = standard, note, onClose, onApply }: Props) => (
  <>
    <View style={styles.panes}>
      <ScrollView role="tablist" style={styles.groups}>
        {groups.map(({ name, narrowed, isOpen, open }) => (
          <Pressable key={name} role="tab" aria-selected={isOpen} style={[styles.group, isOpen && styles.selected]} onPress={open}>
            {isOpen && <View style={styles.bar} />}
            <FittedText maxFontSizeMultiplier={1.7} style={[styles.name, isOpen && styles.selectedName]}>{name}</FittedText>
            {narrowed && <View style={[styles.dot, { backgroundColor: look.dot }]} />}
          </Pressable>
        ))}
      </ScrollView>
      <ScrollView key={groups.find(({ isOpen }) => isOpen)?.name} style={styles.options} contentContainerStyle={styles.content}>
        {options.map(({ value, label }) => (
          <Checkbox key={value} label={label} lines={2} round={look.round} checked={isChosen(value)} onPress={() => onTap(value)} />
        ))}
        {note}
      </ScrollView>
    </View>
    <View style={styles.foot}>
      <Button kind={look.close} label="Close" onPress={onClose} />
      <Button label="Apply" onPress={onApply} />
    </View>
  </>
);

const styles = StyleSheet.create({
  panes: { flex: 1, flexDirection: 'row', borderTopWidth: 1, borderBottomWidth: 1, borderColor: colors.line },
  groups: { flexGrow: 0, width: '35%', backgroundColor: colors.quiet },
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: touch + space.xs,
    paddingHorizontal: space.m,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  // The same white as the options, so that the open group and its options look like one surface.
  selected: { backgroundColor: colors.white },
  bar: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 4, backgroundColor: colors.primaryLight },
  name: { ...type.label, flex: 1 },
  selectedName: { color: colors.primary },
  dot: { width: 8, height: 8, borderRadius: radius.pill },
  options: { flex: 1 },
  content: { paddingHorizontal: space.m, paddingVertical: space.xs },
  foot: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, padding: space.l },
});
