import { z } from 'zod';
import { issuePriorities } from '../../src/domain/files/siteIssues.ts';
import type { FileSiteIssue } from '../../src/domain/files/types.ts';
import { reachProject, recordsOf } from '../access.ts';
import { addNotification } from '../notifications/routes.ts';
import { checkViewers } from '../people/approvers.ts';
import { fullNameOf } from '../people/users.ts';
import { id, link, list, moment, shortText, text } from '../schemas.ts';
import { refuse, route } from '../service.ts';
import type { SiteIssue } from './records.ts';
import { filesTabLink, unarchivedFiles } from './tree.ts';

export const siteIssueRoutes = [
  route('GET', '/api/file/get-issueByStatus', {
    right: 'fileManager.view',
    /** Status 0 asks for the open issues, 1 for the closed ones. */
    query: z.object({ projectId: id, status: z.enum(['0', '1']) }),
    run: (call): FileSiteIssue[] =>
      recordsOf<SiteIssue>(call, 'fileIssues', [reachProject(call, call.query.projectId)]).filter(
        ({ status }) => String(status) === call.query.status,
      ),
  }),

  route('POST', '/api/file/create-issue', {
    right: 'fileManager.view',
    once: true,
    query: z.object({ projectId: id }),
    body: z.object({
      issueName: shortText.min(1),
      issueType: z.enum(issuePriorities),
      description: text.min(1),
      status: z.literal(0),
      location: shortText.min(1),
      dueDate: moment,
      images: list(link, 100).refine((images) => images.length > 0),
      refrenceFile: link,
      assignedTo: z.tuple([id]),
      notifyTo: list(id).refine((people) => people.length > 0),
      projectId: id,
    }),
    run: (call): FileSiteIssue => {
      const { refrenceFile, assignedTo, notifyTo, dueDate, projectId } = call.body;
      const project = reachProject(call, projectId);
      if (!unarchivedFiles(call, [project]).some(({ fileLink }) => fileLink === refrenceFile)) refuse(409, 'The file is gone');
      checkViewers(call, project, 'fileManager', [...assignedTo, ...notifyTo]);
      addNotification(call, {
        projectId,
        receiverId: assignedTo[0],
        extraUserIds: notifyTo,
        ...filesTabLink('Site Issues'),
        notification: `${call.user.fullName} assigned the issue “${call.body.issueName}” to ${fullNameOf(call.database, assignedTo[0])}`,
      });
      return call.database.add<SiteIssue>('fileIssues', call.firm, {
        ...call.body,
        dueDate: new Date(dueDate).toISOString(),
        userId: call.user._id,
      });
    },
  }),
];
