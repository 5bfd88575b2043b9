import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { scaledLines } from '@/components/textScale';
import { isPdf, nameInLink } from '@/domain/files/pictures';
import { statusOf } from '@/domain/tasks/labels';
import type { FileEntry, Note, TaskRecord } from '@/domain/tasks/types';
import { colors, radius, space, touch, type } from '@/theme';
import { day, Fact } from './facts';

const progressOf = ({ progress = 0 }: Partial<TaskRecord>) => (String(progress).includes('%') ? String(progress) : `${progress}%`);

type FactPair = [caption: string, text: string | undefined];

type Props = {
  name: string | undefined;
  task: TaskRecord;
  first: FactPair[];
  /** Shown instead of `first` while the card is open. */
  all?: FactPair[][];
  /** If missing, the card has no line for notes. If empty, the line shows a dash. */
  notes?: Note[];
  files?: FileEntry[];
  /** Shown below the files. */
  children?: ReactNode;
};

/** A card on a task's screen for a related task or issue. It starts folded. */
export function ItemCard({ name = '', task, first, all = [first], notes, files = [], children }: Props) {
  const [open, setOpen] = useState(false);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={styles.name}>
          <Fact caption="Task Name" text={name || '-'} lines={open ? 0 : 1} />
        </View>
        <IconButton
          icon={open ? 'chevron-up' : 'chevron-down'}
          label={`${open ? 'Less' : 'More'} about ${name}`}
          onPress={() => setOpen(!open)}
        />
      </View>
      <Pair facts={[['Status', statusOf(task.status).label], ['Progress', progressOf(task)]]} />
      {(open ? all : [first]).map((facts) => (
        <Pair key={facts[0][0]} facts={facts} />
      ))}
      {open && (
        <>
          {notes && <Fact caption="Task Note" text={notes[0]?.text || '-'} lines={0} />}
          {/* A firm's own services may have a text in place of an empty list. */}
          {Array.isArray(files) && files.length > 0 && <Files files={files} />}
          {children}
        </>
      )}
    </View>
  );
}

const Pair = ({ facts }: { facts: FactPair[] }) => (
  <View style={styles.pair}>
    {facts.map(([caption, text]) => (
      <Fact key={caption} caption={caption} text={text || '-'} />
    ))}
  </View>
);

function Files({ files }: { files: FileEntry[] }) {
  const [opened, setOpened] = useState<string>();
  return (
    <View>
      <Text style={type.small}>Attachment</Text>
      {files.map(({ link }, at) => (
        <Pressable key={at} accessibilityRole="button" accessibilityLabel={`Open ${nameInLink(link)}`} style={styles.file} onPress={() => setOpened(link)}>
          <Icon name={isPdf(link) ? 'file-pdf-box' : 'image-outline'} size={20} color={colors.primary} />
          <Text numberOfLines={scaledLines(1)} style={styles.link}>
            {nameInLink(link)}
          </Text>
        </Pressable>
      ))}
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

/** Card for an issue on the shown task. */
export const DepItemCard = ({ depData: issue }: { depData: TaskRecord }) => (
  <ItemCard
    name={issue.dependencyName}
    task={issue}
    first={[
      ['Assigned To', issue.assignedToName],
      ['Due Date', day(issue.plannedEndDate || issue.endDate)],
    ]}
    notes={issue.notes ?? []}
    files={issue.fileLink}
  />
);

/** Card for the main task of the shown subtask or issue. */
export const MainTaskCard = ({ mainTaskData: task }: { mainTaskData: TaskRecord }) => (
  <ItemCard
    name={task.taskName}
    task={task}
    first={[
      ['Assigned To', task.assignedToName],
      ['Due Date', day(task.plannedEndDate)],
    ]}
    notes={task.notes ?? []}
    files={task.fileLink}
  />
);

export const SubtaskItemCard = ({ subtaskData: task }: { subtaskData: TaskRecord }) => (
  <ItemCard
    name={task.subTaskName}
    task={task}
    first={[
      ['Assigned By', task.assignedByName],
      ['Due Date', day(task.plannedEndDate)],
    ]}
    all={[
      [
        ['Assigned By', task.assignedByName],
        ['Assigned To', task.assignedToName],
      ],
      [
        ['Started On', task.status > 0 ? day(task.startDate) : undefined],
        ['Ended On', task.status === 2 ? day(task.endDate) : undefined],
      ],
      [
        ['Planned Start Date', day(task.plannedDate)],
        ['Planned End Date', day(task.plannedEndDate)],
      ],
    ]}
    notes={task.subTaskNotes ?? []}
    files={task.subTaskFileLink}
  />
);

type SectionProps = { title: string; children: ReactNode };

export const Section = ({ title, children }: SectionProps) => (
  <View style={styles.section}>
    <Text accessibilityRole="header" style={type.heading}>
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  head: { flexDirection: 'row', alignItems: 'flex-start' },
  name: { flex: 1 },
  pair: { flexDirection: 'row', gap: space.m },
  file: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch },
  link: { ...type.body, flex: 1 },
  section: { gap: space.m },
});
