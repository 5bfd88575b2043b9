import type { ComponentType } from 'react';
import { features } from '@/domain/features';
import { getProject } from '@/domain/projects/requests';
import { useLookup } from '@/services/loading';
import { hadFeatureAtSignIn } from '@/services/signedInUser';
import { lazyScreen } from './lazyScreen';

type Props = { projectId: string; projectName: string };

const Tasks = lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Projects/Home/Tasks/Tasks').then((m) => m.Tasks));
const FilesHome = lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManager/FilesHome').then((m) => m.FilesHome));
const Quotation = lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/Quotation/Quotation').then((m) => m.Quotation));
const MomTab = lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/MOM/MomHome').then((m) => m.MomTab));

const LeadTasks = (project: Props) => <Tasks {...project} compDetails={{}} />;
const LeadFiles = ({ projectId }: Props) => <FilesHome projId={projectId} cameFrom="projectOverview" />;
const LeadQuotations = ({ projectId }: Props) => <Quotation proId={projectId} />;

const nameOf = async (id: string) => (await getProject(id)).data?.name;

/** Notifications of new minutes name the project, so this tab looks up its name. */
function LeadMOM({ projectId }: Props) {
  return <MomTab projectId={projectId} projectName={useLookup(projectId, nameOf)} compDetails={{}} />;
}

type LeadTab = { name: string; /** The tab shows only if the user may use the feature with this key. */ key?: string; Tab: ComponentType<Props> };

const tabs: LeadTab[] = [
  { name: 'Tasks', Tab: LeadTasks },
  { name: 'Files', key: features.files.key, Tab: LeadFiles },
  { name: 'Quotation', key: features.quotation.key, Tab: LeadQuotations },
  { name: 'MOM', Tab: LeadMOM },
];

/** Returns the tabs that a lead's screen shows for the project that was created from the lead. */
export const leadTabs = () => tabs.filter(({ key }) => key === undefined || hadFeatureAtSignIn(key));
