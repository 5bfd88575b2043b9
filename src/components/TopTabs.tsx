import {
  type DefaultNavigatorOptions,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  createNavigatorFactory,
  useNavigationBuilder,
} from '@react-navigation/native';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { closeKeyboard, useKeyboardOpen } from '@/platform/keyboard';
import { colors } from '@/theme';
import { Pages } from './Pages';
import { type TabLook, TopTabBar } from './TopTabBar';

type TopTab = {
  /** The route's name, and the tab's text unless `label` is given. */
  name: string;
  label?: string;
  /** Draws a red dot beside the title: something in this tab needs attention. */
  dot?: boolean;
  draw: () => ReactNode;
};

type Props = {
  tabs: TopTab[];
  initial?: string;
  /** Makes each tab as wide as its text and lets the bar scroll. By default the tabs share the bar's width. */
  scrollable?: boolean;
  /** Renders a tab's screen only from its first visit on. */
  lazy?: boolean;
  /** Hides the tab bar while the keyboard is open. */
  hidesForKeyboard?: boolean;
  /** Called with the tab's index each time that another tab is shown. */
  onChange?: (at: number) => void;
  /** Replaces the default colours and text style of the tab bar. */
  look?: Partial<TabLook>;
};

/** Screens side by side under a tab bar. Each is a route of its own, with its own focus. */
export function TopTabs({ tabs, initial, scrollable = false, lazy = false, hidesForKeyboard = false, onChange, look }: Props) {
  // `initial` may come from a notification and name a tab that doesn't exist here.
  const first = Math.max(0, tabs.findIndex(({ name }) => name === initial));
  const shown = useRef(first);
  // The navigator's state also changes when a tab is added, so only call `onChange` if the index has changed.
  const tell = ({ data }: { data: { state: State } }) => {
    const { index } = data.state;
    if (index === shown.current) return;
    shown.current = index;
    onChange?.(index);
  };
  return (
    <Tabs.Navigator
      backBehavior="none"
      initialRouteName={tabs[first].name}
      screenListeners={{ state: tell }}
      bar={{ scrollable, look }}
      hidesForKeyboard={hidesForKeyboard}
      lazy={lazy}
    >
      {tabs.map(({ name, label, dot, draw }) => (
        <Tabs.Screen key={name} name={name} options={{ title: label ?? name, dot }}>
          {draw}
        </Tabs.Screen>
      ))}
    </Tabs.Navigator>
  );
}

type State = TabNavigationState<ParamListBase>;
type Options = { title?: string; dot?: boolean };
type NavigatorProps = DefaultNavigatorOptions<ParamListBase, string | undefined, State, Options, Record<never, never>, unknown> &
  TabRouterOptions & { lazy: boolean; hidesForKeyboard: boolean; bar: { scrollable: boolean; look?: Partial<TabLook> } };

function Navigator({ lazy, bar, hidesForKeyboard, ...given }: NavigatorProps) {
  const isHidden = useKeyboardOpen() && hidesForKeyboard;
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    State,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    Options,
    Record<never, never>
  >(TabRouter, given);
  const shown = state.routes[state.index].key;
  const [visited, setVisited] = useState([shown]);
  if (!visited.includes(shown)) setVisited([...visited, shown]);

  const open = (at: number) => {
    const { name, params } = state.routes[at];
    if (at === state.index) return;
    // iPhones leave the keyboard open over the next tab, and its text would go into the hidden one.
    closeKeyboard();
    navigation.navigate(name, params);
  };
  return render(
    <View style={styles.page}>
      {!isHidden && (
        <TopTabBar
          {...bar}
          tabs={state.routes.map(({ key, name }) => ({ title: name, ...descriptors[key].options }))}
          at={state.index}
          onOpen={open}
        />
      )}
      <Pages
        at={state.index}
        onChange={open}
        pages={state.routes.map(({ key }) => ({
          key,
          content: !lazy || visited.includes(key) ? descriptors[key].render() : null,
        }))}
      />
    </View>,
  );
}

const Tabs = createNavigatorFactory(Navigator)();

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
