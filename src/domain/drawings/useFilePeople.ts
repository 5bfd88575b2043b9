import { listInData, useLoaded } from '@/services/loading';
import { getFilePeople } from './requests';
import type { FilePerson } from './types';

/** Loads the people to whom a project's files can be sent. */
export const useFilePeople = (projectId: string) => useLoaded(projectId, () => getFilePeople(projectId), listInData<FilePerson>);
