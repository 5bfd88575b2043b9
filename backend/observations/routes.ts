import { z } from 'zod';
import type { Observation, ObservationImage } from '../../src/domain/observations/types.ts';
import { type Caller, checkAssignee, follows, reachProject, recordsOf } from '../access.ts';
import { newId, type Stored } from '../database.ts';
import { whoCanAct } from '../people/actors.ts';
import type { User } from '../people/users.ts';
import type { Project } from '../projects/records.ts';
import { id, link, list, moment, text } from '../schemas.ts';
import { checkSelf, parseInput, refuse, requireRecord, route } from '../service.ts';
import { taskAnswers } from '../tasks/answers.ts';
import { editTask } from '../tasks/changes.ts';
import { bodies, numberCodes } from '../tasks/fields.ts';
import { reachTask } from '../tasks/tasks.ts';
import type { StoredObservation } from './records.ts';

const newObservation = z.object({
  projectId: id,
  userId: id,
  assignedBy: id,
  assignedTo: id,
  priority: z.union([numberCodes(1, 2, 3), z.literal('')]),
  endDate: moment,
  images: list(z.object({ link, description: text }), 100).refine((images) => images.length > 0),
});

const changes = z.object({ assignedTo: id, action: numberCodes(0, 1) }).partial();

const LONGEST = 60;

/** Names an observation after the first line of its first remark, or by its number if it has none. */
export function nameFor(images: StoredObservation['images'], number: number): string {
  const [remark = ''] = images.map(({ description }) => description.trim()).filter(Boolean);
  const [line] = remark.split('\n');
  if (line.length <= LONGEST) return line || `Observation ${number}`;
  // Cut the line between two words.
  return `${line.slice(0, LONGEST).replace(/\s+\S*$/, '')} …`;
}

/**
 * Replaces an assignee who has left the firm or the project's team by the owner, who can then accept the observation or pass
 * it on: the assignee no longer finds the project. An accepted observation keeps its assignee.
 */
function withAssignee(caller: Caller, observation: StoredObservation & Stored): StoredObservation & Stored {
  const { action, assignedTo, projectId } = observation;
  if (action === 1) return observation;
  const assignee = caller.database.get<User>('users', assignedTo);
  const project = caller.database.get<Project>('projects', projectId);
  const isInTeam = assignee && project && follows(assignee, project);
  return { ...observation, assignedTo: whoCanAct(caller, isInTeam ? [assignedTo] : [])[0] ?? assignedTo };
}

const wanted: Record<1 | 2 | 3, (observation: StoredObservation, userId: string) => boolean> = {
  1: () => true,
  2: ({ assignedTo }, userId) => assignedTo === userId,
  3: ({ assignedBy }, userId) => assignedBy === userId,
};

export const observationRoutes = [
  route('GET', '/api/timelines2/get-observations', {
    // 1 = all observations of the project, 2 = those assigned to the caller, 3 = those that the caller assigned.
    query: z.object({ projectId: id, type: z.coerce.number<number>().pipe(numberCodes(1, 2, 3)) }),
    run: (call): Observation[] =>
      recordsOf<StoredObservation>(call, 'observations', [reachProject(call, call.query.projectId)])
        .map((observation) => withAssignee(call, observation))
        .filter((observation) => wanted[call.query.type](observation, call.user._id))
        .map((observation) => ({ ...observation, startDate: observation.createdAt })),
  }),

  route('POST', '/api/timelines2/save-observation', {
    once: true,
    body: newObservation,
    run(call) {
      const { images, ...observation } = call.body;
      checkSelf(call, observation.userId);
      checkSelf(call, observation.assignedBy);
      checkAssignee(call, observation.assignedTo);
      const project = reachProject(call, observation.projectId);
      const number = call.database.next(`observation ${project._id}`, () => recordsOf(call, 'observations', [project]).length);
      call.database.add<StoredObservation>('observations', call.firm, {
        ...observation,
        observationName: nameFor(images, number),
        images: images.map((image): ObservationImage => ({ ...image, _id: newId() })),
        action: 0,
      });
    },
  }),

  // The app also sends changes of issues to this address.
  route('POST', '/api/timelines2/edit-observation', {
    query: z.object({ id }),
    // `run` parses the body: its schema depends on whether the id belongs to an observation or an issue.
    body: z.custom<z.input<typeof changes> | z.input<typeof bodies.changes>>(),
    run(call) {
      if (!call.database.get('observations', call.query.id)) {
        const task = editTask(call, reachTask(call, call.query.id), parseInput(bodies.changes, call.body));
        return taskAnswers(call, [reachProject(call, task.projectId)]).listed(task);
      }
      const observation = withAssignee(call, requireRecord<StoredObservation>(call, 'observations', call.query.id));
      const { _id, projectId } = observation;
      reachProject(call, projectId);
      const { assignedTo, action } = parseInput(changes, call.body);
      if (assignedTo !== undefined && assignedTo !== observation.assignedTo) checkAssignee(call, assignedTo);
      // The app repeats the request after a lost answer: the observation is reassigned already.
      if (assignedTo === observation.assignedTo && action === undefined) return observation;
      if (observation.assignedTo !== call.user._id) refuse(409, 'It is somebody else’s now');
      if (assignedTo !== undefined && observation.action === 1) refuse(409, 'It is accepted already');
      return call.database.change<StoredObservation>('observations', _id, {
        // If the assignee has left the firm or the team, this is the owner, who acts in their place. Store the owner as the assignee.
        assignedTo: assignedTo ?? observation.assignedTo,
        ...(action !== undefined && { action }),
      });
    },
  }),
];
