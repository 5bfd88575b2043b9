import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Screen } from '@/components/Screen';
import { emptyRfi, isBegun, type RfiDraft, toSend } from '@/domain/rfi/draft';
import { notifyRfiRaised } from '@/domain/rfi/notices';
import { createRfis, getProjectPeople } from '@/domain/rfi/requests';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { colors } from '@/theme';
import { RfiRow } from './RfiRow';

/** Sends requests for information (RFIs) to members of a project, one or several at once. */
export function CreateRfi() {
  const { projectId, projectName = '' } = useRoute<RouteProp<StaffRoutes, 'CreateRfi'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const later = useLater();
  const userId = useSignedInUserId() ?? '';
  const [done, setDone] = useState(false);
  const kept = useKeptForm(`rfi ${projectId}`, done);
  const saveId = useKeptSaveId(kept);
  const form = useForm();
  // RFIs go to staff only: leave out clients.
  const members = useLoaded(projectId, () => getProjectPeople(projectId), ({ teamMembersData }) =>
    listOf(teamMembersData)
      ?.filter(({ isClient }) => isClient === false)
      .map(({ _id, fullName }) => ({ id: _id, name: fullName })),
  );
  const [rows, setRows] = useKept(kept, 'rows', [emptyRfi(0)]);
  const [isUploading, onUploading] = useUploading();

  const inputHandler = (key: number, change: (row: RfiDraft) => Partial<RfiDraft>) =>
    setRows((latest) => latest.map((row) => (row.key === key ? { ...row, ...change(row) } : row)));
  const sayIncomplete = () => {
    form.check();
    alertLater(100, 'Please fill all fields', 'error');
  };
  const addRow = () => {
    const last = rows[rows.length - 1];
    if (toSend(last, projectId, userId)) setRows([...rows, emptyRfi(last.key + 1)]);
    else sayIncomplete();
  };

  const [submit, sending] = useAction(async () => {
    const rfis = rows.flatMap((row) => toSend(row, projectId, userId) ?? []);
    if (rfis.length < rows.length) return sayIncomplete();
    const { error } = await createRfis(rfis, saveId);
    if (error) return notStored('Error while creating RFIs : ', error);
    setDone(true);
    for (const rfi of rfis) void notifyRfiRaised(rfi, projectName);
    alertLater(100, 'successfully created', 'success');
    later(700, () => moveOn(() => navigation.goBack()));
  });

  const isTyped = rows.length > 1 || rows.some(isBegun);
  const leave = useLeaving((isTyped || isUploading) && !done, { sending });

  return (
    <Screen title="Create a RFI" color={colors.surface} onBack={leave} right={<Button kind="text" label="Cancel" onPress={leave} />}>
      <FormScroll form={form}>
        {rows.map((row, at) => (
          <RfiRow
            key={row.key}
            row={row}
            number={at + 1}
            members={members}
            onChange={(change) => inputHandler(row.key, change)}
            onUploading={onUploading}
          />
        ))}
        <Button kind="outlined" icon="plus" label="Add RFI" style={styles.add} onPress={addRow} />
      </FormScroll>
      <FormFoot label="Submit" busy={sending} uploading={isUploading} disabled={done} onPress={() => void submit()} />
    </Screen>
  );
}

const styles = StyleSheet.create({ add: { backgroundColor: colors.white } });
