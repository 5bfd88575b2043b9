import { z } from 'zod';
import type { FileSiteIssue } from '../../src/domain/files/types.ts';
import { reachProject, recordsOf } from '../access.ts';
import { id } from '../schemas.ts';
import { route } from '../service.ts';
import type { SiteIssue } from './records.ts';

export const siteIssueRoutes = [
  route('GET', '/api/file/get-issueByStatus', {
    right: 'fileManager.view',
    /** 0 are the open ones, 1 the closed. */
    query: z.object({ projectId: id, status: z.enum(['0', '1']) }),
    run: (call): FileSiteIssue[] =>
      recordsOf<SiteIssue>(call, 'fileIssues', [reachProject(call, call.query.projectId)]).filter(
        ({ status }) => String(status) === call.query.status,
      ),
  }),
];
