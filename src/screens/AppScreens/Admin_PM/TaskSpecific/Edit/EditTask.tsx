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
import { TaskForm } from '@/components/tasks/form/TaskForm';
import { editorCategories } from '@/domain/tasks/categories';
import { addItem, editedFrom, faultsIn, withDays } from '@/domain/tasks/draft';
import { logText } from '@/domain/tasks/logText';
import { notifyTaskEdited } from '@/domain/tasks/notices';
import { saveTaskForm } from '@/domain/tasks/requests';
import { projectOf } from '@/domain/tasks/standing';
import { useProjectMembers } from '@/domain/tasks/useMembers';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { convertDateToCreateTaskFormat } from '@/services/dates';
import { useAction } from '@/services/loading';
import { createLog } from '@/services/logs';
import { signedInUserId } from '@/services/signedInUser';

/** Edits a task that hasn't started. */
export function EditTask() {
  const { data: task } = useRoute<RouteProp<StaffRoutes, 'editTask'>>().params;
  const navigation = useStaffNavigation();
  const success = useSheet();
  const form = useForm();
  const userId = signedInUserId() ?? '';
  const [saved, setSaved] = useState(false);
  const kept = useKeptForm(`edits of task ${task._id}`, saved);
  // The task as the form opened with it: what colleagues change in the task meanwhile stays.
  const [before] = useKept(kept, 'before', editedFrom(task, userId));
  const [createTaskObj, setCreateTaskObj] = useKept(kept, 'task', before);
  const [isUploading, onUploading] = useUploading();
  const { taskName, assignedTo, assignedToName, startDate, endDate, checkList, projectId } = createTaskObj;
  const members = useProjectMembers(projectId);
  const { name: projectName } = projectOf(task);

  const [submit, sending] = useAction(async () => {
    const [fault] = faultsIn({ checkList, subTasks: [] });
    if (fault) {
      alertLater(300, fault, 'error');
      return void form.check();
    }
    const { error } = await saveTaskForm(task, before, createTaskObj);
    if (error) return notStored('Error while editing a task : ', error);
    if (assignedTo !== before.assignedTo) void createLog(task._id, logText.assigned(taskName, assignedTo));
    void notifyTaskEdited(createTaskObj, projectName);
    setSaved(true);
    success.open();
  });

  const leave = useLeaving((createTaskObj !== before || isUploading) && !saved, { sending });

  return (
    <>
      <TaskForm
        form={form}
        title="Edit Task"
        onBack={leave}
        projectName={projectName}
        createTaskObj={createTaskObj}
        setCreateTaskObj={setCreateTaskObj}
        captions={{ files: 'Attached Files', note: 'Note' }}
        categories={editorCategories}
        attached={(link) => ({ link })}
        onUploading={onUploading}
        row={
          <FormRow>
            <DayButton
              name="Start Date"
              text={convertDateToCreateTaskFormat(startDate)}
              value={startDate}
              fromToday
              onConfirm={(day) => setCreateTaskObj((draft) => withDays(draft, { startDate: day }))}
            />
            <DayButton
              name="End Date"
              text={convertDateToCreateTaskFormat(endDate)}
              value={endDate}
              min={startDate}
              fromToday
              onConfirm={(day) => setCreateTaskObj((draft) => withDays(draft, { endDate: day }))}
            />
            <AssigneeButton
              label={assignedToName}
              missing={assignedTo === ''}
              members={members}
              onSelect={({ memberId, memberName }) =>
                setCreateTaskObj((draft) => ({ ...draft, assignedTo: memberId, assignedToName: memberName }))
              }
            />
          </FormRow>
        }
        actions={[
          {
            label: 'Add Checklist',
            icon: 'format-list-checks',
            onPress: () => setCreateTaskObj((draft) => ({ ...draft, checkList: addItem(draft.checkList) })),
          },
        ]}
        submit={{
          label: 'Submit',
          disabled: taskName === '' || assignedTo === '' || saved,
          uploading: isUploading,
          onPress: () => void submit(),
        }}
        sending={sending}
        divided={checkList.length > 0}
      />
      <SuccessSheet sheetRef={success} duration={1000} delay={0} isFunction next={() => navigation.goBack()} />
    </>
  );
}
