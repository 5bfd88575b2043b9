import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { LoginRoutes, RootRoutes } from '@/navigation/routes';

export const useLoginNavigation = () => useNavigation<NativeStackNavigationProp<LoginRoutes & RootRoutes>>();

export const useLoginParams = <Name extends keyof LoginRoutes>() =>
  useRoute<RouteProp<LoginRoutes, Name>>().params as LoginRoutes[Name];
