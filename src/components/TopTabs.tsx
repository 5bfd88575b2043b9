import { type MaterialTopTabNavigationOptions, createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { colors, type } from '@/theme';
import { TopTabBar } from './TopTabBar';

export type TopTab = {
  /** The route's name, and the tab's text unless `label` is given. */
  name: string;
  label?: string;
  draw: () => ReactNode;
};

type Props = {
  tabs: TopTab[];
  initial?: string;
  /** Tabs as wide as their text, in a row that scrolls; otherwise they share the width. */
  scrollable?: boolean;
  /** A tab's screen starts with its first visit. */
  lazy?: boolean;
  /** Tells which tab is shown, on every change. */
  onChange?: (at: number) => void;
  /** Where a screen's tabs look different. */
  look?: MaterialTopTabNavigationOptions;
};

const Tabs = createMaterialTopTabNavigator();

export function TopTabs({ tabs, initial, scrollable = false, lazy = false, onChange, look }: Props) {
  const { width } = useWindowDimensions();
  return (
    <Tabs.Navigator
      backBehavior="none"
      tabBar={(props) => <TopTabBar {...props} />}
      initialLayout={{ width }}
      initialRouteName={initial}
      screenListeners={{ state: ({ data }) => onChange?.(data.state.index) }}
      screenOptions={{
        lazy,
        sceneStyle: { backgroundColor: colors.white },
        tabBarScrollEnabled: scrollable,
        tabBarActiveTintColor: colors.primary,
        tabBarInactiveTintColor: colors.textSoft,
        tabBarIndicatorStyle: { backgroundColor: colors.primary },
        tabBarLabelStyle: { ...type.label, color: undefined, textTransform: 'none' },
        ...look,
      }}
    >
      {tabs.map(({ name, label, draw }) => (
        <Tabs.Screen key={name} name={name} options={{ title: label ?? name }}>
          {draw}
        </Tabs.Screen>
      ))}
    </Tabs.Navigator>
  );
}
