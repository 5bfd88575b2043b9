import { createNavigationContainerRef, useNavigation, type NavigationProp } from '@react-navigation/native';
import type { ClientRoutes, ClientTabRoutes, RootRoutes, StaffRoutes } from './routes';

/** Navigates from outside the screens, for example after a push message or the browser's back button, and in tests. */
export const navigationRef = createNavigationContainerRef<RootRoutes>();

/** The navigation object of a screen in the staff stack. It can also open the root routes. */
export type StaffNavigation = NavigationProp<StaffRoutes & RootRoutes>;
export const useStaffNavigation = () => useNavigation<StaffNavigation>();

/** Returns the navigation object of a screen in the clients' stack, or of one of its tabs. */
export const useClientNavigation = () => useNavigation<NavigationProp<ClientRoutes & ClientTabRoutes & RootRoutes>>();

/** Opens a stack in place of all open screens, so that the user can't go back to them. */
export const replaceStack = (name: keyof RootRoutes) => navigationRef.resetRoot({ index: 0, routes: [{ name }] });
