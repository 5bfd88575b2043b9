import type { Database, Stored } from '../database.ts';
import type { User } from '../people/users.ts';
import type { DailyReport } from '../reports/records.ts';
import type { Task } from '../tasks/records.ts';
import { atMostNow, day } from './days.ts';
import { FIRM } from './people.ts';
import type { Random } from './random.ts';

const DAYS = 14;

const notes = [
  '',
  'Second coat tomorrow.',
  'Waiting for the material, the rest is done.',
  '',
  'Two people more from Monday.',
  'Client was here and is happy with it.',
  '',
  'Stopped at four because of the rain.',
];

/** Adds two weeks of daily reports, in which these people describe their work. */
export function addReports(database: Database, random: Random, people: (User & Stored)[]) {
  const tasks = database.list<Task>('tasks', FIRM);
  const requests = tasks.filter(({ taskType }) => taskType === 'Material Request');
  for (let offset = -DAYS; offset < 0; offset++) {
    const morning = day(offset, 9);
    const evening = day(offset, 19);
    if (new Date(evening).getDay() === 0) continue;
    for (const { _id: userId } of people) {
      const open = tasks.filter(
        ({ assignedTo, startedAt = evening, completedAt = evening }) =>
          assignedTo === userId && startedAt < evening && completedAt > morning,
      );
      // Leave out some reports: hardly anybody writes one every day.
      if (open.length === 0 || random.chance(0.15)) continue;
      const projectId = [...new Set([random.pick(open).projectId, random.pick(open).projectId])];
      const workedOn = open.filter((task) => projectId.includes(task.projectId)).slice(0, 6);
      const moment = atMostNow(day(offset, random.between(17, 18), random.between(0, 59)));
      database.add<DailyReport>('dailyReports', FIRM, {
        _id: random.id(),
        createdAt: moment,
        updatedAt: moment,
        userId,
        projectId,
        tasks: workedOn.map(({ _id }) => ({ task: _id, note: random.pick(notes) })),
        materialRequests: requests
          .filter((request) => request.assignedBy === userId && projectId.includes(request.projectId))
          .filter(({ createdAt }) => createdAt > morning && createdAt < evening)
          .map(({ _id }) => _id),
      });
    }
  }
}
