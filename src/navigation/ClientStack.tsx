import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { Button } from '@/components/buttons/Button';
import { signOutClient } from '@/services/session';
import { PlainPage } from './PlainPage';
import type { ClientRoutes } from './routes';

const Stack = createNativeStackNavigator<ClientRoutes>();

const ClientHome = () => (
  <PlainPage>
    <Button kind="text" label="Sign out" onPress={() => void signOutClient()} />
  </PlainPage>
);

export const clientScreens: { [Route in keyof ClientRoutes]: ComponentType<object> } = {
  Client_Home: ClientHome,
  Quotation: PlainPage,
  Timelines: PlainPage,
  Mom: PlainPage,
  MomSpecific: PlainPage,
  Drawings: PlainPage,
  SingleQuotation: PlainPage,
  WoItemCard: PlainPage,
  SingleChannel: PlainPage,
  SelectFromFilesScreen: PlainPage,
  SelectedFilesScreen: PlainPage,
};
const routes = Object.keys(clientScreens) as (keyof ClientRoutes)[];

/** What a firm's clients see. */
export const ClientStack = () => (
  <Stack.Navigator initialRouteName="Client_Home" screenOptions={{ headerShown: false }}>
    {routes.map((name) => (
      <Stack.Screen key={name} name={name} component={clientScreens[name]} />
    ))}
  </Stack.Navigator>
);
