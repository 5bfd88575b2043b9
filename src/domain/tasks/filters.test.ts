import { filterRules, filterTasks, noFilters, withTapped } from './filters';
import { kindOf, screenOf } from './kinds';
import type { TaskRecord } from './types';

const now = new Date('2026-07-15T14:00:00+02:00');
const late = '2026-07-14T10:00:00Z';
const ahead = '2026-07-16T10:00:00Z';

test.each([
  [{ taskType: 'Todo' }, 'todo', 'Todo'],
  [{ taskType: 'Todo Task' }, undefined, 'Todo Task'],
  [{ taskType: 'QA/QC' }, 'qaqc', 'QA/QC'],
  [{ taskType: ' SubTask Dependencies' }, 'subtaskIssue', 'Issue'],
  [{ taskType: 'Subtask Dependencies' }, undefined, 'Issue'],
  [{ taskType: 'Observation Task' }, undefined, 'Issue'],
  [{ taskType: 'Observation Task', newTaskType: 'Issue' as const }, 'observation', 'Issue'],
  [{ taskType: 'Something new' }, undefined, 'Something new'],
])('%j opens %s and reads %s', (task, screen, kind) => {
  expect(screenOf(task)).toBe(screen);
  expect(kindOf(task)).toBe(kind);
});

test.each([
  [['All'], 'To-Do', ['To-Do']],
  [['To-Do'], 'RFI', ['To-Do', 'RFI']],
  [['To-Do', 'RFI'], 'To-Do', ['RFI']],
  [['RFI'], 'RFI', ['All']],
  [['High', 'Low'], 'All', ['All']],
])('%j and a tap on %s make %j', (chosen, option, after) => expect(withTapped(chosen, option)).toEqual(after));

type Rule = keyof typeof filterRules;
const rules = Object.keys(filterRules) as Rule[];
const everywhere = rules;
const nowhere: Rule[] = [];

test.each<[Partial<TaskRecord>, Partial<typeof noFilters>, Rule[]]>([
  [{ taskType: 'Todo' }, { taskType: ['To-Do', 'RFI'] }, everywhere],
  [{ taskType: 'To-Do' }, { taskType: ['To-Do'] }, ['ofProject']],
  [{ taskType: 'RFI' }, { taskType: ['RFI'] }, ['ofProject', 'projectCards', 'projectRows']],
  [{ taskType: 'Observation' }, { taskType: ['Issues'] }, ['ofProject']],
  [{ taskType: 'Dependencies' }, { taskType: ['Issues'] }, nowhere],
  [{ taskType: 'Dependencies', newTaskType: 'Issue' }, { taskType: ['Issues'] }, everywhere],
  [{ taskType: 'Something new' }, {}, everywhere],
  [{ endDate: late }, { taskStatus: ['Delay'] }, everywhere],
  [{ endDate: late, status: 2 }, { taskStatus: ['Delay'] }, ['ofProject', 'projectCards']],
  [{ endDate: late, status: 2 }, { taskStatus: ['Delay', 'Completed'] }, everywhere],
  [{ endDate: late, plannedEndDate: ahead }, { taskStatus: ['Delay'] }, ['ofProject', 'projectCards', 'projectRows']],
  [{ endDate: '2026-07-15T01:00:00+02:00' }, { taskStatus: ['Delay'] }, nowhere],
  [{ endDate: undefined }, { taskStatus: ['Delay'] }, nowhere],
  [{ taskType: 'Material Request', status: 0 }, { taskStatus: ['In-Progress'] }, everywhere],
  [{ status: 3 }, { taskStatus: ['Not-Started'] }, everywhere],
  [{ priority: 0 }, { priority: ['High', 'Medium', 'Low'] }, nowhere],
  [{ priority: 3, taskType: 'RFI' }, { taskType: ['To-Do'], priority: ['High'] }, nowhere],
  [{ assignedTo: 'meera' }, { teamMember: ['arjun', 'meera'] }, everywhere],
  [{ assignedTo: undefined }, { teamMember: ['arjun'] }, nowhere],
])('%j passes %j in %j', (fields, chosen, where) => {
  const task = { taskType: 'Todo', status: 0, priority: 0, endDate: ahead, ...fields } as TaskRecord;
  const filters = { ...noFilters, ...chosen };
  expect(rules.filter((rule) => filterTasks([task], filters, filterRules[rule], now).length > 0)).toEqual(where);
});
