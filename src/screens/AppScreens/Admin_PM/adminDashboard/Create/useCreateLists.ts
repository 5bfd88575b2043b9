import { useEffect, useState } from 'react';
import { getLeadsInOrder } from '@/screens/AppScreens/Admin_PM/LeadManagement/requests';
import type { LeadRecord } from '@/screens/AppScreens/Admin_PM/LeadManagement/types';
import { getActiveProjects } from '@/screens/AppScreens/Admin_PM/Projects/requests';
import type { ProjectRecord } from '@/screens/AppScreens/Admin_PM/Projects/types';
import { useLatest } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { useAppDispatch } from '@/store';
import { initializeProjectsArr } from '@/store/pmApp/actions';

/** What the pickers choose from; a list is absent until its first answer. A failed load keeps what was there. */
export function useCreateLists() {
  const dispatch = useAppDispatch();
  const [projects, setProjects] = useState<ProjectRecord[]>();
  const [leads, setLeads] = useState<LeadRecord[]>();
  const askProjects = useLatest();
  const askLeads = useLatest();

  const loadProjects = async () => {
    const current = askProjects();
    const { data, error } = await getActiveProjects(signedInUserId() ?? '');
    if (!current()) return;
    if (error) logFailure('Active projects', error);
    if (Array.isArray(data)) {
      setProjects(data);
      dispatch(initializeProjectsArr(data));
    } else setProjects((before) => before ?? []);
  };

  const loadLeads = async () => {
    const current = askLeads();
    const { data, error } = await getLeadsInOrder();
    if (!current()) return;
    if (error) logFailure('Leads', error);
    setLeads((before) => data?.data.toReversed() ?? before ?? []);
  };

  // Before anybody opens the sheet, so that its pickers open on full lists.
  useEffect(() => {
    void loadProjects();
    void loadLeads();
  }, []);

  return { projects, leads, loadProjects, loadLeads };
}
