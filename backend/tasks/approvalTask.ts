import type { Task } from './records.ts';

type ApprovalDetails = Pick<
  Task,
  'featureName' | 'quotationId' | 'fileReview' | 'projectId' | 'assignedTo' | 'assignedBy' | 'startDate' | 'endDate'
> & { /** The name of what is to be approved. */ title: string; note: string };

/** Returns a task that asks somebody to approve a record of another feature. */
export const approvalTask = ({ title, note, ...asked }: ApprovalDetails): Task => ({
  taskType: 'Approval Task',
  newTaskType: 'Task',
  name: `Approve ${title}`,
  notes: [{ text: note }],
  status: 0,
  progress: '0%',
  priority: 0,
  fileLink: [],
  checkList: [],
  ...asked,
});
