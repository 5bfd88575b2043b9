import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { LoginStack } from '@/screens/AuthScreens/LoginStack';
import { Admin_PMStack } from './Admin_PMStack';
import { PlainPage } from './PlainPage';
import type { RootRoutes } from './routes';

type Props = { designerAccessTokenFound: boolean; clientAccessTokenFound: boolean };

const Stack = createNativeStackNavigator<RootRoutes>();

const screens = {
  Admin_PMStack,
  Client_Stack: PlainPage,
  LoginStack,
  HomeOwnerStack: PlainPage,
};

/** The first route is the first screen; the others stay reachable by name. */
function order({ designerAccessTokenFound, clientAccessTokenFound }: Props): (keyof RootRoutes)[] {
  if (designerAccessTokenFound) return ['Admin_PMStack', 'Client_Stack', 'LoginStack', 'HomeOwnerStack'];
  if (clientAccessTokenFound) return ['Client_Stack', 'Admin_PMStack', 'LoginStack', 'HomeOwnerStack'];
  return ['LoginStack', 'Admin_PMStack', 'Client_Stack', 'HomeOwnerStack'];
}

export function Navs(props: Props) {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      {order(props).map((name) => (
        <Stack.Screen key={name} name={name} component={screens[name]} />
      ))}
    </Stack.Navigator>
  );
}
