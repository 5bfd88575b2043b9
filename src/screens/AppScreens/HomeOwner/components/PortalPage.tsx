import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Plane } from '@/components/overlay/Plane';
import { createSlide } from '@/components/slide';
import { TopTabBar } from '@/components/TopTabBar';
import { useAppDispatch } from '@/store';
import { setFooterTab } from '@/store/homeOwner/actions';
import { colors, shadow, type } from '@/theme';
import { Drawer } from './Drawer';
import { HomeOwnerFooter, useFooterHeight } from './HomeOwnerFooter';
import { Gradient } from './kit';

type Props = {
  title: string;
  /** The key of this page's item in the footer. */
  footerTab: string;
  tabs: { title: string; body: ReactNode }[];
  /** Shown on top of the body. */
  children?: ReactNode;
};

/** A page of the home owner's portal that the user opens from the footer, with its tabs and the side menu. */
export function PortalPage({ title, footerTab, tabs, children }: Props) {
  const dispatch = useAppDispatch();
  const [at, setAt] = useState(0);
  const [isOpen, setOpen] = useState(false);
  const [drawer] = useState(() => createSlide({ width: DRAWER, isMovedLeft: true, time: 500 }));
  const move = (open: boolean) => {
    setOpen(open);
    drawer.to(!open);
  };
  useFocusEffect(() => void dispatch(setFooterTab(footerTab)));

  return (
    <View style={styles.page}>
      <Gradient style={styles.header}>
        <View style={styles.top}>
          <IconButton icon="menu" label="Open menu" color={colors.white} onPress={() => move(true)} />
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        </View>
        <TopTabBar tabs={tabs} at={at} onOpen={setAt} scrollable={false} look={look} />
      </Gradient>
      <View key={at} style={styles.page}>
        {tabs[at].body}
      </View>
      {children}
      <HomeOwnerFooter />
      <Animated.View style={[styles.drawer, isOpen && { boxShadow: shadow }, drawer.style]}>
        <Plane covered={!isOpen} style={styles.page}>
          <Drawer goBack={() => move(false)} />
        </Plane>
      </Animated.View>
    </View>
  );
}

/** The scrollable body of a tab. It ends with room for the footer. */
export const PortalScroll = ({ inset = 16, gap = 0, children }: { inset?: number; gap?: number; children: ReactNode }) => (
  <ScrollView contentContainerStyle={{ padding: inset, paddingBottom: inset + useFooterHeight(), gap }}>{children}</ScrollView>
);

const DRAWER = 250;
const look = { selected: colors.white, others: colors.white, bare: true };

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.white },
  // The minimum keeps the tabs high enough for a thumb on a small phone.
  header: { height: '12%', minHeight: 92, justifyContent: 'space-between' },
  top: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  // As wide as the menu button on the left, so that the title is centred.
  title: { ...type.title, flex: 1, paddingRight: 44, textAlign: 'center', color: colors.white },
  drawer: { position: 'absolute', top: 0, bottom: 0, left: 0, width: DRAWER },
});
