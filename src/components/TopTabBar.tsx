import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { type Ref, useEffect, useRef } from 'react';
import {
  Pressable,
  ScrollView,
  type ScrollViewInstance,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { colors, space } from '@/theme';

/**
 * The row of tabs, with nothing to wait for: the navigator's own bar draws each label twice, and marks the selected
 * tab only after it has measured them all.
 */
export function TopTabBar({ state, descriptors, navigation, layout, jumpTo }: MaterialTopTabBarProps) {
  const scroll = useRef<ScrollViewInstance>(null);
  const row = useRef<ViewInstance>(null);
  const selected = useRef<ViewInstance>(null);
  const { options: look } = descriptors[state.routes[state.index].key];

  useEffect(() => {
    if (!row.current || !layout.width) return;
    selected.current?.measureLayout(row.current, (x, _y, width) =>
      scroll.current?.scrollTo({ x: x + (width - layout.width) / 2 }),
    );
  }, [state.index, layout.width]);

  const open = (key: string) => {
    const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
    if (!defaultPrevented) jumpTo(key);
  };
  const tabs = (
    <View ref={row} role="tablist" style={styles.row}>
      {state.routes.map(({ key, name }, at) => {
        const isSelected = at === state.index;
        return (
          <Tab
            key={key}
            ref={isSelected ? selected : undefined}
            id={key}
            title={descriptors[key].options.title ?? name}
            color={isSelected ? look.tabBarActiveTintColor : look.tabBarInactiveTintColor}
            labelStyle={look.tabBarLabelStyle}
            mark={isSelected ? look.tabBarIndicatorStyle : undefined}
            equal={!look.tabBarScrollEnabled}
            onOpen={open}
          />
        );
      })}
    </View>
  );
  return (
    <View style={styles.bar}>
      {look.tabBarScrollEnabled ? (
        <ScrollView ref={scroll} horizontal showsHorizontalScrollIndicator={false}>
          {tabs}
        </ScrollView>
      ) : (
        tabs
      )}
    </View>
  );
}

type TabProps = {
  id: string;
  title: string;
  color?: string;
  labelStyle: StyleProp<TextStyle>;
  /** The line under the selected tab. */
  mark?: StyleProp<ViewStyle>;
  /** As wide as the others. */
  equal: boolean;
  onOpen: (id: string) => void;
  ref?: Ref<ViewInstance>;
};

const Tab = ({ id, title, color, labelStyle, mark, equal, onOpen, ref }: TabProps) => (
  <Pressable
    ref={ref}
    role="tab"
    aria-selected={mark !== undefined}
    style={[styles.tab, equal && styles.equal]}
    onPress={() => onOpen(id)}
  >
    <Text numberOfLines={1} style={[labelStyle, { color }]}>
      {title}
    </Text>
    {mark !== undefined && <View style={[styles.mark, mark]} />}
  </Pressable>
);

const styles = StyleSheet.create({
  bar: { borderBottomWidth: 1, borderBottomColor: colors.line, backgroundColor: colors.white },
  row: { flexDirection: 'row' },
  tab: { minHeight: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.m + 2 },
  equal: { flex: 1 },
  mark: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 2 },
});
