import type { TaskLog } from '@/domain/tasks/types';
import { constants } from '@/services/constants';
import { getReq, postReq } from '@/services/requests';
import { saveHeader } from '@/services/saveId';
import { url } from '@/services/url';
import type { NewRfi, RfiReply } from './types';

const { PMT_BASE } = constants;

export type ProjectPeople = { teamMembersData?: { _id: string; fullName: string; isClient?: boolean }[] };

/** Who is in a project, its client too. */
export const getProjectPeople = (projectId: string) =>
  getReq<ProjectPeople>(url(PMT_BASE, '/api/projects/get-project-byId', { projectId }));

export const createRfis = (rfis: NewRfi[], saveId: string) =>
  postReq(url(PMT_BASE, '/api/rfi/create-rfi'), rfis, undefined, saveHeader(saveId));

export const sendReply = (reply: RfiReply) => postReq(url(PMT_BASE, '/api/rfi/edit-rfi', { flag: 1 }), [reply]);

export const markAnswered = (rfiId: string) => postReq(url(PMT_BASE, '/api/rfi/edit-rfi', { rfiId }), { status: 2 });

export const getRfiLogs = (rfiId: string) => getReq<TaskLog[]>(url(PMT_BASE, '/api/timelines2/get-rfi-logs', { rfiId }));
