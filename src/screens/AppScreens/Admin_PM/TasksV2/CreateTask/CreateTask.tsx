import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useUploading } from '@/components/attachments/useUploading';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useForm } from '@/components/fields/form';
import { useSheet } from '@/components/overlay/Sheet';
import { AssigneeButton } from '@/components/tasks/form/AssigneeButton';
import { DayButton } from '@/components/tasks/form/DayButton';
import { FormRow } from '@/components/tasks/form/FormButton';
import { SubtaskCard } from '@/components/tasks/form/SubtaskCard';
import { TaskForm } from '@/components/tasks/form/TaskForm';
import { newTaskCategories } from '@/domain/tasks/categories';
import { addItem, addSubtask, changeSubtask, faultsIn, startTask, toSend, withTaskDays } from '@/domain/tasks/draft';
import { notifyTaskCreated } from '@/domain/tasks/notices';
import { createTask } from '@/domain/tasks/requests';
import { useProjectMembers } from '@/domain/tasks/useMembers';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useShowTasks } from '@/navigation/useShowTasks';
import { convertDateToCreateTaskFormat } from '@/services/dates';
import { useAction } from '@/services/loading';
import { signedInUserId } from '@/services/signedInUser';

/** Creates a task in a project, then shows it in the task tab. */
export function CreateTask() {
  const { projectId, projectName = '' } = useRoute<RouteProp<StaffRoutes, 'Create_Task_V2'>>().params;
  const showTasks = useShowTasks();
  const success = useSheet();
  const form = useForm();
  const members = useProjectMembers(projectId);
  const [createdId, setCreatedId] = useState<string>();
  const kept = useKeptForm(`task of ${projectId}`, createdId !== undefined);
  const saveId = useKeptSaveId(kept);
  const [createTaskObj, setCreateTaskObj] = useKept(kept, 'task', startTask(projectId, signedInUserId() ?? ''));
  const [assignee, setAssignee] = useKept(kept, 'assignee', 'Assign to');
  const [chosen, setChosen] = useKept(kept, 'chosen', { start: false, end: false });
  const [isUploading, onUploading] = useUploading();

  const { taskName, assignedTo, startDate, endDate, notes, fileLink, checkList, subTasks, priority } = createTaskObj;
  const complete = taskName !== '' && assignedTo !== '' && chosen.start && chosen.end;

  const [create, creating] = useAction(async () => {
    const faults = faultsIn(createTaskObj);
    for (const fault of faults) alertLater(300, fault, 'error');
    if (faults.length > 0) return void form.check();
    const task = toSend(createTaskObj);
    const { data, error } = await createTask(task, saveId);
    if (error) return notStored('Error while creating a task : ', error);
    void notifyTaskCreated(task, projectName);
    setCreatedId(data._id);
    success.open();
  });

  const isTyped =
    [taskName, assignedTo, priority, chosen.start, chosen.end, ...notes.map(({ text }) => text)].some(Boolean) ||
    [...fileLink, ...checkList, ...subTasks].length > 0;
  const leave = useLeaving((isTyped || isUploading) && createdId === undefined, { sending: creating });

  return (
    <>
      <TaskForm
        form={form}
        title="Create New Task"
        onBack={leave}
        projectName={projectName}
        createTaskObj={createTaskObj}
        setCreateTaskObj={setCreateTaskObj}
        captions={{ files: 'ATTACHED FILES', note: 'NOTE' }}
        categories={newTaskCategories}
        attached={(link) => ({ link, isAttachedWhileCreating: true })}
        onUploading={onUploading}
        row={
          <FormRow>
            <DayButton
              name="Start Date"
              text={chosen.start ? convertDateToCreateTaskFormat(startDate) : undefined}
              value={startDate}
              missing={!chosen.start}
              fromToday
              onConfirm={(day) => {
                setChosen((before) => ({ ...before, start: true }));
                setCreateTaskObj((draft) => withTaskDays(draft, { startDate: day }));
              }}
            />
            <DayButton
              name="End Date"
              text={chosen.end ? convertDateToCreateTaskFormat(endDate) : undefined}
              value={endDate}
              missing={!chosen.end}
              min={startDate}
              onConfirm={(day) => {
                setChosen((before) => ({ ...before, end: true }));
                setCreateTaskObj((draft) => withTaskDays(draft, { endDate: day }));
              }}
            />
            <AssigneeButton
              label={assignee}
              missing={assignedTo === ''}
              members={members}
              onSelect={({ memberId, memberName }) => {
                setAssignee(memberName);
                setCreateTaskObj((draft) => ({ ...draft, assignedTo: memberId }));
              }}
            />
          </FormRow>
        }
        actions={[
          {
            label: 'Add Checklist',
            icon: 'format-list-checks',
            onPress: () => setCreateTaskObj((draft) => ({ ...draft, checkList: addItem(draft.checkList) })),
          },
          { label: 'Add Subtask', icon: 'checkbox-marked-outline', onPress: () => setCreateTaskObj(addSubtask) },
        ]}
        submit={{
          label: 'Create',
          disabled: !complete || createdId !== undefined,
          uploading: isUploading,
          onPress: () => void create(),
        }}
        sending={creating}
        divided={checkList.length + subTasks.length > 0}
      >
        {subTasks.map((subtask, index) => (
          <SubtaskCard
            key={subtask.key}
            subtask={subtask}
            index={index}
            startingDate={startDate}
            endingDate={endDate}
            members={members}
            onChange={(change) => setCreateTaskObj((draft) => changeSubtask(draft, subtask.key, change))}
            deleteSubtask={() =>
              setCreateTaskObj((draft) => ({ ...draft, subTasks: draft.subTasks.filter(({ key }) => key !== subtask.key) }))
            }
            onUploading={onUploading}
          />
        ))}
      </TaskForm>
      <SuccessSheet sheetRef={success} isFunction next={() => showTasks('Assigned By Me', projectId, createdId)} />
    </>
  );
}
