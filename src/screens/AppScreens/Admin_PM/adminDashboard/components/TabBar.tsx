import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { BottomBar } from '@/components/feedback/BottomBar';
import { Icon } from '@/components/Icon';
import { type TabName, TabPicture } from '@/components/TabPicture';
import { openTab } from '@/navigation/openTab';
import { useKeyboardOpen } from '@/platform/keyboard';
import { after } from '@/services/timing';
import { colors, fonts, radius, space } from '@/theme';
import { Badge } from './Badge';

export const TAB_BAR_HEIGHT = 64;

const pictures: Record<string, TabName> = { Home: 'home', Tools: 'tools', Chat: 'chat', Task: 'task' };

type Props = BottomTabBarProps & { unreadChats: number; onCreate: () => void };

export function TabBar({ state, navigation, unreadChats, onCreate }: Props) {
  const keyboardOpen = useKeyboardOpen();
  // The task tab takes longest to render, so render it before the user opens it.
  useEffect(() => after(2000, () => navigation.preload('Task')), [navigation]);
  if (keyboardOpen) return null;

  return (
    <BottomBar style={styles.bar}>
      <View role="tablist" style={styles.tabs}>
        {state.routes.map(({ key, name }, at) =>
          name === 'Create' ? (
            <View key={key} style={styles.tab} />
          ) : (
            <Tab
              key={key}
              name={name}
              selected={at === state.index}
              badge={name === 'Chat' ? unreadChats : 0}
              onPress={() => openTab({ state, navigation }, at)}
            />
          ),
        )}
      </View>
      {/* "Create" opens a sheet, so it is no tab. Its button lies over a gap between the tabs. */}
      <Pressable accessibilityRole="button" accessibilityLabel="Create" style={[styles.tab, styles.middle]} onPress={onCreate}>
        {({ pressed }) => <CreateSign pressed={pressed} />}
      </Pressable>
    </BottomBar>
  );
}

export const CreateSign = ({ pressed = false }: { pressed?: boolean }) => (
  <View style={[styles.create, pressed && styles.createPressed]}>
    <Icon name="plus" size={28} color={colors.white} />
  </View>
);

type TabProps = { name: string; selected: boolean; badge: number; onPress: () => void };

function Tab({ name, selected, badge, onPress }: TabProps) {
  return (
    <Pressable
      role="tab"
      aria-selected={selected}
      accessibilityLabel={badge > 0 ? `${name}, ${badge} unread` : name}
      style={styles.tab}
      onPress={onPress}
    >
      {({ pressed }) => (
        <>
          <View style={[styles.sign, pressed && styles.pressed]}>
            <TabPicture name={pictures[name]} on={selected} ink={ink(selected)} />
            <Badge count={badge} />
          </View>
          <TabLabel name={name} selected={selected} />
        </>
      )}
    </Pressable>
  );
}

const ink = (selected: boolean) => (selected ? colors.primaryLight : '#77838F');

const TabLabel = ({ name, selected }: { name: string; selected: boolean }) => (
  <Text numberOfLines={1} maxFontSizeMultiplier={1.5} style={[styles.label, { color: ink(selected) }]}>
    {name}
  </Text>
);

/** Draws a copy of a tab, at which the walkthrough points. */
export const TabCopy = ({ name, selected }: { name: string; selected: boolean }) => (
  <>
    <TabPicture name={pictures[name]} on={false} ink={ink(selected)} />
    <TabLabel name={name} selected={selected} />
  </>
);

const styles = StyleSheet.create({
  bar: {
    height: TAB_BAR_HEIGHT,
    borderTopWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.white,
  },
  tabs: { flex: 1, flexDirection: 'row' },
  middle: { position: 'absolute', top: 0, bottom: 0, left: '40%', width: '20%' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xs },
  sign: { width: 60, height: 32, alignItems: 'center', borderRadius: radius.pill },
  pressed: { backgroundColor: colors.selected },
  label: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 16 },
  create: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.primaryLight,
  },
  createPressed: { backgroundColor: colors.primary },
});
