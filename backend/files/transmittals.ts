import { z } from 'zod';
import { numberOf, reasons, transmittalNumber } from '../../src/domain/files/transmittals.ts';
import type { FileTransmittal } from '../../src/domain/files/types.ts';
import { type Caller, reachProject, recordsOf } from '../access.ts';
import type { Stored } from '../database.ts';
import { addNotification } from '../notifications/routes.ts';
import { checkViewers } from '../people/approvers.ts';
import { id, ignored, list, shortText, text } from '../schemas.ts';
import { route } from '../service.ts';
import type { Transmittal } from './records.ts';
import { checkFiles, filesIn, filesTabLink } from './tree.ts';

const transmittalsOf = (caller: Caller, project: Stored) => recordsOf<Transmittal>(caller, 'transmittals', [project]);

export const transmittalRoutes = [
  route('GET', '/api/file/get-file-transmittor', {
    right: 'fileManager.view',
    /** Flag 1 asks for what the caller has sent, 2 for what they have received. */
    query: z.object({ projectId: id, flag: z.enum(['1', '2']) }),
    run: (call): FileTransmittal[] => {
      const me = call.user._id;
      const isMine = ({ userId, transmitTo, notify }: Transmittal) =>
        call.query.flag === '1' ? userId === me : [...transmitTo, ...notify].includes(me);
      const project = reachProject(call, call.query.projectId);
      const shown = filesIn(call, project);
      return transmittalsOf(call, project)
        .filter(isMine)
        .map((transmittal) => ({ ...transmittal, fileIdsDetails: shown(transmittal.attachments) }));
    },
  }),

  // Counts all transmittals of the project, also those between others: the app computes the next number from the sum.
  route('GET', '/api/file/get-transmittal-count', {
    right: 'fileManager.view',
    query: z.object({ projectId: id }),
    run: (call) => {
      const all = transmittalsOf(call, reachProject(call, call.query.projectId));
      const sent = all.filter(({ userId }) => userId === call.user._id).length;
      return { sent, received: all.length - sent };
    },
  }),

  route('POST', '/api/file/save-file-transmittor', {
    right: 'fileManager.view',
    once: true,
    body: z.object({
      name: shortText.min(1),
      projectId: id,
      transmittal: ignored,
      summary: text,
      attachments: list(id).refine((ids) => ids.length > 0),
      issue: z.tuple([z.enum(reasons)]),
      transmitTo: list(id).refine((people) => people.length > 0),
      notify: list(id),
      // The services choose the number: a colleague may have used the one that the app shows.
      transmittalNumber: ignored,
    }),
    run: (call): Transmittal & Stored => {
      const { attachments, transmitTo, notify } = call.body;
      const project = reachProject(call, call.body.projectId);
      checkFiles(call, project, attachments);
      checkViewers(call, project, 'fileManager', [...transmitTo, ...notify]);
      const number = call.database.next(`transmittals of ${project._id}`, () =>
        Math.max(0, ...transmittalsOf(call, project).map((one) => numberOf(one.transmittalNumber))),
      );
      const sent = call.database.add<Transmittal>('transmittals', call.firm, {
        ...call.body,
        transmittalNumber: transmittalNumber(number),
        userId: call.user._id,
      });
      addNotification(call, {
        projectId: project._id,
        receiverId: transmitTo[0],
        extraUserIds: [...transmitTo.slice(1), ...notify],
        ...filesTabLink('Transmittals'),
        notification: `${call.user.fullName} sent out “${sent.name}”, ${sent.transmittalNumber}`,
      });
      return sent;
    },
  }),
];
