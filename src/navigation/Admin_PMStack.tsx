import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { staffChat } from '@/components/chat/staffChat';
import { isClient } from '@/services/signedInUser';
import { FeatureRedirectContext, noRedirect } from './FeatureRedirectContext';
import type { StaffRoutes } from './routes';
import { staffScreens } from './staffScreens';

const Stack = createNativeStackNavigator<StaffRoutes>();
const routes = Object.keys(staffScreens) as (keyof StaffRoutes)[];

/** Its own stack stands in the folders of one project: another project is another screen, and so is a tab that a notice names. */
function filesId({ params }: { params?: object }) {
  const { projectId, tab = '' } = params as StaffRoutes['Files_Home'];
  return `${projectId} ${tab}`;
}

const { Project_Home, TaskSpecificTab, Notification } = staffScreens;
const { Profile, Single_Timeline, Inside_Folder, File_Details, Version_History, Feedback } = staffScreens;

/** What people can open, and open first. */
export const screensFor = {
  staff: [Project_Home, TaskSpecificTab, Notification, ...Object.values(staffScreens)],
  clients: [Profile, Single_Timeline, Inside_Folder, File_Details, Version_History, Feedback],
};

/** The staff app: every staff screen under its route name, and the redirect record around them. */
export function Admin_PMStack() {
  const [redirectInfo, setRedirectInfo] = useState(noRedirect);
  // What was written goes out whichever screen is open. Clients, who see some of the screens, have a connection of their own.
  useEffect(() => (isClient() ? undefined : staffChat.start()), []);
  const resetRedirect = () => setRedirectInfo(noRedirect);
  return (
    <FeatureRedirectContext.Provider value={{ redirectInfo, setRedirectInfo, resetRedirect }}>
      <Stack.Navigator initialRouteName="Admin_PMHome" screenOptions={{ headerShown: false }}>
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={staffScreens[name]} getId={name === 'Files_Home' ? filesId : undefined} />
        ))}
      </Stack.Navigator>
    </FeatureRedirectContext.Provider>
  );
}
