import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { staffChat } from '@/components/chat/staffChat';
import { isClient } from '@/services/signedInUser';
import { FeatureRedirectContext, noRedirect } from './FeatureRedirectContext';
import type { StaffRoutes } from './routes';
import { staffScreens } from './staffScreens';

const Stack = createNativeStackNavigator<StaffRoutes>();
const routes = Object.keys(staffScreens) as (keyof StaffRoutes)[];

/**
 * Returns an id for the files screen: another one for each project, and for each tab that a notification opens. With the
 * same id, the navigator would go back to the open screen, and show the folder that is open there.
 */
function filesId({ params }: { params?: object }) {
  const { projectId, tab = '' } = params as StaffRoutes['Files_Home'];
  return `${projectId} ${tab}`;
}

const { Project_Home, TaskSpecificTab, Notification } = staffScreens;
const { Profile, Single_Timeline, Inside_Folder, File_Details, Version_History, Feedback } = staffScreens;

/** The screens of this stack that each kind of user can open, in the order in which their code is preloaded. */
export const screensToPreload = {
  staff: [Project_Home, TaskSpecificTab, Notification, ...Object.values(staffScreens)],
  clients: [Profile, Single_Timeline, Inside_Folder, File_Details, Version_History, Feedback],
};

/**
 * The staff app. Registers every staff screen. Also provides `redirectInfo`, which tells the task tab what to show when
 * another screen opens it.
 */
export function Admin_PMStack() {
  const [redirectInfo, setRedirectInfo] = useState(noRedirect);
  // Sends chat messages whichever screen is open. Clients, who use some screens of this stack, have their own connection.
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
