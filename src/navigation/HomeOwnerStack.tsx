import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { FilesAndMedia } from '@/screens/AppScreens/HomeOwner/FilesAndMedia';
import { HomeOwnerProfile } from '@/screens/AppScreens/HomeOwner/HomeOwnerProfile';
import { HomePage } from '@/screens/AppScreens/HomeOwner/HomePage';
import { HomeOwnerMomHome, Mom } from '@/screens/AppScreens/HomeOwner/Minutes';
import { Notes } from '@/screens/AppScreens/HomeOwner/Notes';
import { SingleChat } from '@/screens/AppScreens/HomeOwner/SingleChat';
import { TimelineHome } from '@/screens/AppScreens/HomeOwner/TimelineHome';
import type { HomeOwnerRoutes } from './routes';

const Stack = createNativeStackNavigator<HomeOwnerRoutes>();

/** The portal of home owners. It shows sample content, and no screen of the app leads to it yet. */
export const HomeOwnerStack = () => (
  <Stack.Navigator initialRouteName="Home" screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Home" component={HomePage} />
    <Stack.Screen name="Notes" component={Notes} />
    <Stack.Screen name="Profile" component={HomeOwnerProfile} />
    <Stack.Screen name="SingleChat" component={SingleChat} />
    <Stack.Screen name="FilesAndMedia" component={FilesAndMedia} />
    <Stack.Screen name="MOM" component={HomeOwnerMomHome} />
    <Stack.Screen name="SingleMOM" component={Mom} />
    <Stack.Screen name="SingleTimeline" component={TimelineHome} />
  </Stack.Navigator>
);
