import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SheetOption } from '@/components/buttons/SheetOption';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { Dialog } from '@/components/overlay/Dialog';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { notifyRoleDeleted } from '@/domain/people/notices';
import { allMembers, deleteRole, getMembers, getRoles, namedMembersIn } from '@/domain/people/team';
import type { RoleRecord } from '@/domain/people/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useAction, useLoaded } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { space, type } from '@/theme';
import { SearchedList, useSearched } from '../components/SearchedList';
import { emptyMember } from '../drafts';
import { countBy } from './counts';
import { RoleCard } from './RoleCard';

type OpenRole = RoleRecord & { /** Name of the role's creator. */ fullName: string };

export function Roles() {
  const navigation = useStaffNavigation();
  const later = useLater();
  const mayEdit = useRight('accessPanel', 'edit');
  // Standard roles first, then the firm's own, the latest first.
  const search = useSearched(
    useLoaded('roles', getRoles, ({ own, standard = [] }) => [...standard, ...own.toReversed()], { atOnce: false }),
  );
  const members = useLoaded('members', () => getMembers(1), namedMembersIn, { atOnce: false });
  useReloadOnFocus(members);
  const allRolesWithNumberOfUsers = countBy(members.data, 'roleName');
  const [role, setRoleDetailsToEdit] = useState<OpenRole>();
  const [asks, setAsks] = useState(false);
  const [removed, setRemoved] = useState('');
  // While the list reloads, it shows a role without the rights that the user has just changed.
  const { data: roles, loading } = search.list;
  const latest = roles?.find(({ _id }) => _id === role?._id);
  const menu = useSheet();
  const removedSheet = useSheet();

  const [remove, removing] = useAction(async () => {
    if (!role) return;
    const team = await allMembers(members.data);
    const { error } = await deleteRole(role._id);
    setAsks(false);
    menu.close();
    if (error) return notStoredWithReason('Error while deleting a role : ', error);
    void search.reload();
    later(500, () => {
      setRemoved(role.roleName);
      removedSheet.open();
    });
    void notifyRoleDeleted(role, team);
  });

  return (
    <>
      <SearchedList
        {...search}
        nameOf={({ roleName }) => roleName}
        none="No Roles Found"
        drawRow={(data) => (
          <RoleCard
            data={data}
            count={members.data && (allRolesWithNumberOfUsers.get(data.roleName) ?? 0)}
            onMenu={
              mayEdit
                ? (fullName) => {
                    setRoleDetailsToEdit({ ...data, fullName });
                    menu.open();
                  }
                : undefined
            }
          />
        )}
      />
      {role && (
        <Sheet control={menu} title={role.fullName || role.roleName} style={styles.menu}>
          <SheetOption
            icon="pencil-outline"
            label="Edit Role"
            busy={loading}
            onPress={() => menu.close(() => navigation.navigate('EditRoleScreen', { roleDetailsToEdit: { ...role, ...latest } }))}
          />
          {role.roleType !== 'Pre-defined' && (
            <SheetOption icon="trash-can-outline" label="Delete Role" danger onPress={() => setAsks(true)} />
          )}
          <SheetOption
            icon="account-plus-outline"
            label="Add New Member"
            onPress={() =>
              menu.close(() => navigation.navigate('MemberDetails', { user: emptyMember(), cameFrom: 'AddNewBottomSheet' }))
            }
          />
        </Sheet>
      )}
      <Dialog visible={asks} onDismiss={() => setAsks(false)}>
        <Text style={styles.question}>Are you sure you want to delete this Role</Text>
        <Text style={styles.name}>{role?.roleName} ?</Text>
        <View style={styles.answers}>
          <Button kind="text" label="No" onPress={() => setAsks(false)} />
          <Button kind="danger" label="Yes" busy={removing} onPress={() => void remove()} />
        </View>
      </Dialog>
      <SuccessSheet sheetRef={removedSheet} duration={Infinity} lines={[`${removed} Role has been removed `, 'successfully']} />
    </>
  );
}

const styles = StyleSheet.create({
  menu: { paddingBottom: space.l },
  question: { ...type.body, textAlign: 'center' },
  name: { ...type.heading, textAlign: 'center' },
  answers: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
