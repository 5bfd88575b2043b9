import { getFeaturesList } from '@/domain/company/requests';
import { getLeadsInOrder } from '@/domain/leads/requests';
import type { LeadRecord } from '@/domain/leads/types';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import { latestFirst, listInData, listOf, useLoaded } from '@/services/loading';
import { signedInUserId } from '@/services/signedInUser';
import { withLoader } from '@/services/withLoader';
import { useAppDispatch } from '@/store';
import { initializeProjectsArr } from '@/store/pmApp/actions';

/** Loads the firm's leads. Users who may not see leads get an empty list. */
async function getOwnLeads() {
  const features = await getFeaturesList();
  if (features.error) return features;
  return listInData(features.data)?.includes('crm') ? getLeadsInOrder() : { ...features, data: [] };
}

/** Loads the projects and leads for the pickers before the user opens a sheet, so that the sheets open on full lists. */
export function useCreateLists() {
  const dispatch = useAppDispatch();
  const loadProjects = async () => {
    const result = await getActiveProjects(signedInUserId() ?? '');
    const projects = listOf(result.data);
    if (projects) dispatch(initializeProjectsArr(projects));
    return result;
  };
  return {
    projects: useLoaded('projects', loadProjects, listOf<ActiveProject>),
    leads: useLoaded('leads', () => withLoader(getOwnLeads), latestFirst<LeadRecord>),
  };
}
