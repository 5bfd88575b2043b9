import { createNativeStackNavigator } from '@react-navigation/native-stack';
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

/** What a firm's clients see. */
export function ClientStack() {
  return (
    <Stack.Navigator initialRouteName="Client_Home" screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Client_Home" component={ClientHome} />
      <Stack.Screen name="Quotation" component={PlainPage} />
      <Stack.Screen name="Timelines" component={PlainPage} />
      <Stack.Screen name="Mom" component={PlainPage} />
      <Stack.Screen name="MomSpecific" component={PlainPage} />
      <Stack.Screen name="Drawings" component={PlainPage} />
      <Stack.Screen name="SingleQuotation" component={PlainPage} />
      <Stack.Screen name="WoItemCard" component={PlainPage} />
      <Stack.Screen name="SingleChannel" component={PlainPage} />
      <Stack.Screen name="SelectFromFilesScreen" component={PlainPage} />
      <Stack.Screen name="SelectedFilesScreen" component={PlainPage} />
    </Stack.Navigator>
  );
}
