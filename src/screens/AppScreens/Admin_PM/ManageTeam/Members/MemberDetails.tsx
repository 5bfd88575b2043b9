import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { IconButton } from '@/components/buttons/IconButton';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater, notStoredWithReason } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { DayPicker, FieldButton, SelectField } from '@/components/fields/PickerFields';
import { TextField } from '@/components/fields/TextField';
import { emptyMenuText } from '@/components/lists/ListStates';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { findFault, findNamed, hasUsableEmail, hasUsablePhone, withStoredPhone } from '@/domain/people/member';
import { notifyMemberAdded, notifyMemberEdited } from '@/domain/people/notices';
import { saveMember } from '@/domain/people/saveMember';
import { getAllUsers, getDesignations, getRoles, type Roles } from '@/domain/people/team';
import type { DesignationRecord, TeamMemberRecord } from '@/domain/people/types';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { formatDate, localDay } from '@/services/dates';
import { phoneDigits } from '@/services/inputChecks';
import { listInData, tryAgain, useAction, useLoaded } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { type } from '@/theme';
import { RightsSections } from '../components/RightsSections';
import { emptyRole } from '../drafts';
import { setNewlyCreatedRoleNameWhileAddingMember, takeNewlyCreatedRoleName } from '../newRoleName';
import { RoleSheet } from './RoleSheet';

type Person = { _id: string; fullName: string };

const titles = { add: 'Add Member', view: 'Member Profile', edit: 'Edit Member' };

/** An empty role whose project rights are in the order that the role editor shows when it opens from here. */
const newRole = () => {
  const role = emptyRole();
  const { edit, view, canDeleteProject, canCreateProject } = role.features.pmt;
  return { ...role, features: { ...role.features, pmt: { edit, view, canDeleteProject, canCreateProject } } };
};

/** Shows, edits or adds a member, with their details and role. */
export function MemberDetails() {
  const { user: listed, cameFrom } = useRoute<RouteProp<StaffRoutes, 'MemberDetails'>>().params;
  const navigation = useStaffNavigation();
  const moveOn = useMoveOn();
  const form = useForm();
  const roleSheet = useSheet();
  const mayEdit = useRight('accessPanel', 'edit');
  const [saved, setSaved] = useState(false);
  const kept = useKeptForm(`member ${listed._id ?? ''}`, saved);
  const saveId = useKeptSaveId(kept);
  // The member as the form opened with them: what colleagues change meanwhile stays.
  const [given] = useKept(kept, 'given', withStoredPhone(listed));
  const [user, setUser] = useKept(kept, 'user', given);
  const set = (changes: Partial<TeamMemberRecord>) => setUser((before) => ({ ...before, ...changes }));
  const [picked, setPicked] = useKept<{ designation?: DesignationRecord; manager?: Person }>(kept, 'picked', {});
  const isTyped = user !== given || picked.designation !== undefined || picked.manager !== undefined;
  const [mode, setMode] = useState<keyof typeof titles>(
    cameFrom === 'AddNewBottomSheet' ? 'add' : cameFrom === 'userCard' && !isTyped ? 'view' : 'edit',
  );

  const designations = useLoaded('designations', getDesignations, listInData<DesignationRecord>);
  const users = useLoaded('users', getAllUsers, (body) =>
    listInData<Person>(body)?.slice().sort((a, b) => (a.fullName < b.fullName ? -1 : Number(a.fullName > b.fullName))),
  );
  const roles = useLoaded('roles', getRoles, (loaded: Roles) => loaded, { atOnce: false });
  // The last standard roles that were loaded. They stay if a later request for them fails.
  const [standard, setStandard] = useState(roles.data?.standard);
  if (roles.data?.standard && roles.data.standard !== standard) setStandard(roles.data.standard);
  const known = roles.data && { ...roles.data, standard };

  // Clear a role name left from another member's form, so that this form doesn't take it over.
  useEffect(() => setNewlyCreatedRoleNameWhileAddingMember(''), []);
  const { reload } = roles;
  useFocusEffect(() => {
    const made = takeNewlyCreatedRoleName();
    if (made) set({ roleName: made });
    void reload();
  });

  const { firstName = '', lastName = '', phoneNumber = '', email, dateOfBirth, roleName } = user;
  const designation = picked.designation ?? findNamed(designations.data, (one) => one.designationName, given.designation);
  const manager = picked.manager ?? findNamed(users.data, (one) => one.fullName, given.reportTo);
  const role = findNamed([...(standard ?? []), ...(known?.own ?? [])], (one) => one.roleName, roleName);
  // A role that the user has just made isn't known until the list has loaded again.
  const awaitedRole = !role && roles.loading ? roleName : '';
  // A stored designation and manager are found by their names, once the lists with their ids are there.
  const awaited =
    awaitedRole || (!designation && designations.loading && given.designation) || (!manager && users.loading && given.reportTo);
  const setName = (field: 'firstName' | 'lastName') => (text: string) => {
    if (!/\d/.test(text)) set({ [field]: text });
  };

  const [save, saving] = useAction(async () => {
    const draft = { user, designation, manager, role };
    const isNew = mode === 'add';
    const fault = findFault(draft, isNew);
    if (fault) {
      // The stored designation and manager may only be missing because their lists weren't loaded.
      [designations, users].forEach(tryAgain);
      form.check();
      alertLater(100, fault, 'error');
      return;
    }
    const { data: fields, error } = await saveMember({ opened: given, draft, picked, designations: designations.data }, saveId);
    if (error) return notStoredWithReason('Error while saving a member : ', error);
    setSaved(true);
    const told = { fullName: fields.fullName, roleName: fields.roleName, email: email ?? '' };
    void (isNew ? notifyMemberAdded(told) : notifyMemberEdited(told));
    moveOn(() => navigation.goBack());
  });

  const leave = useLeaving(isTyped && !saved, { sending: saving });
  const isView = mode === 'view';
  const fixed = isView ? { editable: false } : {};

  return (
    <Screen
      title={titles[mode]}
      onBack={leave}
      right={isView && mayEdit ? <IconButton icon="pencil-outline" label="Edit Member" onPress={() => setMode('edit')} /> : undefined}
    >
      <FormScroll form={form} style={styles.fill}>
        <Text accessibilityRole="header" style={type.heading}>
          Basic Details
        </Text>
        <TextField {...fixed} label="First Name" value={firstName} maxLength={24} missing={!firstName} onChangeText={setName('firstName')} />
        <TextField {...fixed} label="Last Name" value={lastName} maxLength={24} missing={!lastName} onChangeText={setName('lastName')} />
        {isView ? (
          <>
            <TextField editable={false} label="Designation" value={given.designation ?? ''} />
            <TextField editable={false} label="DOB" value={dateOfBirth ? formatDate(dateOfBirth, 'DD/MM/YYYY') : ''} />
            <TextField editable={false} label="Report to" value={given.reportTo ?? ''} />
          </>
        ) : (
          <>
            <SelectField
              label="Designation"
              rows={designations.data ?? []}
              text={(one) => one.designationName}
              value={designation}
              missing={!designation}
              search
              emptyText={emptyMenuText(designations, 'No Designations Found')}
              onOpen={() => tryAgain(designations)}
              onPick={(one) => setPicked((before) => ({ ...before, designation: one }))}
            />
            <DayPicker value={dateOfBirth} onPick={(day) => set({ dateOfBirth: localDay(day) })}>
              {(open) => (
                <FieldButton
                  label="DOB"
                  icon="calendar-blank-outline"
                  shown={dateOfBirth ? formatDate(dateOfBirth, 'DD/MM/YYYY') : 'Select Date of Birth '}
                  onPress={open}
                />
              )}
            </DayPicker>
            <SelectField
              label="Report to"
              rows={users.data ?? []}
              text={(one) => one.fullName}
              value={manager}
              missing={!manager}
              search
              emptyText={emptyMenuText(users, 'No Members Found')}
              onOpen={() => tryAgain(users)}
              onPick={(one) => setPicked((before) => ({ ...before, manager: one }))}
            />
          </>
        )}
        <TextField
          {...fixed}
          label="Email address"
          value={email ?? ''}
          missing={!hasUsableEmail(user)}
          autoCapitalize="none"
          keyboardType="email-address"
          onChangeText={(text) => set({ email: text })}
        />
        <TextField
          {...fixed}
          label="Phone number"
          value={phoneNumber}
          keyboardType="number-pad"
          missing={!hasUsablePhone(user)}
          onChangeText={(text) => set({ phoneNumber: phoneDigits(text) ?? phoneNumber })}
        />
        <Text accessibilityRole="header" style={type.heading}>
          Access Control
        </Text>
        {!isView && (
          <FieldButton
            label="Role"
            icon="chevron-down"
            shown={role?.roleName ?? awaitedRole ?? ''}
            missing={!role && !awaitedRole}
            onPress={() => {
              void reload();
              roleSheet.open();
            }}
          />
        )}
        {role && <RightsSections map={role.features ?? {}} />}
      </FormScroll>
      {!isView && <FormFoot label={mode === 'add' ? 'Add Member' : 'Save Changes'} disabled={saved} busy={Boolean(awaited)} onPress={() => void save()} />}
      <RoleSheet
        control={roleSheet}
        roles={{ ...roles, data: known }}
        onPick={(one) => {
          set({ roleName: one.roleName });
          roleSheet.close();
        }}
        onAdd={() =>
          roleSheet.close(() =>
            navigation.navigate('EditRoleScreen', { roleDetailsToEdit: newRole(), addNewRole: true, cameFrom: 'MemberDetails' }),
          )
        }
      />
      <Loader2 loading={saving} />
    </Screen>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
