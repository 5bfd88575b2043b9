import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater, notStoredWithReason } from '@/components/feedback/snackbar';
import { Checkbox } from '@/components/fields/Checkbox';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { TextField } from '@/components/fields/TextField';
import { Screen } from '@/components/Screen';
import { notifyRoleAdded, notifyRoleEdited } from '@/domain/people/notices';
import { applySwitchChange } from '@/domain/people/rights';
import { addRole, allMembers, editRole, getMembers, namedMembersIn } from '@/domain/people/team';
import type { RoleRecord } from '@/domain/people/types';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction, useLoaded } from '@/services/loading';
import { RightsSections } from '../components/RightsSections';
import { emptyRole } from '../drafts';
import { setNewlyCreatedRoleNameWhileAddingMember } from '../newRoleName';

/** Adds a role or edits it: its name, description and rights. */
export function EditRoleScreen() {
  const { roleDetailsToEdit: listed = emptyRole(), addNewRole = false, cameFrom } = useRoute<RouteProp<StaffRoutes, 'EditRoleScreen'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const [saved, setSaved] = useState(false);
  const kept = useKeptForm(`role ${'_id' in listed ? listed._id : ''}`, saved);
  const saveId = useKeptSaveId(kept);
  const form = useForm();
  // The role as the form opened with it: what colleagues change in the role meanwhile stays.
  const [given] = useKept(kept, 'given', listed);
  const [role, setRole] = useKept(kept, 'role', given);
  const [open, setOpen] = useState('');
  const members = useLoaded('members', () => getMembers(1), namedMembersIn);
  const { roleName, description = '', features, isAddedInAllProjects } = role;

  const [save, saving] = useAction(async () => {
    if (roleName === '') {
      form.check();
      alertLater(100, 'Enter Role Name ', 'error');
      return;
    }
    const fields = { roleName, features, isAddedInAllProjects, description };
    const team = addNewRole ? [] : await allMembers(members.data);
    const { error } = await (addNewRole ? addRole(fields, saveId) : editRole(given as RoleRecord, fields));
    if (error) return notStoredWithReason('Error while saving a role : ', error);
    setSaved(true);
    if (addNewRole && cameFrom === 'MemberDetails') setNewlyCreatedRoleNameWhileAddingMember(roleName);
    moveOn(() => navigation.goBack());
    void (addNewRole ? notifyRoleAdded({ roleName }) : notifyRoleEdited({ roleName: given.roleName }, team));
  });

  const leave = useLeaving(role !== given && !saved, { sending: saving });

  return (
    <Screen title={addNewRole ? 'Add Role' : 'Edit Role'} onBack={leave}>
      <FormScroll form={form} style={styles.fill}>
        <TextField label="Role Name" value={roleName} missing={roleName === ''} onChangeText={(text) => setRole({ ...role, roleName: text })} />
        <TextField label="Description" value={description} onChangeText={(text) => setRole({ ...role, description: text })} />
        <Checkbox
          label="User to be added to all projects"
          checked={isAddedInAllProjects}
          onPress={() => setRole({ ...role, isAddedInAllProjects: !isAddedInAllProjects })}
        />
        <RightsSections
          map={features ?? {}}
          open={open}
          setOpen={setOpen}
          onSwitch={(feature, flag) => setRole({ ...role, features: applySwitchChange(features, feature, flag) })}
        />
      </FormScroll>
      <FormFoot label={addNewRole ? 'Add Role' : 'Save Changes'} disabled={saved} onPress={() => void save()} />
      <Loader2 loading={saving} />
    </Screen>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
