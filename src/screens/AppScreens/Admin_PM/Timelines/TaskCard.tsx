import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { Icon } from '@/components/Icon';
import type { AddTarget } from '@/components/tasks/tree/addTargets';
import { scaledLines } from '@/components/textScale';
import { itemsOf, type TreeItem } from '@/domain/tasks/tree';
import type { TaskRecord, TeamMemberOption } from '@/domain/tasks/types';
import { useMemberName } from '@/domain/tasks/useMembers';
import { useShown } from '@/domain/timelines/edits';
import { convertDateToDayMonthYear } from '@/services/dates';
import type { Loaded } from '@/services/loading';
import { utilFunctions } from '@/services/utilFunctions';
import { colors, space, touch, type } from '@/theme';
import { columns } from './columns';
import { OpenCard } from './OpenCard';

type Props = {
  task: TaskRecord;
  timelineId: string;
  /** Id of the task or subtask whose card is open. */
  selectedTaskId: string;
  setSelectedTaskId: (id: string) => void;
  members: Loaded<TeamMemberOption[]>;
  onAdd: (target: AddTarget) => void;
  onUploading: (running: boolean) => void;
};

/** Shows a task of a timeline and its subtasks. One of them can be open for editing. */
export const TaskCard = ({ task, timelineId, selectedTaskId, setSelectedTaskId, ...props }: Props) => (
  <View style={styles.block}>
    {itemsOf(task)
      .filter(({ level }) => level === 'MT' || level === 'MTST')
      .map((item) => {
        const id = item.record._id;
        return id === selectedTaskId ? (
          <OpenCard key={id} item={item} timelineId={timelineId} {...props} />
        ) : (
          <ClosedCard key={id} item={item} timelineId={timelineId} onOpen={() => setSelectedTaskId(id)} />
        );
      })}
  </View>
);

type ClosedProps = { item: TreeItem; timelineId: string; onOpen: () => void };

function ClosedCard({ item, timelineId, onOpen }: ClosedProps) {
  const shown = useShown(timelineId, item);
  const name = String(shown.TN);
  const assignee = useMemberName(shown.AT);
  const days = [shown.SD, shown.ED].map(convertDateToDayMonthYear);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={[name, assignee, ...days].join(', ')}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onOpen}
    >
      <View style={styles.name}>
        {item.level === 'MTST' && <Icon name="arrow-right-bottom" size={14} />}
        <Text numberOfLines={scaledLines(1)} style={styles.nameText}>
          {utilFunctions.getShortName(name)}
        </Text>
      </View>
      <FittedText numberOfLines={scaledLines(1)} style={[styles.cell, { width: columns[1] }]}>
        {assignee}
      </FittedText>
      {days.map((day, at) => (
        <Text key={at} numberOfLines={scaledLines(1)} style={[styles.cell, { width: columns[at + 2] }]}>
          {day}
        </Text>
      ))}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  block: { borderBottomWidth: 1, borderColor: colors.line },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: touch },
  pressed: { backgroundColor: colors.selected },
  name: { width: columns[0], flexDirection: 'row', alignItems: 'center', gap: 2 },
  nameText: { ...type.body, flexShrink: 1 },
  cell: { ...type.small, paddingRight: space.xs, color: colors.text },
});
