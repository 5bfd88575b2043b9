import { useState } from 'react';
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Chips } from '@/components/Chips';
import { SearchBar2 } from '@/components/fields/searchBars';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { scaledLines } from '@/components/textScale';
import type { Roles } from '@/domain/people/team';
import type { RoleRecord } from '@/domain/people/types';
import type { Loaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { colors, space, type } from '@/theme';

type Props = {
  control: SheetControl;
  roles: Loaded<Roles>;
  onPick: (role: RoleRecord) => void;
  onAdd: () => void;
};

const chips = [{ name: 'All' }, { name: 'Standard Role' }, { name: 'User Created Role' }];

/** Lets the user pick a member's role from a list, or create a new role. */
export function RoleSheet({ control, ...list }: Props) {
  const { height } = useWindowDimensions();
  return (
    <Sheet control={control} height={height * 0.8}>
      <RoleList {...list} />
    </Sheet>
  );
}

/** Mounted only while the sheet is open, so that each opening starts with all roles. */
function RoleList({ roles, onPick, onAdd }: Omit<Props, 'control'>) {
  const [chip, setChip] = useState(0);
  const [typed, setTyped] = useState('');
  const { standard = [], own = [] } = roles.data ?? {};
  const shown = [[...standard, ...own], standard, own][chip];
  return (
    <>
      <View style={styles.head}>
        <SearchBar2 placeholder="Search Role" searchFunction={setTyped} />
        <Chips chipsArr={chips} selectedIndex={chip} setSelectedIndex={setChip} />
      </View>
      <LoadedList
        list={{ ...roles, data: roles.data && shown }}
        rows={roles.data && shown.filter(({ roleName }) => roleName !== 'Super Admin' && containsText(roleName, typed))}
        empty={<Text style={styles.empty}>No Roles To Show</Text>}
        drawRow={(role) => (
          <Pressable accessibilityRole="button" style={({ pressed }) => [styles.row, pressed && styles.pressed]} onPress={() => onPick(role)}>
            <Text numberOfLines={scaledLines(1)} style={type.body}>
              {role.roleName}
            </Text>
            {Boolean(role.description) && (
              <Text numberOfLines={2} style={type.small}>
                {role.description}
              </Text>
            )}
          </Pressable>
        )}
      />
      <Button kind="outlined" label="+ Add New Role" style={styles.add} onPress={onAdd} />
    </>
  );
}

const styles = StyleSheet.create({
  head: { gap: space.s, paddingHorizontal: space.l, paddingBottom: space.s },
  row: { minHeight: 52, justifyContent: 'center', paddingHorizontal: space.l, paddingVertical: space.s, borderBottomWidth: 1, borderColor: colors.line },
  pressed: { backgroundColor: colors.selected },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.xl },
  add: { margin: space.l },
});
