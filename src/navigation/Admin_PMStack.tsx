import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { FeatureRedirectContext, noRedirect } from './FeatureRedirectContext';
import type { StaffRoutes } from './routes';
import { staffScreens } from './staffScreens';

const Stack = createNativeStackNavigator<StaffRoutes>();
const routes = Object.keys(staffScreens) as (keyof StaffRoutes)[];

/** The staff app: every staff screen under its route name, and the redirect record around them. */
export function Admin_PMStack() {
  const [redirectInfo, setRedirectInfo] = useState(noRedirect);
  const resetRedirect = () => setRedirectInfo(noRedirect);
  return (
    <FeatureRedirectContext.Provider value={{ redirectInfo, setRedirectInfo, resetRedirect }}>
      <Stack.Navigator initialRouteName="Admin_PMHome" screenOptions={{ headerShown: false }}>
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={staffScreens[name]} />
        ))}
      </Stack.Navigator>
    </FeatureRedirectContext.Provider>
  );
}
