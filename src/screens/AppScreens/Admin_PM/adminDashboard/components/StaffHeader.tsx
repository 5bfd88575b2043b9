import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { UnseenText } from '@/components/UnseenText';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { shortname } from '@/services/names';
import { useAppSelector } from '@/store';
import { colors, fonts, space, touch } from '@/theme';
import { Badge } from './Badge';
import { CompanyLogo } from './CompanyLogo';

type Props = {
  /** The tab's name for screen readers. Other users see the name at the bottom. */
  title: string;
  companyLogo?: string;
  featuresList: string[];
  onProfile: () => void;
  /** Replaces the logo while the user searches. */
  search?: ReactNode;
  /** Buttons to the left of the bell. */
  children?: ReactNode;
};

/** The header of the staff home: the firm's logo, the bell, and the button that opens the profile menu. */
export function StaffHeader({ title, companyLogo, featuresList, onProfile, search, children }: Props) {
  const navigation = useStaffNavigation();
  const notiCount = useAppSelector((state) => state.LoaderReducer.notiCount);
  return (
    <View style={styles.header}>
      <UnseenText title>{title}</UnseenText>
      {search ?? <CompanyLogo uri={companyLogo} />}
      <View style={styles.buttons}>
        {children}
        <View>
          <IconButton
            icon="bell-outline"
            label={notiCount > 0 ? `Notifications, ${notiCount} unread` : 'Notifications'}
            onPress={() => navigation.navigate('Notification', { featuresList })}
          />
          <Badge count={notiCount} />
        </View>
        <Pressable accessibilityRole="button" accessibilityLabel="Profile menu" style={styles.profile} onPress={onProfile}>
          <Initials />
        </Pressable>
      </View>
    </View>
  );
}

/** Shows the signed-in user's initials. */
export function Initials() {
  const fullName = useAppSelector((state) => state.userInfoReducer.userInfo.data?.fullName);
  return (
    <View style={styles.circle}>
      <Text maxFontSizeMultiplier={1.2} style={styles.initials}>{shortname(fullName)}</Text>
    </View>
  );
}

export const HEADER_HEIGHT = 56;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: HEADER_HEIGHT,
    paddingLeft: space.l,
    paddingRight: space.s,
    backgroundColor: colors.white,
  },
  buttons: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
  profile: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
  circle: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: colors.primaryLight,
  },
  initials: { fontFamily: fonts.medium, fontSize: 14, lineHeight: 20, color: colors.white },
});
