import { type NavigationProp, useNavigation } from '@react-navigation/native';
import type { HomeOwnerRoutes, RootRoutes } from '@/navigation/routes';

/** Opens a screen of the portal. */
export function useOpen() {
  const navigation = useNavigation<NavigationProp<RootRoutes>>();
  return (screen: keyof HomeOwnerRoutes) => navigation.navigate('HomeOwnerStack', { screen });
}
