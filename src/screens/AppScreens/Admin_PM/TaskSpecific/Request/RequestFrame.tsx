import { type ComponentProps, type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TopTabs } from '@/components/TopTabs';
import { nameOf } from '@/domain/tasks/standing';
import { space } from '@/theme';
import { CommentsModal } from '../components/CommentsModal';
import { AssignedTo } from '../components/FactGrid';
import { LogList } from '../components/LogList';
import { TaskFoot } from '../components/TaskFoot';
import { GoneTask, NotLatest } from '../components/taskStates';
import type { useTask } from '../useTask';

type Props = {
  state: ReturnType<typeof useTask>;
  header: ReactNode;
  /** Shown beside "Comments". */
  action?: ReactNode;
  /** Says why the task may be gone. */
  goneText?: string;
  logFilesIn?: ComponentProps<typeof LogList>['filesIn'];
  /** The content of the details tab. */
  children: ReactNode;
};

/** Frame for a task that people read and comment on here, but complete on another screen. */
export function RequestFrame({ state, header, action, goneText, logFilesIn, children }: Props) {
  const { task, isGone, failed, logs, commentCount, getData, reloadLogAndComments } = state;
  const [talks, setTalks] = useState(false);
  if (isGone) return <GoneTask name={nameOf(task)} text={goneText} />;
  return (
    <View style={styles.page}>
      {header}
      <TopTabs
        tabs={[
          {
            name: 'DetailsPage',
            label: 'Details',
            draw: () => (
              <ScrollView contentContainerStyle={styles.details}>
                {failed && <NotLatest onRetry={getData} />}
                <AssignedTo assignedToName={task.assignedToName} />
                {children}
              </ScrollView>
            ),
          },
          { name: 'LogsPage', label: 'Logs', draw: () => <LogList logs={logs} filesIn={logFilesIn} /> },
        ]}
      />
      <TaskFoot comments={commentCount} onComments={() => setTalks(true)}>
        {action}
      </TaskFoot>
      <CommentsModal isOpen={talks} setIsOpen={setTalks} task={task} updateFunction={reloadLogAndComments} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  details: { gap: space.l, padding: space.l, paddingBottom: space.xxl },
});
