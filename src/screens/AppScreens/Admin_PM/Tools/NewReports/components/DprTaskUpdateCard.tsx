import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { useSheet } from '@/components/overlay/Sheet';
import { Picture } from '@/components/Picture';
import type { TaskToReport } from '@/domain/reports/types';
import { hoursInAll } from '@/domain/tasks/hours';
import { formatDate } from '@/services/dates';
import { colors, radius, space, type } from '@/theme';
import { AttachmentsGallery } from './AttachmentsGallery';
import { Answer, Attachments, Fact, Framed, ink, PictureRow, TaskCard } from './parts';
import { SourceSheet } from './SourceSheet';

type Props = { data: TaskToReport; taskUpdateFunction: (task: object) => void };

const day = (date?: string) => formatDate(date, 'DD MMM');
const kindOf = ({ taskType }: TaskToReport) => taskType.toLowerCase();
const hasPoints = (task: TaskToReport) => ['snaglist', 'qa/qc'].includes(kindOf(task));
const percentText = ({ progress = '' }: Partial<TaskToReport>) => `${String(progress).split('%')[0]}%`;

/** A task that the user updates before a daily report. Only the "Update" button has an effect so far. */
export function DprTaskUpdateCard({ data, taskUpdateFunction }: Props) {
  const { taskName, plannedDate, startDate, plannedEndDate, endDate, delayCount = 0 } = data;
  const sources = useSheet();
  return (
    <TaskCard
      title={taskName}
      aside={
        <>
          <Text style={type.small}>{`${day(plannedDate || startDate)} - ${day(plannedEndDate || endDate)}`}</Text>
          {delayCount > 0 && (
            <Text style={styles.late}>
              {`${delayCount}d `}
              <Text style={styles.dot}>•</Text>
              {' Delayed'}
            </Text>
          )}
        </>
      }
    >
      <KindPart task={data} />
      {!hasPoints(data) && <Attachments onAttach={sources.open} onCamera={() => {}} />}
      <Button kind="outlined" label="Update" style={styles.update} onPress={() => taskUpdateFunction({})} />
      <SourceSheet control={sources} height={200} title="Select Attachments from" />
    </TaskCard>
  );
}

const natures = ['', 'Missing Information', 'Additional Information', 'Incoordination Drawings', 'Clarification'];

function KindPart({ task }: { task: TaskToReport }) {
  const { uomType = '', progress = '' } = task;
  switch (kindOf(task)) {
    case 'todo':
    case 'timeline':
    case 'observation task':
      if (uomType.toLowerCase() === 'percentage') return <Stepper value={percentText(task)} />;
      return (
        <>
          <Fact caption="Total Quantity : " value="1,75,000 sqft" />
          <Stepper value={`${task.totalWorkDone ?? ''} ${uomType} (${progress})`} />
        </>
      );
    case 'timesheet':
      return (
        <>
          <Fact caption="Allocated : " value={`${Number(task.allocatedHours) ? task.allocatedHours : 0} Hours`} />
          <Text style={type.body}>How many hours did you work on this task ?</Text>
          <Stepper value={`${hoursInAll(task)} hrs`} />
          <Text style={type.body}>What percentage of your task is complete now?</Text>
          <Stepper value={percentText(task)} />
        </>
      );
    case 'rfi':
      return (
        <>
          <Fact caption="Nature of info : " value={natures[Number(task.natureOfInfo)] ?? ''} />
          <Framed caption="Query">{task.details ?? ''}</Framed>
          <AttachmentsGallery data={task.rfiAttachments} />
          <Framed caption="Response">
            <Answer placeholder="Type here" />
          </Framed>
        </>
      );
    case 'snaglist':
    case 'qa/qc':
      return task.images?.map((image, at) => <SnagItem key={at} x={image} />);
    default:
      return null;
  }
}

const steps = [
  { icon: 'arrow-left-circle-outline', label: 'Step back', color: colors.grey },
  { icon: 'minus-circle-outline', label: 'Less', color: colors.grey },
  { icon: 'plus-circle-outline', label: 'More', color: colors.textSoft },
  { icon: 'arrow-right-circle-outline', label: 'Step forward', color: colors.textSoft },
] as const;

function Stepper({ value }: { value: string }) {
  const [previous, less, more, next] = steps.map((step) => <IconButton key={step.label} {...step} onPress={() => {}} />);
  return (
    <View style={styles.stepper}>
      {previous}
      {less}
      <Text numberOfLines={1} style={styles.value}>
        {value}
      </Text>
      {more}
      {next}
    </View>
  );
}

type SnagImage = NonNullable<TaskToReport['images']>[number];

function SnagItem({ x: { link, description } }: { x: SnagImage }) {
  const [resolving, setResolving] = useState(false);
  return (
    <View style={styles.snag}>
      <PictureRow link={link}>{description}</PictureRow>
      {resolving ? (
        <View style={styles.resolving}>
          <Picture placeholder={link ? <Icon name="plus-circle-outline" color={colors.grey} /> : undefined} style={styles.tile} />
          <View style={styles.response}>
            <Answer placeholder="Type here" multiline />
          </View>
        </View>
      ) : (
        <Button kind="outlined" label="Resolve →" style={styles.resolve} onPress={() => setResolving(true)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  late: { ...type.small, color: colors.late },
  dot: { color: colors.black },
  update: { alignSelf: 'flex-end', minHeight: 44, borderColor: colors.grey },
  stepper: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderColor: colors.line, borderRadius: radius.field },
  value: { ...ink.progress, flex: 1, textAlign: 'center' },
  snag: { gap: space.s },
  resolve: { alignSelf: 'flex-end', minHeight: 44, borderRadius: radius.pill },
  resolving: { flexDirection: 'row', gap: space.s },
  tile: { width: 60, height: 60, borderRadius: radius.field },
  response: { flex: 1 },
});
