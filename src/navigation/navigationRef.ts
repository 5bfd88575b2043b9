import { createNavigationContainerRef, useNavigation, type NavigationProp } from '@react-navigation/native';
import type { ClientRoutes, ClientTabRoutes, RootRoutes, StaffRoutes } from './routes';

/** For what stands outside every screen: push messages, the browser's back button, tests. */
export const navigationRef = createNavigationContainerRef<RootRoutes>();

/** The navigation of a screen of the staff stack; it also knows the root routes. */
export type StaffNavigation = NavigationProp<StaffRoutes & RootRoutes>;
export const useStaffNavigation = () => useNavigation<StaffNavigation>();

/** The same for a screen of the clients' stack, or one of its tabs. */
export const useClientNavigation = () => useNavigation<NavigationProp<ClientRoutes & ClientTabRoutes & RootRoutes>>();

/** Opens a stack in place of everything before it: no way back remains. */
export const replaceStack = (name: keyof RootRoutes) => navigationRef.resetRoot({ index: 0, routes: [{ name }] });
