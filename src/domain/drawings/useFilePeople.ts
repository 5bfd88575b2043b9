import { listInData, useLoaded } from '@/services/loading';
import { getFilePeople } from './requests';
import type { FilePerson } from './types';

/** Whom files of a project can be sent to. */
export const useFilePeople = (projectId: string) => useLoaded(projectId, () => getFilePeople(projectId), listInData<FilePerson>);
