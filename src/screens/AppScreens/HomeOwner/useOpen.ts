import { type NavigationProp, useNavigation } from '@react-navigation/native';
import type { HomeOwnerRoutes, RootRoutes } from '@/navigation/routes';

/** Returns a function that opens a screen of the home owner's portal. */
export function useOpen() {
  const navigation = useNavigation<NavigationProp<RootRoutes>>();
  return (screen: keyof HomeOwnerRoutes) => navigation.navigate('HomeOwnerStack', { screen });
}
