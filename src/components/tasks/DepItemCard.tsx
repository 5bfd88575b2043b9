import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { isPdf, nameInLink } from '@/domain/files/pictures';
import { statusOf } from '@/domain/tasks/labels';
import { nameOf, percentOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { formatDate } from '@/services/dates';
import { colors, radius, space, type } from '@/theme';
import { TaskFact } from './TaskInfo';

type Props = { depData: TaskRecord; onOpenFile: (link: string) => void };

/** An issue on a task; its note and files unfold. */
export const DepItemCard = ({ depData, onOpenFile }: Props) => (
  <RelatedTaskCard task={depData} due={depData.plannedEndDate || depData.endDate} onOpenFile={onOpenFile}>
    <TaskFact label="Task Note" text={depData.notes?.[0]?.text} />
  </RelatedTaskCard>
);

type CardProps = {
  task: TaskRecord;
  assignee?: string;
  due?: string;
  onOpenFile: (link: string) => void;
  /** What unfolds above its files. */
  children?: ReactNode;
  /** What unfolds below them. */
  foot?: ReactNode;
};

/** Another task that belongs to the opened one. */
export function RelatedTaskCard({ task, assignee = task.assignedToName, due, onOpenFile, children, foot }: CardProps) {
  const [open, setOpen] = useState(false);
  const name = nameOf(task);
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <View style={styles.wide}>
          <TaskFact label="Task Name">
            <Text numberOfLines={open ? undefined : 1} style={type.label}>
              {name}
            </Text>
          </TaskFact>
        </View>
        <IconButton
          icon={open ? 'chevron-up' : 'chevron-down'}
          label={`${open ? 'Less' : 'More'}: ${name}`}
          onPress={() => setOpen(!open)}
        />
      </View>
      <View style={styles.row}>
        <View style={styles.column}>
          <TaskFact label="Status" text={statusOf(task.status).label} />
        </View>
        <View style={styles.column}>
          <TaskFact label="Progress" text={`${percentOf(task)}%`} />
        </View>
      </View>
      <View style={styles.row}>
        <View style={styles.column}>
          <TaskFact label="Assigned To">
            <Text numberOfLines={1} style={type.body}>
              {assignee || '-'}
            </Text>
          </TaskFact>
        </View>
        <View style={styles.column}>
          <TaskFact label="Due Date" text={formatDate(due, 'MMMM DD, YY')} />
        </View>
      </View>
      {open && (
        <>
          {children}
          {task.fileLink?.length > 0 && (
            <TaskFact label="Attachment">
              {task.fileLink.map(({ link }, at) => (
                <FileChip key={at} link={link} onOpen={onOpenFile} />
              ))}
            </TaskFact>
          )}
          {foot}
        </>
      )}
    </View>
  );
}

const FileChip = ({ link, onOpen }: { link: string; onOpen: (link: string) => void }) => (
  <Pressable accessibilityRole="button" style={({ pressed }) => [styles.chip, pressed && styles.pressed]} onPress={() => onOpen(link)}>
    <Icon name={isPdf(link) ? 'file-pdf-box' : 'image-outline'} size={20} color={colors.primary} />
    <Text numberOfLines={1} style={styles.file}>
      {nameInLink(link)}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.card, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  wide: { flex: 1 },
  column: { flex: 1, minWidth: 0 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 40,
    marginTop: space.xs,
    paddingHorizontal: space.m,
    borderRadius: radius.field,
    backgroundColor: colors.surface,
  },
  pressed: { backgroundColor: colors.selected },
  file: { ...type.body, flexShrink: 1 },
});
