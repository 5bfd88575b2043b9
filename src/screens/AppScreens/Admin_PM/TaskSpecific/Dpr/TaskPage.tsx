import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { useSheet } from '@/components/overlay/Sheet';
import { Picture } from '@/components/Picture';
import { scaledLines } from '@/components/textScale';
import { priorityOf, statusOf } from '@/domain/tasks/labels';
import { changeObservation } from '@/domain/tasks/requests';
import { nameOf, plannedDays, startOf, whyOpen } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import { createLog } from '@/services/logs';
import { capitalised } from '@/services/names';
import { useSignedInUserId } from '@/services/signedInUser';
import { useAppSelector } from '@/store';
import { colors, radius, space, touch, type } from '@/theme';
import { Badges, Fact, moment } from '../components/facts';
import { MainTaskDetailsSheet } from './MainTaskDetailsSheet';
import { ModifyDateSheet } from './ModifyDateSheet';
import { canBeUpdated, isAssignedTo, isPart, issuesOf, plannedEndOf, type ReportedTask, type StoredTask } from './reportedTask';
import { ReportFooter } from './ReportFooter';
import { UpdateTaskSheet } from './UpdateTaskSheet';

type Props = {
  stored: StoredTask;
  data: ReportedTask;
  /** Receives the stored changes, to show them at once. */
  updateFunction: (changes: Partial<TaskRecord>) => void;
  successMessage: () => void;
};

export function TaskPage(props: Props) {
  const { data, stored } = props;
  const waits = data.taskType === 'Observation Task' && stored.task.isApproved === false;
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.heading}>
          <Text style={styles.title}>TASK STATUS</Text>
          <Icon name="flag" size={20} color={priorityOf(data.priority).color} />
          <Text style={type.label}>{priorityOf(data.priority).label}</Text>
        </View>
        {waits ? <Approval {...props} /> : <Progress {...props} />}
        <Details {...props} />
      </ScrollView>
      {data.cameFrom === 'DPR' && <ReportFooter data={data} />}
    </>
  );
}

function Progress({ data, stored, updateFunction, successMessage }: Props) {
  const me = useSignedInUserId();
  const sheet = useSheet();
  return (
    <>
      <View style={styles.row}>
        <Badges {...stored.task} />
        <Button label="UPDATE" disabled={!canBeUpdated(me, data, stored)} onPress={sheet.open} />
      </View>
      {!isAssignedTo(me, data) && <Text style={styles.hint}>NOTE : This task is not assign to you!</Text>}
      <UpdateTaskSheet
        sheetRef={sheet}
        data={data}
        updateFunction={updateFunction}
        successMessage={successMessage}
        taskName={nameOf(data)}
        refusal={whyOpen(stored.task)}
      />
    </>
  );
}

function Approval({ data, stored, updateFunction, successMessage }: Props) {
  const sheet = useSheet();
  const fullName = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data?.fullName);
  const [approve, approving] = useAction(async () => {
    const changes = { isApproved: true, status: 2, progress: '100%' };
    const { error } = await changeObservation(data._id, changes);
    if (error) return notStored('Error while approving an observation : ', error);
    void createLog(data._id, `Observation ${nameOf(data)} Approved by ${fullName}`);
    successMessage();
    updateFunction(changes);
  });
  return (
    <View style={styles.row}>
      <Button label="Approve" busy={approving} style={styles.half} onPress={approve} />
      <Button kind="outlined" label="Modify Date" style={styles.half} onPress={sheet.open} />
      <ModifyDateSheet
        sheetRef={sheet}
        data={data}
        prevEndDate={plannedEndOf(data, stored)}
        updateFunction={updateFunction}
        successMessage={successMessage}
      />
    </View>
  );
}

function Details({ data, stored }: Props) {
  const { task, parent } = stored;
  const me = useSignedInUserId();
  const mainTask = useSheet();
  const issues = issuesOf(data, stored);
  const notes = [data.notes?.[0]?.text, data.subTaskNotes?.[0]?.text].filter((text) => text !== undefined);
  return (
    <>
      <Text style={styles.caption}>TASK DETAILS</Text>
      <Fact caption="TASK NAME" text={capitalised(nameOf(data)) || '-'} lines={2} />
      <Fact caption="PROJECT" text={capitalised(data.projectName ?? '') || '-'} />
      <View style={styles.row}>
        <Fact caption="STATUS" text={statusOf(task.status).label} />
        <Fact caption="TYPE" text={capitalised(data.taskType)} />
      </View>
      {isAssignedTo(me, data) ? (
        <Fact caption="ASSIGN BY" text={capitalised(task.assignedByName ?? '')} />
      ) : (
        <Fact caption="ASSIGN TO" text={capitalised(task.assignedToName ?? '')} />
      )}
      <View style={styles.row}>
        <Fact caption="STARTED ON" text={task.status === 1 ? moment(data.actualDate) : '-'} />
        <Fact caption="ENDED ON" text={task.status === 2 ? moment(data.actualEndDate) : '-'} />
      </View>
      <View style={styles.row}>
        <Fact caption="PLANNED START DATE" text={moment(startOf(data))} />
        <Fact caption="PLANNED END DATE" text={moment(plannedEndOf(data, stored))} />
      </View>
      {notes.map((text, at) => (
        <Fact key={at} caption="NOTE" text={text} lines={0} />
      ))}
      {issues.length > 0 && <Text style={styles.caption}>{`ISSUES RAISED BY YOU | ${issues.length}`}</Text>}
      {issues.map((issue, at) => (
        <Issue key={issue._id} issue={issue} number={at + 1} />
      ))}
      {isPart(data) && (
        <>
          <Pressable accessibilityRole="link" style={styles.link} onPress={mainTask.open}>
            <Text style={styles.linkText}>MAIN TASK DETAILS</Text>
          </Pressable>
          <MainTaskDetailsSheet sheetRef={mainTask} data={parent} />
        </>
      )}
      {data.taskType === 'Observation Task' && <Images images={data.images ?? []} />}
    </>
  );
}

const dueBy = (day?: string) => (day ? `${formatDate(day, 'MMMM DD')}, 11:59 PM` : '-');

const Issue = ({ issue, number }: { issue: TaskRecord; number: number }) => (
  <View style={styles.card}>
    <Text style={type.label}>{`#${number} ${issue.dependencyName ?? ''}`}</Text>
    {issue.notes?.[0] && <Text style={type.body}>{issue.notes[0].text}</Text>}
    <View style={styles.row}>
      <Text style={type.small}>STATUS</Text>
      <Badges {...issue} />
    </View>
    <View style={styles.row}>
      <Fact caption="ASSIGNED TO" text={issue.assignedToName ?? ''} />
      <Fact caption="PLANNED END DATE" text={dueBy(plannedDays(issue).end)} />
    </View>
  </View>
);

function Images({ images }: { images: NonNullable<TaskRecord['images']> }) {
  const [opened, setOpened] = useState<string>();
  return (
    <>
      <Text style={styles.caption}>OBSERVATION ITEMS</Text>
      {images.length === 0 && <Text style={type.body}>No Images</Text>}
      {images.map(({ link, description }, at) => (
        <Pressable key={at} accessibilityRole="button" disabled={!link} style={styles.image} onPress={() => setOpened(link)}>
          <Picture uri={link} style={styles.picture} />
          <Text numberOfLines={scaledLines(1)} style={styles.description}>
            {capitalised(description ?? '') || '-'}
          </Text>
        </Pressable>
      ))}
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </>
  );
}

const styles = StyleSheet.create({
  content: { padding: space.l, gap: space.m },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  title: { ...type.heading, flex: 1 },
  caption: { ...type.heading, paddingTop: space.s },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.m },
  half: { flex: 1 },
  hint: { ...type.body, color: colors.error },
  card: { gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  link: { minHeight: touch, justifyContent: 'center', alignSelf: 'flex-start' },
  linkText: { ...type.label, color: colors.primary, textDecorationLine: 'underline' },
  image: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  picture: { width: 64, height: 64, borderRadius: radius.field },
  description: { ...type.body, flex: 1 },
});
