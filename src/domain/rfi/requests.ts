import { randomUUID } from 'expo-crypto';
import { get, post } from '@/services/operations';
import type { NewRfi, RfiReply } from './types';

/** Loads the people on a project, including its client. */
export const getProjectPeople = (projectId: string) => get('/api/projects/get-project-byId', { projectId });

export const createRfis = (rfis: NewRfi[], saveId: string) => post('/api/rfi/create-rfi', rfis, {}, saveId);

export const sendReply = (reply: RfiReply) => post('/api/rfi/edit-rfi', [reply], { flag: 1 }, randomUUID());

export const markAnswered = (rfiId: string) => post('/api/rfi/edit-rfi', { status: 2 }, { rfiId });

export const getRfiLogs = (rfiId: string) => get('/api/timelines2/get-rfi-logs', { rfiId });
