import { AddButton } from '@/components/buttons/AddButton';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { TopTabs } from '@/components/TopTabs';
import { usePageVisited } from '@/services/analytics';
import { useRight } from '@/services/signedInUser';
import { useAppSelector } from '@/store';
import { AddNewBottomSheet } from './Members/AddNewBottomSheet';
import { AllUsers, ArchivedUsers } from './Members/MemberTab';
import { Designations } from './Roles/Designations';
import { Roles } from './Roles/Roles';

/** Tabs for the firm's members, roles and designations. */
export function ManageTeam() {
  const editAccess = useRight('accessPanel', 'edit');
  const isSuperAdmin = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data?.isSuperAdmin === true);
  const addUsersBottomSheet = useSheet();
  usePageVisited('Manage Team');
  return (
    <Screen title="Manage Team">
      <TopTabs
        scrollable
        lazy
        hidesForKeyboard
        tabs={[
          { name: 'Active Users', draw: () => <AllUsers editAccess={editAccess} isSuperAdmin={isSuperAdmin} /> },
          { name: 'Archived Users', draw: () => <ArchivedUsers editAccess={editAccess} /> },
          { name: 'Roles', draw: () => <Roles /> },
          { name: 'Designations', draw: () => <Designations /> },
        ]}
      />
      {editAccess && <AddButton label="Add New" onPress={addUsersBottomSheet.open} />}
      <AddNewBottomSheet addUsersBottomSheet={addUsersBottomSheet} />
    </Screen>
  );
}
