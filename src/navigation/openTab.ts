import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { CommonActions } from '@react-navigation/native';

/**
 * Opens the tab that the user has pressed in the bar at the bottom. If it is open already, this clears its parameters: a tab
 * that an update has opened for another project shows the current project again.
 */
export function openTab({ state, navigation }: Pick<BottomTabBarProps, 'state' | 'navigation'>, at: number) {
  const { key, name } = state.routes[at];
  const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
  if (!defaultPrevented) navigation.dispatch({ ...CommonActions.navigate(name), target: state.key });
}
