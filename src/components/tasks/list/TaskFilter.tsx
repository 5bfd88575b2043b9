import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { type FilterOption, FilterPanes } from '@/components/lists/FilterPanes';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { isFiltered, isFiltering, type TaskFilters, withTapped } from '@/domain/tasks/filters';
import { isCompleted } from '@/domain/tasks/standing';
import type { TaskRecord, TeamMemberOption } from '@/domain/tasks/types';
import { useFirmMembers } from '@/domain/tasks/useMembers';
import { type Loaded, useLookup } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { findUser } from '@/services/userLookup';
import { colors, radius } from '@/theme';

const ALL: FilterOption = { value: 'All', label: 'All' };
const KINDS = ['To-Do', 'Timeline', 'Timesheet', 'Subtask', 'Material Request', 'Approval Request', 'QA/QC', 'Snaglist', 'Issues', 'RFI'];

const groups: { name: string; field: keyof TaskFilters; values: string[] }[] = [
  { name: 'Task Type', field: 'taskType', values: KINDS },
  { name: 'Task Status', field: 'taskStatus', values: ['In-Progress', 'Delay', 'Not-Started', 'Completed'] },
  { name: 'Priority', field: 'priority', values: ['High', 'Medium', 'Low'] },
  { name: 'Team Member', field: 'teamMember', values: [] },
];

type Props = {
  filters: TaskFilters;
  /** The tasks that the list shows without a filter. */
  tasks?: TaskRecord[];
  onApply: (filters: TaskFilters) => void;
  /** Whether the list only holds the tasks of one person. The filter by team member is then hidden. */
  ownTasks: boolean;
  /** A task type that this list never contains, so the filter doesn't offer it. */
  without?: string;
};

/** Returns an option for each of these people who was a colleague. Somebody has to take over their tasks. */
async function findFormer(ids: string): Promise<FilterOption[]> {
  const people = await Promise.all(ids.split(',').map(findUser));
  return people.flatMap((user) => (user && !user.isClient ? { value: user._id, label: `${user.fullName} (left)` } : []));
}

/** The filter button of a task list, with the sheet that it opens. */
export function TaskFilter({ filters, ...props }: Props) {
  const { height } = useWindowDimensions();
  const sheet = useSheet();
  // Kept outside the sheet's content, so that the sheet shows the members at once when it opens again.
  const members = useFirmMembers({ atOnce: false });
  const filtered = isFiltered(filters);
  return (
    <>
      <View>
        <IconButton icon="filter-outline" label={filtered ? 'Filters, in use' : 'Filters'} onPress={sheet.open} style={styles.button} />
        {filtered && <View pointerEvents="none" style={styles.inUse} />}
      </View>
      <Sheet control={sheet} height={Math.max(620, height * 0.8)} title="Filters" style={styles.sheet}>
        <Choice {...props} start={filters} members={members} onClose={() => sheet.close()} />
      </Sheet>
    </>
  );
}

type ChoiceProps = Omit<Props, 'filters'> & { start: TaskFilters; members: Loaded<TeamMemberOption[]>; onClose: () => void };

/** Mounted only while the sheet is open, so that each opening starts with the filters in use. */
function Choice({ start, tasks = [], members, onApply, ownTasks, without, onClose }: ChoiceProps) {
  const [draft, setDraft] = useState(start);
  const [{ field, values }, setGroup] = useState(groups[0]);
  const userId = useSignedInUserId();
  const loadMembers = useEffectEvent(() => {
    if (!ownTasks) void members.reload();
  });
  useEffect(() => loadMembers(), []);

  const people = (members.data ?? []).filter(({ memberId }) => memberId !== userId);
  const staff = new Set(members.data?.map(({ memberId }) => memberId));
  const open = members.data && !ownTasks ? tasks.filter((task) => !isCompleted(task)) : [];
  const others = new Set(open.flatMap(({ assignedTo }) => (assignedTo && !staff.has(assignedTo) ? assignedTo : [])));
  const former = useLookup([...others].join() || undefined, findFormer) ?? [];
  const options: FilterOption[] =
    field === 'teamMember'
      ? [...people.map(({ memberId, memberName }) => ({ value: memberId, label: memberName })), ...former]
      : values.filter((value) => value !== without).map((value) => ({ value, label: value }));
  return (
    <FilterPanes
      groups={groups
        .filter((group) => !ownTasks || group.field !== 'teamMember')
        .map((group) => ({ name: group.name, narrowed: isFiltering(draft[group.field]), isOpen: group.field === field, open: () => setGroup(group) }))}
      options={[ALL, ...options]}
      isChosen={(value) => draft[field].includes(value)}
      onTap={(value) => setDraft((before) => ({ ...before, [field]: withTapped(before[field], value) }))}
      note={
        field === 'teamMember' &&
        members.failed &&
        !members.data && <Button kind="outlined" label="Try again" onPress={() => void members.reload()} />
      }
      onClose={onClose}
      onApply={() => {
        onApply(draft);
        onClose();
      }}
    />
  );
}

const styles = StyleSheet.create({
  button: { borderWidth: 1, borderColor: colors.line },
  inUse: {
    position: 'absolute',
    top: 2,
    right: 2,
    width: 10,
    height: 10,
    borderRadius: radius.pill,
    backgroundColor: colors.error,
  },
  sheet: { borderTopLeftRadius: 28, borderTopRightRadius: 28 },
});
