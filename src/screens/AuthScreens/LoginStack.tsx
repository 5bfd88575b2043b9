import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { PlainPage } from '@/navigation/PlainPage';
import type { LoginRoutes } from '@/navigation/routes';

const Stack = createNativeStackNavigator<LoginRoutes>();

export function LoginStack() {
  return (
    <Stack.Navigator initialRouteName="Login" screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Login" component={PlainPage} />
    </Stack.Navigator>
  );
}
