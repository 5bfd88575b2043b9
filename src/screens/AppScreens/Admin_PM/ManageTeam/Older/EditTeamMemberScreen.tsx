import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { Loader2 } from '@/components/feedback/Loader';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { withStoredPhone } from '@/domain/people/member';
import { editUserAccess, getAllAdmins } from '@/domain/people/team';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { listInData, useAction, useLatest, useLoaded } from '@/services/loading';
import { FeaturesList } from './FeaturesList';
import { loadAccess } from './memberAccess';
import { changesOf, type OlderDraft } from './memberDraft';
import { OlderMemberForm } from './OlderMemberForm';
import { olderTemplate, setLinkedFlag } from './rights';

/** Edits a member and each of their rights. */
export function EditTeamMemberScreen() {
  const { user, rolesArr = [] } = useRoute<RouteProp<StaffRoutes, 'Edit_Team_Member'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const ask = useLatest();
  const managers = useLoaded('admins', getAllAdmins, listInData);
  const [isLoaded, setIsLoaded] = useState(false);
  const [isTyped, setIsTyped] = useState(false);
  const [draft, setDraft] = useState<OlderDraft>({ ...withStoredPhone(user), designationId: '', reportToId: '', rolesAssigned: olderTemplate() });
  const set = (changes: Partial<OlderDraft>) => {
    setDraft((before) => ({ ...before, ...changes }));
    setIsTyped(true);
  };

  const loadRoles = useEffectEvent(() => {
    const current = ask();
    void loadAccess(user._id).then((rolesAssigned) => {
      if (!current()) return;
      setDraft((before) => ({ ...before, rolesAssigned }));
      setIsLoaded(true);
    });
  });
  useEffect(() => loadRoles(), [user._id]);

  const [saveUserAccessControls, saving] = useAction(async () => {
    const { error } = await editUserAccess(changesOf(user, draft));
    if (error) return notStoredWithReason('Error while saving a member : ', error);
    setIsTyped(false);
    moveOn(() => navigation.goBack());
  });
  const leave = useLeaving(isTyped, { sending: saving });

  return (
    <Screen
      title="Edit Member"
      onBack={leave}
      right={<Button kind="text" label="Save" disabled={!isLoaded} onPress={() => void saveUserAccessControls()} />}
    >
      <OlderMemberForm draft={draft} set={set} managers={managers.data} rolesArr={rolesArr} onRole={({ name }) => set({ roleName: name })}>
        {/* Show the switches only once the member's rights are loaded: rights that arrive later would undo the user's
            changes. */}
        {isLoaded ? (
          <FeaturesList
            editAccessControlObj={draft.rolesAssigned}
            handleEditAccess={(feature, flag, on) => set({ rolesAssigned: setLinkedFlag(draft.rolesAssigned, feature, flag, on) })}
          />
        ) : (
          <LoadingSpinner />
        )}
      </OlderMemberForm>
      <Loader2 loading={saving} />
    </Screen>
  );
}
