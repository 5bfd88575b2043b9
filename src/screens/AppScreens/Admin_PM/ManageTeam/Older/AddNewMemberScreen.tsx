import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { Loader2 } from '@/components/feedback/Loader';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { Checkbox } from '@/components/fields/Checkbox';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { addMember, getAllUsers } from '@/domain/people/team';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { listInData, useAction, useLoaded } from '@/services/loading';
import { useSaveId } from '@/services/saveId';
import { useLater } from '@/services/timing';
import { NewUserConfirmationSheet } from './confirmations';
import { FeaturesList } from './FeaturesList';
import { isComplete, type OlderDraft } from './memberDraft';
import { OlderMemberForm } from './OlderMemberForm';
import { olderTemplate, setLinkedFlag } from './rights';

const nobody = (): OlderDraft => ({
  fullName: '',
  phoneNumber: '',
  email: '',
  roleName: '',
  designation: '',
  designationId: '',
  reportTo: '',
  reportToId: '',
  dateOfBirth: '',
  rolesAssigned: olderTemplate(),
});

/** Adds a member whose rights can differ from those of their role. */
export function AddNewMemberScreen() {
  const { rolesArr = [] } = useRoute<RouteProp<StaffRoutes, 'Add_New_Member'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const later = useLater();
  const saveId = useSaveId();
  const done = useSheet();
  const managers = useLoaded('users', getAllUsers, listInData);
  const [draft, setDraft] = useState(nobody);
  const [isTyped, setIsTyped] = useState(false);
  const [isAddedInAllProjects, setIsAddedInAllProjects] = useState(false);
  const set = (changes: Partial<OlderDraft>) => {
    setDraft((before) => ({ ...before, ...changes }));
    setIsTyped(true);
  };

  const [saveUserAccessControls, saving] = useAction(async () => {
    const { designationId: designation, reportToId: reportTo, ...fields } = draft;
    const { error } = await addMember({ ...fields, designation, reportTo, isAddedInAllProjects }, saveId);
    if (error) return notStoredWithReason('Error while adding a member : ', error);
    setIsTyped(false);
    done.open();
    later(500, () => {
      done.close();
      later(300, () => moveOn(() => navigation.goBack()));
    });
  });
  const leave = useLeaving(isTyped, { sending: saving });

  return (
    <Screen
      title="Add Member"
      onBack={leave}
      right={isComplete(draft) ? <Button kind="text" label="Save" onPress={() => void saveUserAccessControls()} /> : undefined}
    >
      <OlderMemberForm
        isNew
        draft={draft}
        set={set}
        managers={managers.data}
        rolesArr={rolesArr.toReversed()}
        onRole={({ name, features }) => set({ roleName: name, rolesAssigned: features ?? {} })}
      >
        {draft.roleName !== '' && (
          <>
            <Checkbox
              label="User to be added in all projects"
              checked={isAddedInAllProjects}
              onPress={() => setIsAddedInAllProjects(!isAddedInAllProjects)}
            />
            <FeaturesList
              editAccessControlObj={draft.rolesAssigned}
              handleEditAccess={(feature, flag, on) => set({ rolesAssigned: setLinkedFlag(draft.rolesAssigned, feature, flag, on) })}
            />
          </>
        )}
      </OlderMemberForm>
      <NewUserConfirmationSheet newUserConfirmationSheetRef={done} />
      <Loader2 loading={saving} />
    </Screen>
  );
}
