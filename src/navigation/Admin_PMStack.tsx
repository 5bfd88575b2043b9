import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { after } from '@/services/timing';
import { FeatureRedirectContext, noRedirect } from './FeatureRedirectContext';
import { preloadScreens } from './lazyScreen';
import type { StaffRoutes } from './routes';
import { staffScreens } from './staffScreens';

const Stack = createNativeStackNavigator<StaffRoutes>();
const routes = Object.keys(staffScreens) as (keyof StaffRoutes)[];

/** Its own stack stands in the folders of one project: another project is another screen. */
const ofProject = ({ params }: { params?: object }) => (params as StaffRoutes['Files_Home']).projectId;

// What people open first.
const { Project_Home, TaskSpecificTab, Notification } = staffScreens;

/** The staff app: every staff screen under its route name, and the redirect record around them. */
export function Admin_PMStack() {
  const [redirectInfo, setRedirectInfo] = useState(noRedirect);
  useEffect(() => {
    const inOrder = [Project_Home, TaskSpecificTab, Notification, ...Object.values(staffScreens)];
    return __DEV__ ? undefined : after(1000, () => void preloadScreens(inOrder));
  }, []);
  const resetRedirect = () => setRedirectInfo(noRedirect);
  return (
    <FeatureRedirectContext.Provider value={{ redirectInfo, setRedirectInfo, resetRedirect }}>
      <Stack.Navigator initialRouteName="Admin_PMHome" screenOptions={{ headerShown: false }}>
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={staffScreens[name]} getId={name === 'Files_Home' ? ofProject : undefined} />
        ))}
      </Stack.Navigator>
    </FeatureRedirectContext.Provider>
  );
}
