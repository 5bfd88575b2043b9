import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { PlainPage } from './PlainPage';
import type { HomeOwnerRoutes } from './routes';

const Stack = createNativeStackNavigator<HomeOwnerRoutes>();

export function HomeOwnerStack() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Home" component={PlainPage} />
      <Stack.Screen name="Notes" component={PlainPage} />
      <Stack.Screen name="Profile" component={PlainPage} />
      <Stack.Screen name="SingleChat" component={PlainPage} />
      <Stack.Screen name="FilesAndMedia" component={PlainPage} />
      <Stack.Screen name="MOM" component={PlainPage} />
      <Stack.Screen name="SingleMOM" component={PlainPage} />
      <Stack.Screen name="SingleTimeline" component={PlainPage} />
    </Stack.Navigator>
  );
}
