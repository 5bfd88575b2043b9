import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon } from '@/components/Icon';
import { nameOf, projectIdOf } from '@/domain/tasks/standing';
import type { TaskRecord, TaskScreenProps } from '@/domain/tasks/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLeaving } from '@/navigation/useLeaving';
import { colors, radius, space, type } from '@/theme';
import { TaskHeader } from '../components/TaskHeader';
import { TaskInfo } from '../components/TaskInfo';
import { useTask } from '../useTask';
import { RequestFrame } from './RequestFrame';

/** The screen on which the assignee gives the approval, by feature. */
const approvalScreens = {
  Quotation: { screen: 'Quotation_Home' },
  'File Manager': { screen: 'Files_Home', tab: 'Approval Status' },
} as const;

export function ApprovalRequestScreen(props: TaskScreenProps) {
  // Reload at each visit: the user comes back from the screen on which they have just decided.
  const state = useTask(props, { reloadsOnFocus: true });
  const { task, isAssignee, isLoading } = state;
  const navigation = useStaffNavigation();
  const leave = useLeaving();
  const open = ({ featureName, projectName }: TaskRecord) => {
    const place = featureName && approvalScreens[featureName];
    if (!place) return;
    const { screen, ...params } = place;
    navigation.navigate(screen, { ...params, projectName, projectId: projectIdOf(task) });
  };
  return (
    <RequestFrame
      state={state}
      goneText="It was declined or withdrawn."
      header={<TaskHeader statusException onBack={leave} taskName={nameOf(task)} task={task} />}
      action={
        <Button
          label="View Details"
          busy={isLoading}
          disabled={!isAssignee}
          style={styles.button}
          onPress={() => open(task)}
        />
      }
    >
      <View style={styles.wish}>
        <Text style={type.label}>{`${task.featureName ?? ''} for approval`}</Text>
        <View style={styles.note}>
          <Icon name="file-document-outline" size={20} color={colors.primary} />
          <Text style={styles.text}>{task.notes?.[0]?.text}</Text>
        </View>
      </View>
      <TaskInfo task={task} isListed={state.isListed} kind="Approval Request" status={task.status === 2 ? 'Approved' : 'Pending'} />
    </RequestFrame>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1 },
  wish: { gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  note: { flexDirection: 'row', gap: space.s },
  text: { ...type.body, flex: 1, minWidth: 0 },
});
