import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { TopTabs } from '@/components/TopTabs';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { useFeaturesList } from '@/domain/company/useFeaturesList';
import { tabsFor } from '@/navigation/projectTabs';
import type { StaffRoutes } from '@/navigation/routes';
import { useLoaded } from '@/services/loading';
import { capitalised } from '@/services/names';
import { after } from '@/services/timing';
import { getState, useAppDispatch } from '@/store';
import { setProID } from '@/store/loader/actions';
import { loadDetails, type ProjectDetails } from './details';
import { ProjectInfoSheet } from './ProjectInfoSheet';

// The milliseconds until the screen loads the data that the visible tab doesn't need.
const SECONDARY_LOAD_DELAY = 300;

/** One project: its tools as tabs, and its details in a sheet. */
export function ProjectHome() {
  const { params } = useRoute<RouteProp<StaffRoutes, 'Project_Home'>>();
  const { projectId, projectName, clientInfo, projectStartDate, projectEndDate } = params;
  const compDetails = useCompanyDetails(undefined, SECONDARY_LOAD_DELAY);
  const { featuresList } = useFeaturesList(params.featuresList);
  const info = useSheet();
  const isCurrent = useCurrentProject(projectId);
  const details = useLoaded(
    `${projectId} ${clientInfo}`,
    () => loadDetails(projectId),
    (found: ProjectDetails) => found,
    { atOnce: false },
  );
  const reloadDetails = useEffectEvent(details.reload);
  useEffect(() => after(SECONDARY_LOAD_DELAY, () => void reloadDetails()), [projectId, clientInfo]);
  const name = details.data?.name;

  const tabs = tabsFor(featuresList).map(({ name: tab, Tab }) => ({
    name: tab,
    draw: () => <Tab projectId={projectId} projectName={projectName} name={name} compDetails={compDetails} />,
  }));
  const openInfo = () => {
    // The team may have changed since the details were loaded.
    void details.reload();
    info.open();
  };
  return (
    <Screen
      title={capitalised(name ?? projectName ?? '')}
      oneLine
      right={<Button kind="text" icon="information-outline" label="Details" onPress={openInfo} />}
    >
      {isCurrent && <TopTabs lazy scrollable tabs={tabs} />}
      <ProjectInfoSheet
        control={info}
        projectId={projectId}
        details={details.data ?? {}}
        startDate={details.data?.startDate ?? projectStartDate}
        endDate={details.data?.endDate ?? projectEndDate}
        reload={() => void details.reload()}
      />
    </Screen>
  );
}

/** Puts the project into the store, from which some tabs read it. Returns true once it is there, and the tabs can render. */
function useCurrentProject(projectId: string) {
  const dispatch = useAppDispatch();
  const [current, setCurrent] = useState(() => getState().LoaderReducer.proID);
  useLayoutEffect(() => {
    dispatch(setProID(projectId));
    setCurrent(projectId);
  }, [dispatch, projectId]);
  return current === projectId;
}
