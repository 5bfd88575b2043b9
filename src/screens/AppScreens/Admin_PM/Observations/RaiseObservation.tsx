import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { pickFile } from '@/components/attachments/pickFile';
import { Button } from '@/components/buttons/Button';
import { WaitsFor } from '@/components/buttons/WaitsFor';
import { Chips } from '@/components/Chips';
import { BottomBar } from '@/components/feedback/BottomBar';
import { Loader2 } from '@/components/feedback/Loader';
import { notStored } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { EmptyState } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { dueDate, observationPriorities } from '@/domain/observations/priority';
import { saveObservation } from '@/domain/observations/requests';
import type { ObservationImage } from '@/domain/observations/types';
import { getOwnProjects } from '@/domain/reports/requests';
import type { ReportProject } from '@/domain/reports/types';
import type { TeamMemberOption } from '@/domain/tasks/types';
import { useProjectMembers } from '@/domain/tasks/useMembers';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, space, type } from '@/theme';
import { Choice } from './Choice';
import { ROTable } from './ROTable';

/** Sends an observation on a project, with pictures and remarks, to a colleague. */
export function RaiseObservation() {
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const userId = useSignedInUserId() ?? '';
  const [sent, setSent] = useState(false);
  const kept = useKeptForm('observation', sent);
  const saveId = useKeptSaveId(kept);
  const form = useForm();
  const projects = useLoaded('projects', () => getOwnProjects(userId), listOf<ReportProject>);
  const [project, setProject] = useKept<ReportProject | undefined>(kept, 'project', undefined);
  const members = useProjectMembers(project?._id ?? '');
  const [assignee, setAssignee] = useKept<TeamMemberOption | undefined>(kept, 'assignee', undefined);
  const [priority, setPriority] = useKept<1 | 2 | 3 | ''>(kept, 'priority', '');
  const [images, setImages] = useKept<ObservationImage[]>(kept, 'images', []);
  const [uploads, setUploads] = useState(0);

  const chooseProject = (chosen: ReportProject) => {
    setProject(chosen);
    if (chosen._id !== project?._id) setAssignee(undefined);
  };
  const pickDocument = async () => {
    setUploads((count) => count + 1);
    const link = await pickFile();
    setUploads((count) => count - 1);
    if (link) setImages((latest) => [...latest, { link, description: '' }]);
  };
  const [handleSubmit, sending] = useAction(async () => {
    if (!project || !assignee || !userId || images.length === 0) return;
    const { error } = await saveObservation(
      {
        projectId: project._id,
        userId,
        priority,
        endDate: dueDate(priority, new Date()).toISOString(),
        assignedTo: assignee.memberId,
        assignedBy: userId,
        images,
      },
      saveId,
    );
    if (error) notStored('Error while raising an observation : ', error);
    else {
      setSent(true);
      moveOn(() => navigation.goBack());
    }
  });

  const isChosen = project !== undefined || assignee !== undefined || priority !== '';
  const leave = useLeaving(!sent && (isChosen || images.length > 0 || uploads > 0), { sending });

  return (
    <Screen title="Raise Observation" onBack={leave}>
      <FormScroll form={form}>
        <Choice label="Project Name" value={project?.name} list={projects} field="name" emptyText="No Projects Found" onPick={chooseProject} />
        <Choice
          label="Assign To"
          value={assignee?.memberName}
          list={members}
          field="memberName"
          emptyText={project ? 'No Members' : 'Please Select Project'}
          onPick={setAssignee}
        />
        <View>
          <Text style={type.label}>Priority</Text>
          <Chips
            wraps
            chipsArr={observationPriorities}
            selectedIndex={observationPriorities.findIndex((one) => one.priority === priority)}
            setSelectedIndex={(at) => setPriority(observationPriorities[at].priority)}
          />
        </View>
        {images.length === 0 ? (
          <EmptyState icon="image-outline" title="Upload images to raise an Observation!">
            <Button icon="upload" label="Upload" onPress={() => void pickDocument()} />
          </EmptyState>
        ) : (
          <ROTable
            fileLink={images}
            handleDesc={(index, description) =>
              setImages((latest) => latest.map((image, at) => (at === index ? { ...image, description } : image)))
            }
            removeImage={(index) => setImages((latest) => latest.toSpliced(index, 1))}
          />
        )}
        {uploads > 0 && (
          <Text accessibilityLiveRegion="polite" style={styles.uploading}>
            {uploads === 1 ? 'Uploading a file …' : `Uploading ${uploads} files …`}
          </Text>
        )}
      </FormScroll>
      {images.length > 0 && (
        <BottomBar style={styles.foot}>
          <WaitsFor form={form} uploading={uploads > 0} />
          <View style={styles.buttons}>
            <Button kind="outlined" label="+ Upload more" style={styles.half} onPress={() => void pickDocument()} />
            <Button
              label="Submit"
              disabled={!project || !assignee || uploads > 0 || sent}
              style={styles.half}
              onPress={() => void handleSubmit()}
            />
          </View>
        </BottomBar>
      )}
      <Loader2 loading={sending} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  uploading: { ...type.small, textAlign: 'center' },
  foot: { gap: space.s, padding: space.l, borderTopWidth: 1, borderColor: colors.line },
  buttons: { flexDirection: 'row', gap: space.m },
  half: { flex: 1 },
});
