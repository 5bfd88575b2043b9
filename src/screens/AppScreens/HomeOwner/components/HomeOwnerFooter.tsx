import { Pressable, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { BottomBar } from '@/components/feedback/BottomBar';
import { Icon, type IconName } from '@/components/Icon';
import type { HomeOwnerRoutes } from '@/navigation/routes';
import { useAppSelector } from '@/store';
import { colors, type } from '@/theme';
import { useOpen } from '../useOpen';
import { accent } from './kit';

type Item = { key: string; label: string; icon: [on: IconName, off: IconName]; opens?: keyof HomeOwnerRoutes };

const items: Item[] = [
  { key: 'home', label: 'Home', icon: ['home', 'home-outline'], opens: 'Home' },
  { key: 'rfi', label: 'RFI', icon: ['help-circle', 'help-circle-outline'] },
  { key: 'notes', label: 'Notes', icon: ['note-text', 'note-text-outline'], opens: 'Notes' },
  { key: 'profile', label: 'Profile', icon: ['account', 'account-outline'], opens: 'Profile' },
];

/** Returns the height of the footer, which covers the lower end of a screen. */
export const useFooterHeight = () => useWindowDimensions().height / 10;

/** The navigation bar over the lower end of a screen. It highlights the item that the last focused screen has set. */
export function HomeOwnerFooter() {
  const open = useOpen();
  const height = useFooterHeight();
  const current = useAppSelector((state) => state.homeOwnerOnboarding.footerTab);
  return (
    <BottomBar accessibilityRole="tablist" style={[styles.bar, { height }]}>
      {items.map(({ key, label, icon: [on, off], opens }) => {
        const isCurrent = key === current;
        const color = isCurrent ? accent : '#A7AEBD';
        return (
          <Pressable
            key={key}
            accessibilityRole="tab"
            accessibilityLabel={label}
            aria-selected={isCurrent}
            style={styles.item}
            onPress={() => opens && open(opens)}
          >
            <Icon name={isCurrent ? on : off} color={color} />
            <Text style={[type.small, { color }]}>{label}</Text>
          </Pressable>
        );
      })}
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    backgroundColor: colors.white,
    boxShadow: '0 -1px 6px rgba(0,0,0,0.18)',
  },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2 },
});
