import { StyleSheet, Text, View } from 'react-native';
import { SheetOption } from '@/components/buttons/SheetOption';
import { Icon, type IconName } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { colors, space, type } from '@/theme';
import type { Sign } from './EntryLine';

type Row = { label: string; icon: IconName; onPress: () => void };
type Props = { control: SheetControl; sign: Sign; name: string; rows: Row[] };

/** A sheet with the actions for a file or folder. */
export const MenuSheet = ({ control, sign, name, rows }: Props) => (
  <Sheet control={control}>
    <View style={styles.head}>
      <Icon name={sign.icon} size={32} color={sign.color} />
      <Text accessibilityRole="header" style={styles.name}>
        {name}
      </Text>
    </View>
    <View style={styles.rows}>
      {rows.map(({ label, icon, onPress }) => (
        <SheetOption key={label} icon={icon} label={label} danger={label === 'Delete'} onPress={onPress} />
      ))}
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingBottom: space.m,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  name: { ...type.heading, flex: 1, minWidth: 0 },
  rows: { paddingVertical: space.s },
});
