import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { Pressable, StyleSheet, Text } from 'react-native';
import { BottomBar } from '@/components/feedback/BottomBar';
import { Icon, type IconName } from '@/components/Icon';
import { openTab } from '@/navigation/openTab';
import type { ClientTabRoutes } from '@/navigation/routes';
import { useKeyboardOpen } from '@/platform/keyboard';
import { colors, fonts, space } from '@/theme';

const icons: Record<keyof ClientTabRoutes, IconName> = {
  Home: 'home',
  Tasks: 'clipboard-list',
  'My Project': 'view-dashboard',
  Chat: 'message-processing',
  Updates: 'bell',
};

export function ClientTabBar({ state, navigation }: BottomTabBarProps) {
  if (useKeyboardOpen()) return null;
  return (
    <BottomBar role="tablist" style={styles.bar}>
      {state.routes.map(({ key, name }, at) => {
        const selected = at === state.index;
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={selected}
            accessibilityLabel={name}
            style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
            onPress={() => openTab({ state, navigation }, at)}
          >
            <Icon name={icons[name as keyof ClientTabRoutes]} color={selected ? colors.client : colors.ghost} />
            <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={[styles.label, selected && styles.selected]}>
              {name}
            </Text>
          </Pressable>
        );
      })}
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: 64, borderTopWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xs },
  pressed: { backgroundColor: colors.clientSoft },
  label: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 16, color: colors.textFaint },
  selected: { color: '#2C7596' },
});
