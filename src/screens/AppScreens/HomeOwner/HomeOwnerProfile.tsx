import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { nativeDriver } from '@/platform/animation';
import { useLater } from '@/services/timing';
import { useAppSelector } from '@/store';
import { colors, radius, space, type } from '@/theme';
import { EditMembers, Shown } from './components/EditMembers';
import { useFooterHeight } from './components/HomeOwnerFooter';
import { OutlinedButton } from './components/kit';
import { PortalPage, PortalScroll } from './components/PortalPage';
import { owner } from './samples';

export function HomeOwnerProfile() {
  const isChanged = useAppSelector((state) => state.homeOwnerOnboarding.passwordChangeToast);
  return (
    <PortalPage
      title="Profile"
      footerTab="profile"
      tabs={[
        { title: 'Personal Details', body: <PersonalDetails /> },
        { title: 'Edit Members', body: <EditMembers /> },
      ]}
    >
      {isChanged && <PasswordToast />}
    </PortalPage>
  );
}

const PersonalDetails = () => (
  <PortalScroll gap={space.m}>
    <Shown label="Full name" text={owner.name} />
    <Shown icon="email-outline" text={owner.email} />
    <Shown label="Phone number" text={owner.phone} />
    <Shown label="Pincode" text={owner.pincode} />
    <OutlinedButton label="Change Password" style={styles.button} />
  </PortalScroll>
);

/** Tells the user that the password was changed. The message fades out and doesn't come back. */
function PasswordToast() {
  const [opacity] = useState(() => new Animated.Value(1));
  const [isOver, setOver] = useState(false);
  const later = useLater();
  const bottom = useFooterHeight() + space.xl;
  const fadeOut = useEffectEvent(() => {
    later(1000, () => Animated.timing(opacity, { toValue: 0, duration: 2000, useNativeDriver: nativeDriver }).start());
    later(3000, () => setOver(true));
  });
  useEffect(() => fadeOut(), []);
  if (isOver) return null;
  return (
    <Animated.View pointerEvents="none" style={[styles.place, { bottom, opacity }]}>
      <View role="alert" style={styles.toast}>
        <Text style={styles.text}>Password changes succesfully</Text>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'flex-start' },
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  toast: { paddingHorizontal: space.l, paddingVertical: space.s, borderRadius: radius.pill, backgroundColor: colors.textSoft },
  text: { ...type.body, color: colors.white },
});
