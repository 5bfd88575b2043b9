import type { NavigationProp } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { BottomBar } from '@/components/feedback/BottomBar';
import { type TabName, TabPicture } from '@/components/TabPicture';
import type { StaffRoutes } from '@/navigation/routes';
import { getUnreadMsgCountFunction } from '@/services/storeLoaders';
import { useAppDispatch, useAppSelector } from '@/store';
import { setFooterTab } from '@/store/pmApp/actions';
import { colors, fonts, space, type } from '@/theme';

const tabs: { name: TabName; label: string }[] = [
  { name: 'home', label: 'Home' },
  { name: 'projects', label: 'Projects' },
  { name: 'tools', label: 'Tools' },
  { name: 'chat', label: 'Chat' },
  { name: 'task', label: 'Task' },
];

type Props = { navigation: Pick<NavigationProp<StaffRoutes>, 'navigate'> };

/**
 * A tab bar for staff screens. The current tab is in the store, so that all screens' bars show the same one. No screen shows
 * this bar: the staff app has `TabBar`.
 */
export default function Footer({ navigation }: Props) {
  const dispatch = useAppDispatch();
  const userId = useAppSelector((state) => state.userInfoReducer.userInfo.data?._id);
  const unread = useAppSelector((state) => state.chatReducer.unReadMessageCount);
  const current = useAppSelector((state) => state.PMAppReducer.footerTab);

  const countUnread = useEffectEvent(() => void getUnreadMsgCountFunction(userId));
  useEffect(() => countUnread(), [current]);

  return (
    <BottomBar style={styles.bar} accessibilityRole="tablist">
      {tabs.map(({ name, label }) => {
        const selected = name === current;
        return (
          <Pressable
            key={name}
            accessibilityRole="tab"
            accessibilityLabel={name === 'chat' && unread > 0 ? `${label}, ${unread} unread` : label}
            aria-selected={selected}
            style={styles.tab}
            onPress={() => {
              dispatch(setFooterTab(name));
              navigation.navigate('Admin_PMHome');
            }}
          >
            <TabPicture name={name} on={selected} ink={selected ? colors.primaryLight : colors.textSoft} />
            <Text style={[styles.label, selected && styles.current]}>{label}</Text>
            {name === 'chat' && unread > 0 && (
              <View style={styles.badge}>
                <Text style={styles.count}>{unread}</Text>
              </View>
            )}
          </Pressable>
        );
      })}
    </BottomBar>
  );
}

const BADGE = 22;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: space.s,
    paddingVertical: space.s,
    backgroundColor: colors.white,
    boxShadow: '0 -1px 6px rgba(0,0,0,0.18)',
  },
  tab: { width: 64, alignItems: 'center', gap: 2 },
  label: { ...type.small, fontFamily: fonts.medium },
  current: { color: colors.primaryLight },
  badge: {
    position: 'absolute',
    top: -3,
    left: 36,
    width: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.badge,
  },
  count: { fontFamily: fonts.medium, fontSize: 10, lineHeight: 14, color: colors.white },
});
