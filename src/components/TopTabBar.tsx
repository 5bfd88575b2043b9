import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, Text, View, type ViewInstance } from 'react-native';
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
        const color = isSelected ? look.tabBarActiveTintColor : look.tabBarInactiveTintColor;
        return (
          <Pressable
            key={key}
            ref={isSelected ? selected : undefined}
            role="tab"
            aria-selected={isSelected}
            style={[styles.tab, !look.tabBarScrollEnabled && styles.equal]}
            onPress={() => open(key)}
          >
            <Text numberOfLines={1} style={[look.tabBarLabelStyle, { color }]}>
              {descriptors[key].options.title ?? name}
            </Text>
            {isSelected && <View style={[styles.mark, look.tabBarIndicatorStyle]} />}
          </Pressable>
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

const styles = StyleSheet.create({
  bar: { borderBottomWidth: 1, borderBottomColor: colors.line, backgroundColor: colors.white },
  row: { flexDirection: 'row' },
  tab: { minHeight: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.m + 2 },
  equal: { flex: 1 },
  mark: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 2 },
});
