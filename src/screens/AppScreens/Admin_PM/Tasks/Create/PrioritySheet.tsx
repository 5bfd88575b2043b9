import { Pressable, StyleSheet, Text, View, useWindowDimensions } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon, type IconName } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { priorityOf } from '@/domain/tasks/labels';
import { useLater } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';
import type { Priority } from './draft';

export const priorities: { label: string; priority: Priority; icon: IconName; color: string }[] = [
  { label: 'High', priority: 'high', icon: 'flag', color: colors.high },
  { label: 'Medium', priority: 'medium', icon: 'flag', color: colors.medium },
  { label: 'Low', priority: 'low', icon: 'flag', color: colors.low },
  { label: 'Clear', priority: '', icon: 'minus', color: colors.textSoft },
];

type FlagProps = { /** 0 none, 1 low, 2 medium, 3 high. */ priority: number; onPress: () => void };

export const PriorityFlag = ({ priority, onPress }: FlagProps) => (
  <IconButton
    icon={priority === 0 ? 'flag-outline' : 'flag'}
    color={priorityOf(priority).color}
    label={`Set priority: ${priorityOf(priority).label || 'none'}`}
    onPress={onPress}
  />
);

type Props = { sheetRef: SheetControl; selected: Priority; setSelected: (priority: Priority) => void };

/** Lets the user pick a priority. A tap takes effect at once; the sheet stays open until the user closes it. */
export function PrioritySheet({ sheetRef, selected, setSelected }: Props) {
  const { height } = useWindowDimensions();
  const later = useLater();
  return (
    <Sheet control={sheetRef} height={height * 0.6}>
      <View style={styles.head}>
        <Icon name="flag-outline" />
        <Text accessibilityRole="header" style={styles.title}>
          Set Priority
        </Text>
        <Button kind="text" label="Clear Selection" onPress={() => setSelected('')} />
      </View>
      <View style={styles.rows}>
        {priorities.map(({ label, priority, icon, color }) => {
          const chosen = priority === selected;
          return (
            <Pressable
              key={label}
              role="radio"
              aria-label={label}
              aria-checked={chosen}
              style={[styles.row, chosen && styles.chosen]}
              onPress={() => setSelected(priority)}
            >
              <Icon name={chosen ? 'radiobox-marked' : 'radiobox-blank'} color={chosen ? colors.primary : colors.outline} />
              <Icon name={icon} color={color} />
              <Text style={type.body}>{label}</Text>
            </Pressable>
          );
        })}
      </View>
      <Button label="OK" style={styles.ok} onPress={() => later(200, () => sheetRef.close())} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingLeft: space.l,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  title: { ...type.heading, flex: 1 },
  rows: { gap: space.xs, padding: space.l },
  row: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.field,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.surface },
  ok: { alignSelf: 'flex-end', marginHorizontal: space.l },
});
