import '@/platform/hiddenScreens';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useEffect } from 'react';
import { getClientProjects } from '@/domain/portal/requests';
import type { ClientProject } from '@/domain/portal/types';
import { Chat, Tasks } from '@/navigation/clientTabs';
import type { ClientTabRoutes } from '@/navigation/routes';
import { useReturn } from '@/navigation/useArrival';
import { setUserId } from '@/services/analytics';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors } from '@/theme';
import { ClientTabBar } from './ClientTabBar';
import { DrawerNav } from './DrawerNav';
import { MyProject } from './MyProject';
import { Updates } from './Updates';

const Tabs = createBottomTabNavigator<ClientTabRoutes>();

/** The service lists the current one first. Who has none gets an empty id. */
const firstOf = (projects: ClientProject[]) => listOf(projects) && (projects[0]?._id ?? '');

/** The clients' everyday screens, all of their current project. */
export function FooterTabs() {
  const clientId = useSignedInUserId();
  const clientProject = useLoaded(clientId, getClientProjects, firstOf);
  // Their first one may begin after they have signed in.
  useReturn(() => {
    if (!clientProject.data) void clientProject.reload();
  });
  useEffect(() => {
    if (clientId) setUserId(clientId);
  }, [clientId]);
  const projectOf = ({ params }: { params?: { projectId: string } }) =>
    params?.projectId ? { ...clientProject, data: params.projectId } : clientProject;
  return (
    <Tabs.Navigator
      // The arrows of the tabs lead back among them.
      backBehavior="history"
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: colors.white } }}
      tabBar={(props) => <ClientTabBar {...props} />}
    >
      <Tabs.Screen name="Home">{() => <DrawerNav project={clientProject} />}</Tabs.Screen>
      <Tabs.Screen name="Tasks">{({ route }) => <Tasks project={projectOf(route)} />}</Tabs.Screen>
      <Tabs.Screen name="My Project">{() => <MyProject project={clientProject} />}</Tabs.Screen>
      <Tabs.Screen name="Chat">{({ route }) => <Chat project={projectOf(route)} />}</Tabs.Screen>
      <Tabs.Screen name="Updates" component={Updates} />
    </Tabs.Navigator>
  );
}
