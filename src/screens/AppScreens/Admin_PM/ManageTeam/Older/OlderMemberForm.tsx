import { type ReactNode, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { FormScroll } from '@/components/fields/FormScroll';
import { DayPicker, FieldButton } from '@/components/fields/PickerFields';
import { TextField } from '@/components/fields/TextField';
import Dropdown from '@/components/menus/Dropdown';
import { getDesignations } from '@/domain/people/team';
import type { DesignationRecord, RoleOption } from '@/domain/people/types';
import { localDay } from '@/services/dates';
import { phoneDigits } from '@/services/inputChecks';
import { listInData, useLoaded } from '@/services/loading';
import { type } from '@/theme';
import type { OlderDraft } from './memberDraft';

type Person = { _id: string; fullName: string };

type Props = {
  draft: OlderDraft;
  set: (changes: Partial<OlderDraft>) => void;
  /** People whom the member can report to. */
  managers?: Person[];
  rolesArr: RoleOption[];
  onRole: (role: RoleOption) => void;
  /** Whether the member is new: their phone number can then be emptied. */
  isNew?: boolean;
  children: ReactNode;
};

export function OlderMemberForm({ draft, set, managers, rolesArr, onRole, isNew = false, children }: Props) {
  const designations = useLoaded('designations', getDesignations, listInData<DesignationRecord>);
  const [picking, setPicking] = useState<'role' | 'designation' | 'manager'>();
  // If the list is still loading, its dropdown opens once the list is there.
  const picker = <Row,>(which: typeof picking, arr: Row[] | undefined) => ({
    arr: arr ?? [],
    show: picking === which && arr !== undefined,
    setShow: (show: boolean) => setPicking(show ? which : undefined),
  });
  const { dateOfBirth } = draft;
  return (
    <>
      <FormScroll style={styles.fill}>
        <TextField
          label="Enter name..."
          value={draft.fullName}
          autoCapitalize={isNew ? 'words' : undefined}
          onChangeText={(fullName) => set({ fullName })}
        />
        <TextField
          label="Enter phone number..."
          value={draft.phoneNumber}
          keyboardType={isNew ? 'number-pad' : undefined}
          onChangeText={(text) => {
            const phoneNumber = phoneDigits(text);
            if (phoneNumber || (isNew && phoneNumber === '')) set({ phoneNumber });
          }}
        />
        <TextField
          label="Enter email..."
          value={draft.email}
          autoCapitalize={isNew ? 'none' : undefined}
          keyboardType={isNew ? 'email-address' : undefined}
          onChangeText={(email) => set({ email })}
        />
        <FieldButton label="Select Designation" icon="chevron-down" shown={draft.designation} onPress={() => setPicking('designation')} />
        <DayPicker
          value={dateOfBirth}
          max="today"
          onPick={(day) => set({ dateOfBirth: localDay(day) })}
        >
          {(open) => <FieldButton label="Select DOB" icon="calendar-blank-outline" shown={dateOfBirth} onPress={open} />}
        </DayPicker>
        <FieldButton label="Report To" icon="chevron-down" shown={draft.reportTo} onPress={() => setPicking('manager')} />
        <Text accessibilityRole="header" style={type.heading}>
          Select Role
        </Text>
        <FieldButton label="Select Role" icon="chevron-down" shown={draft.roleName} onPress={() => setPicking('role')} />
        {children}
      </FormScroll>
      <Dropdown {...picker('role', rolesArr)} title="Select Role" label="name" handleSelect={onRole} />
      <Dropdown
        {...picker('designation', designations.data)}
        title="Select Designation"
        label="designationName"
        handleSelect={({ _id, designationName }) => set({ designation: designationName, designationId: _id })}
      />
      <Dropdown
        {...picker('manager', managers)}
        title="Select Report To"
        label="fullName"
        handleSelect={({ _id, fullName }) => set({ reportTo: fullName, reportToId: _id })}
      />
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
