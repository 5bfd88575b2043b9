import { StyleSheet, Text, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { getProgress, getStatus } from '@/domain/tasks/progress';
import { statusAfterSteps, type TreeItem, updateTaskKey } from '@/domain/tasks/tree';
import { useAppSelector } from '@/store';
import { fonts, radius, space, type } from '@/theme';

const green = { color: '#0B6B00', backgroundColor: '#CAFFD9' };
const grey = { color: '#4F4F4F', backgroundColor: '#CDCDCD' };

/** The look of each status. Without `progress` the chip shows the item's own progress. */
const looks: Record<string, { color: string; chip: typeof green; progress?: string }> = {
  'Not Started': { color: '#6B6B6B', chip: grey, progress: '0%' },
  Started: { color: '#0E7A00', chip: green },
  Completed: { color: '#454545', chip: green, progress: '100%' },
  Rejected: { color: '#8500EE', chip: grey, progress: '0%' },
};

/**
 * Returns an item's status and progress with the pending edits applied. The status menu uses the code in `status`; the user
 * sees `label` and `progress`.
 */
export const useItemStanding = (item: TreeItem, reopened: boolean) =>
  useAppSelector(({ taskManagerReducer: { updateTaskObj: edits } }) => {
    const status = statusAfterSteps(item, edits, reopened);
    const record = { ...item.record, status };
    return {
      status,
      label: getStatus(updateTaskKey(item, 'S'), record, edits),
      progress: getProgress(updateTaskKey(item, 'P'), record, edits),
    };
  }, shallowEqual);

export const StatusView = ({ label = '' }: { label: string | undefined }) => (
  <Text numberOfLines={1} style={[styles.status, { color: looks[label]?.color }]}>
    {label}
  </Text>
);

export function ProgressView({ label = '', progress }: { label: string | undefined; progress: string }) {
  const look = looks[label];
  if (!look) return null;
  return (
    <View style={[styles.chip, { backgroundColor: look.chip.backgroundColor }]}>
      <Text style={[styles.progress, { color: look.chip.color }]}>{look.progress ?? progress}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  status: { ...type.small, flexShrink: 1, fontFamily: fonts.medium },
  chip: { minWidth: 40, alignItems: 'center', paddingHorizontal: space.xs, paddingVertical: 2, borderRadius: radius.pill },
  progress: { ...type.small, fontFamily: fonts.medium },
});
