import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { IconButton } from '@/components/buttons/IconButton';
import { notStored, notStoredWithReason, SweetAlert } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { ChoiceSheet } from '@/components/tasks/form/ChoiceSheet';
import { scaledLines } from '@/components/textScale';
import type { FilePerson } from '@/domain/drawings/types';
import { useFilePeople } from '@/domain/drawings/useFilePeople';
import { getTransmittalCount, sendTransmittal } from '@/domain/files/requests';
import { nextNumber, type Reason, reasons } from '@/domain/files/transmittals';
import type { SelectedFileEntry } from '@/domain/files/types';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { formatDate } from '@/services/dates';
import { useAction, useLoaded } from '@/services/loading';
import { readAnswer } from '@/services/requests';
import { card, colors, space, type } from '@/theme';
import { ChosenFiles } from './components/ChosenFiles';
import { FormField } from './components/FormField';
import { PeopleField, usePeople } from './components/PeopleField';

/** The form in which the user sends files to people of the project, under a transmittal number. */
export function CreateTransmittal() {
  const { projectId, fileDetails } = useRoute<RouteProp<StaffRoutes, 'Create_Transmittal'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const [sent, setSent] = useState(false);
  const kept = useKeptForm(`transmittal ${projectId} ${fileDetails?.id ?? ''}`, sent);
  const saveId = useKeptSaveId(kept);
  const form = useForm();
  const reasonSheet = useSheet();
  const everybody = useFilePeople(projectId);
  const transmitTo = usePeople(everybody, useKept<FilePerson[]>(kept, 'transmitTo', []));
  const notify = usePeople(everybody, useKept<FilePerson[]>(kept, 'notify', []));
  const number = useLoaded(projectId, () => getTransmittalCount(projectId), nextNumber);
  const [name, setName] = useKept(kept, 'name', '');
  const [reason, setReason] = useKept<Reason | undefined>(kept, 'reason', undefined);
  const [summary, setSummary] = useKept(kept, 'summary', '');
  const [files, setFiles] = useKept(kept, 'files', fileDetails ? [fileDetails] : []);

  /** Returns the transmittal number that the form shows. Requests it if it could not be loaded before. */
  const getNumber = async () => {
    if (number.data) return number.data;
    const { data, error } = readAnswer(await getTransmittalCount(projectId), nextNumber);
    if (error) notStored('Error while numbering a transmittal : ', error);
    else number.setData(data);
    return data;
  };
  const [create, sending] = useAction(async () => {
    if (!form.check() || !reason) return;
    const transmittalNumber = await getNumber();
    if (!transmittalNumber) return;
    const { data, error } = await sendTransmittal(
      {
        name,
        projectId,
        summary,
        attachments: files.map(({ id }) => id),
        issue: [reason],
        transmitTo: transmitTo.ids,
        notify: notify.ids,
        transmittalNumber,
      },
      saveId,
    );
    if (error) return notStoredWithReason('Error while sending a transmittal : ', error);
    setSent(true);
    // The services give out another number if a colleague has taken this one meanwhile. A firm's own services return no
    // number.
    const sentAs = data?.transmittalNumber ?? transmittalNumber;
    if (sentAs !== transmittalNumber) SweetAlert(`Sent as ${sentAs}`, 'info');
    moveOn(() => navigation.goBack());
  });

  const isTyped = name !== '' || reason !== undefined || summary !== '' || files.length > (fileDetails ? 1 : 0);
  const leave = useLeaving((isTyped || transmitTo.ids.length > 0 || notify.ids.length > 0) && !sent, { sending });
  return (
    <Screen title="Create Transmittal" onBack={leave}>
      <FormScroll form={form}>
        <FormField label="Transmittal Number" value={number.data ?? '000'} editable={false} />
        <FormField label="Transmittal Name" value={name} missing={name === ''} setValue={setName} />
        <FormField
          label="Reason of issue"
          value={reason ?? ''}
          placeholder="Select"
          editable={false}
          missing={!reason}
          onPressIn={reasonSheet.open}
        />
        <PeopleField label="Transmit to" people={transmitTo} missing={transmitTo.ids.length === 0} />
        <PeopleField label="CC/ Notify" people={notify} />
        <FormField
          label="Summary"
          placeholder="Write a summary for the transmittal"
          multiline
          height={89}
          value={summary}
          setValue={setSummary}
        />
        <ChosenFiles
          multiple
          title="Attachments"
          add="Add Files"
          more="+ Add More"
          projectId={projectId}
          files={files}
          setFiles={setFiles}
          drawFile={(file, remove) => <TransmitFileCard key={file.id} data={file} deleteItem={remove} />}
        />
      </FormScroll>
      <FormFoot label="Create" busy={sending} disabled={sent} onPress={() => void create()} />
      <ChoiceSheet control={reasonSheet} title="Reason of issue" choices={reasons} text={(one) => one} onPick={setReason} />
    </Screen>
  );
}

const statusNames: Partial<Record<number, string>> = { 0: 'Pending', 2: 'Approved', 3: 'In Execution', 4: 'Not Approved' };

function TransmitFileCard({ data, deleteItem }: { data: SelectedFileEntry; deleteItem: () => void }) {
  const { fileName, updatedAt, status = -1 } = data;
  return (
    <View style={styles.card}>
      <View style={styles.columns}>
        <Column title="File Name" text={fileName} wide />
        <Column title="Version Date" text={formatDate(updatedAt, 'DD MMMYY')} />
        <Column title="Status" text={statusNames[status] ?? '-'} />
      </View>
      <IconButton icon="close-circle" label={`Remove ${fileName}`} color={colors.late} size={20} onPress={deleteItem} />
    </View>
  );
}

const Column = ({ title, text, wide = false }: { title: string; text: string; wide?: boolean }) => (
  <View style={wide ? styles.wide : styles.column}>
    <Text style={styles.caption}>{title}</Text>
    <Text numberOfLines={scaledLines(2)} style={type.body}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingLeft: space.m,
    paddingVertical: space.s,
    ...card,
  },
  columns: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  // The name gets a line of its own. Cut off, the names of two revisions could look the same.
  wide: { width: '100%', gap: 2 },
  column: { minWidth: 78, gap: 2 },
  caption: { ...type.small, color: colors.textFaint },
});
