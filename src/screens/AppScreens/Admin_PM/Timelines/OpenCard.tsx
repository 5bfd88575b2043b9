import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { TaskField } from '@/components/fields/TaskField';
import { Icon } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { type AddTarget, subtaskTarget } from '@/components/tasks/tree/addTargets';
import { AssigneeField } from '@/components/tasks/tree/AssigneeField';
import { NoteAndFiles } from '@/components/tasks/tree/NoteAndFiles';
import { OpenFrame } from '@/components/tasks/tree/OpenFrame';
import { PlannedDays } from '@/components/tasks/tree/PlannedDays';
import { fieldOf, type TreeItem } from '@/domain/tasks/tree';
import type { FileEntry, TeamMemberOption } from '@/domain/tasks/types';
import { useMemberName } from '@/domain/tasks/useMembers';
import { draftEdit, type TimelineField, timelineEditKey, useDrafted, useShown } from '@/domain/timelines/edits';
import { useToday } from '@/services/clock';
import type { Loaded } from '@/services/loading';
import { getState } from '@/store';
import type { TimelineEditValue } from '@/store/timeline/types';
import { space, touch } from '@/theme';

type Props = {
  item: TreeItem;
  timelineId: string;
  members: Loaded<TeamMemberOption[]>;
  onAdd: (target: AddTarget) => void;
  onUploading: (running: boolean) => void;
};

/** Edits a task or subtask of a timeline. The edits stay in the store until they are published. */
export function OpenCard({ item, timelineId, members, onAdd, onUploading }: Props) {
  const isTask = item.level === 'MT';
  const keyOf = (field: TimelineField) => timelineEditKey(timelineId, item, field);
  const draft = (field: TimelineField, value: TimelineEditValue) => draftEdit(keyOf(field), value);

  const { TN: name, AT: assignedTo, SD: start, ED: end } = useShown(timelineId, item);
  const assignee = useMemberName(assignedTo);
  const note = String(useDrafted(keyOf('N')) ?? '');
  const files = useDrafted(keyOf('F')) as FileEntry[] | undefined;

  // The user can't move a start or end that has already come. This goes by the stored days, not by drafts.
  const today = useToday();
  const planned = { start: fieldOf(item, 'start'), end: fieldOf(item, 'end') };
  const moveStart = (day: Date) => {
    const moved = dayjs(day).startOf('day');
    draft('SD', moved.toDate());
    if (moved.isAfter(dayjs(end).startOf('day'))) draft('ED', moved.toDate());
  };

  return (
    <OpenFrame>
      <View style={styles.row}>
        <TaskField
          label={isTask ? 'Edit Task Name' : 'Edit Subtask Name'}
          value={String(name)}
          onChangeText={(text) => draft('TN', text)}
          style={styles.field}
        />
        {isTask && (
          <FloatingList
            rows={[subtaskTarget(item.record._id)]}
            text={({ option }) => option}
            onPick={onAdd}
            edge="right"
            buttonLabel="More options"
            buttonStyle={styles.more}
            button={() => <Icon name="dots-vertical" />}
          />
        )}
      </View>
      <AssigneeField members={members} name={assignee} onPick={({ memberId }) => draft('AT', memberId)} />
      <PlannedDays
        start={start}
        end={end}
        firstEnd={dayjs(start).isAfter(planned.start) ? start : planned.start}
        startFixed={!dayjs(planned.start).isAfter(today)}
        endFixed={!dayjs(planned.end).isAfter(today)}
        onStart={moveStart}
        onEnd={(day) => draft('ED', dayjs(day).startOf('day').toDate())}
      />
      {isTask ? (
        <NoteAndFiles
          note={note}
          onChangeNote={(text) => draft('N', text)}
          files={files ?? []}
          changeFiles={(change) => {
            const latest = getState().timelineReducer.editTimelineObj[keyOf('F')] as FileEntry[] | undefined;
            draft('F', change(latest ?? []));
          }}
          onUploading={onUploading}
        />
      ) : (
        <TaskField label="Add Note" value={note} onChangeText={(text) => draft('N', text)} multiline />
      )}
    </OpenFrame>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  field: { flex: 1 },
  more: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
});
