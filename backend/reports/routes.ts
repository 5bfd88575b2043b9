import { z } from 'zod';
import type { DprProjectTasks, DprReport, SingleReport, TaskOfReport, TaskToReport } from '../../src/domain/reports/types.ts';
import { daysLate, groupInProject, nameOf } from '../../src/domain/tasks/standing.ts';
import type { TaskRecord } from '../../src/domain/tasks/types.ts';
import { undeletedProjects } from '../access.ts';
import { id, list, text } from '../schemas.ts';
import { checkSelf, requireRecord, route } from '../service.ts';
import { taskAnswers } from '../tasks/answers.ts';
import { findTask } from '../tasks/tasks.ts';
import type { DailyReport } from './records.ts';

export const reportRoutes = [
  route('GET', '/api/daily-report/get-daily-report', {
    run: ({ database, firm, user }): DprReport[] =>
      database.list<DailyReport>('dailyReports', firm).filter(({ userId }) => userId === user._id),
  }),

  route('GET', '/api/daily-report/get-dpr-by-id', {
    query: z.object({ dprId: id }),
    run: (call): SingleReport => {
      const report = requireRecord<DailyReport>(call, 'dailyReports', call.query.dprId);
      const names = new Map(undeletedProjects(call).map(({ _id, name }) => [_id, name]));
      return {
        ...report,
        projectId: report.projectId.flatMap((_id) => {
          const name = names.get(_id);
          return name === undefined ? [] : [{ _id, name }];
        }),
      };
    },
  }),

  route('GET', '/api/daily-report/get-my-tasks', {
    run: (call): DprProjectTasks[] => {
      const now = new Date();
      const projects = undeletedProjects(call);
      const { tasks, listed } = taskAnswers(call, projects);
      const own = Map.groupBy(
        tasks.filter(({ assignedTo }) => assignedTo === call.user._id),
        ({ projectId }) => projectId,
      );
      return projects.map(({ _id, name }) => {
        const { delayed, inProgress, upcoming } = groupInProject((own.get(_id) ?? []).map(listed), now);
        const reported = (found: TaskRecord[]) =>
          found.map((task): TaskToReport => ({
            ...task,
            // Some kinds of tasks have their name in another field.
            taskName: nameOf(task),
            delayCount: Math.max(0, daysLate(task, now) || 0),
          }));
        return {
          _id,
          projectName: name,
          delayedTasks: reported(delayed),
          inProgressTasks: reported(inProgress),
          upcomingTasks: reported(upcoming),
        };
      });
    },
  }),

  route('POST', '/api/timelines2/get-all-task-for-dr', {
    body: z.object({ idsArray: list(id) }),
    run: (call): TaskOfReport[] => {
      // A report may have several notes on one task, and some tasks may have been deleted since.
      const tasks = [...new Set(call.body.idsArray)].flatMap((taskId) => findTask(call, taskId) ?? []);
      const projects = new Set(tasks.map(({ projectId }) => projectId));
      const { listed } = taskAnswers(
        call,
        undeletedProjects(call).filter(({ _id }) => projects.has(_id)),
      );
      return tasks.map((task) => ({
        ...listed(task),
        projectId: task.projectId,
        fileLink: task.fileLink.map((file) => ({ ...file, fileLink: file.link })),
      }));
    },
  }),

  route('POST', '/api/daily-report/save-report', {
    once: true,
    body: z.object({
      userId: id,
      // The app's older form sends a single project id.
      projectId: z.union([id.transform((one) => [one]), list(id)]),
      tasks: list(
        z.object({
          task: id,
          note: text,
          taskDependency: id.optional(),
          subTasksId: id.optional(),
          subTaskDependency: id.optional(),
        }),
      ),
      materialRequests: list(id).default([]),
    }),
    run: (call) => {
      const { database, firm, body } = call;
      checkSelf(call, body.userId);
      // Accept deleted projects and tasks: the user must still be able to send the report.
      for (const projectId of body.projectId) requireRecord(call, 'projects', projectId);
      return database.add<DailyReport>('dailyReports', firm, body);
    },
  }),
];
