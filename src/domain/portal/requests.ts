import { get, post } from '@/services/operations';
import { signedInUserId } from '@/services/signedInUser';

const client = () => ({ clientId: signedInUserId() as string });

/** Loads the client's projects. The portal shows the first one. */
export const getClientProjects = () =>
  post('/api/projects/get-projects-list-by-client', { clientIds: [signedInUserId() as string] });

export const getPortalCounts = (projectId: string) => get('/api/timelines2/get-client-TaskCount', { projectId, ...client() });

export const getTimelineProgress = (projectId: string) => get('/api/timelines2/get-client-task-app', { projectId });

export const getClientTasks = (projectId: string) => get('/api/timelines2/get-client-task', { projectId });

export const getClientFiles = (projectId: string) =>
  get('/api/file-manager/get-client-files', { ...client(), projectId, type: 1, filter: 0 });

export const getUpdates = () => get('/api/notifications/client-side-notifications', client());
