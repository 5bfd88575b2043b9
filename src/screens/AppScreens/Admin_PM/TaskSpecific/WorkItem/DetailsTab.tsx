import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { AttachmentsComp } from '@/components/attachments/AttachmentsComp';
import { statusOf } from '@/domain/tasks/labels';
import { listOf } from '@/services/loading';
import { space, type } from '@/theme';
import { ChecklistDetailRow } from '../components/AnswerMark';
import { AssignedTo } from '../components/FactGrid';
import { Fact } from '../components/facts';
import { MainTaskCard, Section, SubtaskItemCard } from '../components/ItemCards';
import { TaskInfo } from '../components/TaskInfo';
import { NotLatest } from '../components/taskStates';
import { UnitRow } from './UnitOfWork';
import type { useWorkItem } from './useWorkItem';
import type { WorkItem } from './workItems';

type Props = { item: WorkItem; state: ReturnType<typeof useWorkItem>; onChooseUnit: () => void };

export function TaskDetailsPage({ item, state, onChooseUnit }: Props) {
  const { task, parent, work, isAssignee, failed, getData } = state;
  const { checkList = [], subTasks = [], fileLink = [] } = task;
  // Colleagues add notes to a subtask in its timeline. Of a task's notes, the task editor can only change the first.
  const notes = listOf(task.subTaskNotes) ?? listOf(task.notes)?.slice(0, 1) ?? [];
  const note = notes.flatMap(({ text }) => text || []).join('\n\n');
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {failed && <NotLatest onRetry={getData} />}
      <AssignedTo assignedToName={task.assignedToName} />
      <UnitRow work={work} isFixed={task.isUpdatedFirstTime === true} disabled={!isAssignee} onPress={onChooseUnit} />
      {item.checklist?.isInDetails(checkList) && (
        <Section title="Checklist">
          {checkList.map((entry, at) => (
            <ChecklistDetailRow key={entry._id ?? at} item={entry} />
          ))}
        </Section>
      )}
      <TaskInfo
        task={task}
        isListed={state.isListed}
        kind={item.typeInDetails(task)}
        status={(task.holdTask && task.holdReason) || statusOf(task.status).label}
      >
        {note ? <Fact caption="NOTE" text={note} lines={0} /> : null}
        {fileLink.length > 0 && (
          <View style={styles.files}>
            <Text style={type.small}>ATTACHMENT</Text>
            <AttachmentsComp attachments={fileLink} />
          </View>
        )}
      </TaskInfo>
      {parent && (
        <Section title="Main Task">
          <MainTaskCard mainTaskData={parent} />
        </Section>
      )}
      {!item.mainTask && subTasks.length > 0 && (
        <Section title="Subtasks">
          {subTasks.map((subtask) => (
            <SubtaskItemCard key={subtask._id} subtaskData={subtask} />
          ))}
        </Section>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: space.l, padding: space.l, paddingBottom: space.xxl },
  files: { gap: space.xs },
});
