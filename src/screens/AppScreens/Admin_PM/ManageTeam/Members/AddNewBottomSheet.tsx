import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { card, colors, space, type } from '@/theme';
import { emptyMember, emptyRole } from '../drafts';

/** Asks whether to add a member or a role. */
export function AddNewBottomSheet({ addUsersBottomSheet }: { addUsersBottomSheet: SheetControl }) {
  const navigation = useStaffNavigation();
  const addUser = () => navigation.navigate('MemberDetails', { user: emptyMember(), cameFrom: 'AddNewBottomSheet' });
  const addRole = () => navigation.navigate('EditRoleScreen', { roleDetailsToEdit: emptyRole(), addNewRole: true });
  return (
    <Sheet control={addUsersBottomSheet} title="Add New">
      <View style={styles.choices}>
        <Choice icon="account-plus-outline" label="Add New User" onPress={() => addUsersBottomSheet.close(addUser)} />
        <Choice icon="shield-plus-outline" label="Add New Role" onPress={() => addUsersBottomSheet.close(addRole)} />
      </View>
    </Sheet>
  );
}

type ChoiceProps = { icon: IconName; label: string; onPress: () => void };

const Choice = ({ icon, label, onPress }: ChoiceProps) => (
  <Pressable accessibilityRole="button" accessibilityLabel={label} style={({ pressed }) => [styles.choice, pressed && styles.pressed]} onPress={onPress}>
    <Icon name={icon} size={32} color={colors.primary} />
    <Text style={styles.label}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: space.m, padding: space.l },
  choice: { flex: 1, alignItems: 'center', gap: space.s, paddingVertical: space.l, ...card },
  label: { ...type.body, textAlign: 'center' },
  pressed: { backgroundColor: colors.selected },
});
