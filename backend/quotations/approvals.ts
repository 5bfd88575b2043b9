import type { Stored } from '../database.ts';
import type { Task } from '../tasks/records.ts';
import type { Quotation } from './records.ts';

const DAYS_TO_ANSWER = 3;

/** The task that asks somebody to decide on a quotation. */
export function approvalTask(quotation: Quotation & Stored, assignedTo: string, assignedBy: string): Task {
  const { _id, projectId, quotationName, BOQName, versionName } = quotation;
  const startDate = new Date();
  const endDate = new Date(startDate);
  endDate.setDate(endDate.getDate() + DAYS_TO_ANSWER);
  const name = quotationName ? `${quotationName} / ${BOQName}` : BOQName;
  return {
    taskType: 'Approval Task',
    newTaskType: 'Task',
    featureName: 'Quotation',
    quotationId: _id,
    projectId,
    name: `Approve ${name}`,
    notes: [{ text: `${name}, ${versionName}` }],
    assignedTo,
    assignedBy,
    startDate: startDate.toISOString(),
    endDate: endDate.toISOString(),
    status: 0,
    progress: '0%',
    priority: 0,
    fileLink: [],
    checkList: [],
  };
}
