import '@/platform/hiddenScreens';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useEffect } from 'react';
import { clientProjects, currentFirst } from '@/components/portal/clientProjects';
import { getClientProjects } from '@/domain/portal/requests';
import { Chat, Tasks } from '@/navigation/clientTabs';
import type { ClientTabRoutes } from '@/navigation/routes';
import { useAppReturn } from '@/navigation/useArrival';
import { setUserId } from '@/services/analytics';
import { useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors } from '@/theme';
import { ClientTabBar } from './ClientTabBar';
import { DrawerNav } from './DrawerNav';
import { MyProject } from './MyProject';
import { Updates } from './Updates';

const Tabs = createBottomTabNavigator<ClientTabRoutes>();

/** The tabs of the client portal. */
export function FooterTabs() {
  const clientId = useSignedInUserId();
  const projects = useLoaded(clientId, getClientProjects, currentFirst);
  const { data } = projects;
  useEffect(() => {
    clientProjects.set(data ?? []);
    return () => clientProjects.set([]);
  }, [data]);
  // The firm may have added the client to a project meanwhile, or removed them.
  useAppReturn(() => void projects.reload());
  const clientProject = { ...projects, data: data && (data[0]?._id ?? '') };
  useEffect(() => {
    if (clientId) setUserId(clientId);
  }, [clientId]);
  const projectOf = ({ params }: { params?: { projectId: string } }) =>
    params?.projectId ? { ...clientProject, data: params.projectId } : clientProject;
  return (
    <Tabs.Navigator
      // The back arrows within the tabs lead to the tab that the client saw before.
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
