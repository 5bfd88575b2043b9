import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { companyDetails } from '@/companyDetails';
import { Icon } from '@/components/Icon';
import { PoweredBy } from '@/components/PoweredBy';
import { useClientNavigation } from '@/navigation/navigationRef';
import { initialsOf } from '@/services/names';
import { signOutClient } from '@/services/session';
import { useAppSelector } from '@/store';
import { colors, radius, space, touch, type } from '@/theme';

/** The content of the client's side menu: their profile and the logout. */
export function CustomComponent({ onLeave }: { onLeave: () => void }) {
  const navigation = useClientNavigation();
  const fullName = useAppSelector((state) => state.userInfoReducer.userInfo.data?.fullName ?? '');
  const openProfile = () => {
    onLeave();
    navigation.navigate('Admin_PMStack', { screen: 'Profile' });
  };
  return (
    <View style={styles.menu}>
      <Pressable accessibilityRole="button" accessibilityLabel={`My profile, ${fullName}`} style={({ pressed }) => [styles.person, pressed && styles.pressed]} onPress={openProfile}>
        <View style={styles.badge}>
          <Text numberOfLines={1} style={styles.initials}>
            {initialsOf(fullName).toUpperCase()}
          </Text>
        </View>
        <Text numberOfLines={1} style={styles.name}>
          {fullName}
        </Text>
        <Icon name="chevron-right" color={colors.white} />
      </Pressable>
      <View style={styles.foot}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Logout"
          style={({ pressed }) => [styles.out, pressed && styles.pressed]}
          onPress={() => void signOutClient()}
        >
          <Icon name="logout" color={colors.text} />
          <Text style={type.label}>Logout</Text>
        </Pressable>
        {companyDetails.name === 'Korvane' ? (
          <Image source={require('@/assets/images/prolo.png')} accessibilityLabel="Korvane" resizeMode="contain" style={styles.logo} />
        ) : (
          <PoweredBy />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  menu: { flex: 1, justifyContent: 'space-between', padding: space.l },
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 56,
    padding: space.s,
    borderRadius: radius.pill,
    backgroundColor: colors.client,
  },
  pressed: { opacity: 0.7 },
  badge: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20, backgroundColor: colors.white },
  initials: { ...type.label, color: colors.black },
  name: { ...type.heading, flex: 1, color: colors.white },
  foot: { gap: space.l },
  out: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: touch },
  logo: { width: 140, height: 32, alignSelf: 'center' },
});
