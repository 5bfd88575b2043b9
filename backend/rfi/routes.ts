import { z } from 'zod';
import type { RfiReply } from '../../src/domain/rfi/types.ts';
import type { TaskLog } from '../../src/domain/tasks/types.ts';
import { checkStaff, reachProject } from '../access.ts';
import { id, list, moment, shortText, text } from '../schemas.ts';
import { checkSelf, refuse, route } from '../service.ts';
import { addTask, changeTask } from '../tasks/changes.ts';
import { files, numberCodes } from '../tasks/fields.ts';
import { addLog, logsOf, logTexts } from '../tasks/logs.ts';
import type { Task } from '../tasks/records.ts';
import { assigneeOf, reachTask } from '../tasks/tasks.ts';
import { nextRfiNumber } from './numbers.ts';

const newRfi = z.object({
  projectId: id,
  userId: id,
  subject: shortText.min(1),
  details: text.min(1),
  assignee: id.min(1),
  dueDate: moment,
  natureOfInfo: numberCodes(1, 2, 3, 4),
  isCostImpact: z.boolean(),
  isTimeImpact: z.boolean(),
  notifyTo: list(id),
  rfiAttachments: files,
});

const reply = z.object({ text, userId: id, replyDate: shortText, attachedFiles: files, rfiId: id });

/** Requests for information (RFIs): tasks that are done once they are answered. */
export const rfiRoutes = [
  route('POST', '/api/rfi/create-rfi', {
    once: true,
    body: list(newRfi, 100),
    run(call) {
      for (const { projectId, userId, subject: name, assignee: assignedTo, dueDate: endDate, ...facts } of call.body) {
        checkSelf(call, userId);
        checkStaff(call, facts.notifyTo);
        const rfi = { ...facts, RFINO: nextRfiNumber(call.database, call.firm), reply: [] };
        const startDate = new Date().toISOString();
        const place = { taskType: 'RFI', projectId: reachProject(call, projectId)._id, rfi, status: 1, startedAt: startDate };
        const task = addTask(call, place, { name, assignedTo, startDate, endDate });
        addLog(call, task, logTexts.asked, { fileLink: facts.rfiAttachments });
      }
    },
  }),

  route('POST', '/api/rfi/edit-rfi', {
    query: z.object({ flag: z.literal('1').optional(), rfiId: id.optional() }),
    body: z.union([z.array(reply).length(1), z.object({ status: z.literal(2) })]),
    run(call) {
      const { flag, rfiId = '' } = call.query;
      const { body } = call;
      const isReply = Array.isArray(body);
      if (isReply !== (flag !== undefined)) refuse(400, 'body: does not fit the query');
      const task = reachTask(call, isReply ? body[0].rfiId : rfiId);
      const { rfi } = task;
      if (!rfi) return refuse(404, 'No such RFI');
      if (assigneeOf(call, task) !== call.user._id) refuse(403, 'Only whom it asks can answer an RFI');
      if (!isReply) {
        if (rfi.reply.length === 0) refuse(409, 'The RFI has no reply yet');
        return void changeTask(call, task, { status: 2 });
      }
      if (task.status === 2 && rfi.reply.length > 0) refuse(409, 'The RFI is answered already');
      const [answer]: RfiReply[] = body;
      checkSelf(call, answer.userId);
      // Until the app marks the RFI as answered, it may send the reply again. Keep only the latest reply.
      call.database.change<Task>('tasks', task._id, { rfi: { ...rfi, reply: [answer] } });
      // A daily report had completed the RFI without an answer. Open it again, so that the app can mark it as answered.
      if (task.status === 2) changeTask(call, task, { status: 1, progress: '0%' });
      if (rfi.reply.length === 0) addLog(call, task, logTexts.answered, { fileLink: answer.attachedFiles });
    },
  }),

  route('GET', '/api/timelines2/get-rfi-logs', {
    query: z.object({ rfiId: id }),
    run: (call): TaskLog[] =>
      logsOf(call, reachTask(call, call.query.rfiId)).map(({ _id, userName, logCreatedBy, createdAt, logText, fileLink }): TaskLog => ({
        _id,
        userName,
        logCreatedBy,
        createdAt,
        logText,
        rfiAttachments: fileLink,
      })),
  }),
];
