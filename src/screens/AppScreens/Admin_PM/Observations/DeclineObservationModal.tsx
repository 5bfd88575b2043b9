import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { WaitsFor } from '@/components/buttons/WaitsFor';
import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { FormContext, useForm } from '@/components/fields/form';
import { Dialog } from '@/components/overlay/Dialog';
import type { Observation } from '@/domain/observations/types';
import { changeObservation } from '@/domain/tasks/requests';
import type { TeamMemberOption } from '@/domain/tasks/types';
import { useProjectMembers } from '@/domain/tasks/useMembers';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useCloseStored, useMoveOn } from '@/navigation/useMoveOn';
import { type Loaded, useAction } from '@/services/loading';
import { signedInUserId } from '@/services/signedInUser';
import { fetchObservationArr } from '@/services/storeLoaders';
import { space, type } from '@/theme';
import { Choice } from './Choice';

type Props = {
  observation: Observation;
  /** Index of the selected chip above the list of observations, which is reloaded afterwards. */
  selectedTab: number;
  taskSelectedTab?: number;
  showDeclineModal: boolean;
  setShowDeclineModal: (show: boolean) => void;
};

/** Lets the assignee pass an observation on to a colleague. */
export function DeclineObservationModal({ showDeclineModal, setShowDeclineModal, ...props }: Props) {
  const members = useProjectMembers(props.observation.projectId);
  const close = () => setShowDeclineModal(false);
  return (
    <Dialog visible={showDeclineModal} onDismiss={close} style={styles.card}>
      <PassOn {...props} members={members} onClose={close} />
    </Dialog>
  );
}

type PassOnProps = Pick<Props, 'observation' | 'selectedTab' | 'taskSelectedTab'> & { members: Loaded<TeamMemberOption[]>; onClose: () => void };

/** Mounted only while the dialog is open, so that each opening starts without a choice. */
function PassOn({ observation, selectedTab, taskSelectedTab, members, onClose }: PassOnProps) {
  const { _id, projectId, assignedTo } = observation;
  const navigation = useStaffNavigation();
  const moveOn = useMoveOn();
  const closeStored = useCloseStored();
  const [chosen, setChosen] = useState<TeamMemberOption>();
  const form = useForm();

  const [send, sending] = useAction(async () => {
    if (!chosen) return;
    const { error } = await changeObservation(_id, { assignedTo: chosen.memberId });
    if (error) return notStoredOrConflict('Error while passing an observation on : ', error);
    await fetchObservationArr(projectId, signedInUserId() ?? '', selectedTab);
    moveOn(() => navigation.navigate('View_Observation', { projectId, selectedTab: taskSelectedTab }, { pop: true }));
    closeStored(onClose);
  });

  return (
    <FormContext value={form}>
      <Text accessibilityRole="header" style={type.heading}>
        Not your work? Assign to a different person:
      </Text>
      <Choice
        label="Assign to"
        value={chosen?.memberName}
        list={members}
        offers={({ memberId }) => memberId !== assignedTo}
        field="memberName"
        emptyText="No Members"
        onPick={setChosen}
      />
      <WaitsFor form={form} />
      <View style={styles.buttons}>
        <Button kind="outlined" label="Cancel" disabled={sending} style={styles.half} onPress={onClose} />
        <Button label="Send" busy={sending} disabled={!chosen} style={styles.half} onPress={() => void send()} />
      </View>
    </FormContext>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.l, padding: space.l },
  buttons: { flexDirection: 'row', gap: space.m },
  half: { flex: 1 },
});
