import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon, type IconName } from '@/components/Icon';
import { Dialog } from '@/components/overlay/Dialog';
import { systemDialog } from '@/components/overlay/systemDialog';
import { Picture } from '@/components/Picture';
import { scaledLines } from '@/components/textScale';
import { useFeaturesList } from '@/domain/company/useFeaturesList';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { signOut } from '@/services/session';
import { signedInUserId } from '@/services/signedInUser';
import { findUser } from '@/services/userLookup';
import { colors, radius, space, type } from '@/theme';
import { CompanyLogo } from '../components/CompanyLogo';

type Target = 'Profile' | 'CompanySettingMainScreen' | 'MyPermissions' | 'Manage_Team' | 'Attendance_Records';

type Entry = { label: string; icon: IconName; target: Target; /** The feature that the user needs to see this entry. */ feature?: string };

const entries: Entry[] = [
  { label: 'Company Setting', icon: 'office-building-cog-outline', target: 'CompanySettingMainScreen', feature: 'companyDetails' },
  { label: 'My Permission', icon: 'shield-key-outline', target: 'MyPermissions' },
  { label: 'Team Management', icon: 'account-group-outline', target: 'Manage_Team', feature: 'accessPanel' },
  { label: 'Attendance', icon: 'calendar-check-outline', target: 'Attendance_Records' },
];

const askToSignOut = () =>
  systemDialog({
    title: 'Log Out',
    text: 'Are you sure want to Log Out ?',
    buttons: [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Confirm', onPress: () => void signOut() },
    ],
  });

type Props = {
  companyLogo?: string;
  isProfileModalVisible: boolean;
  setIsProfileModalVisible: (visible: boolean) => void;
};

/** The menu that opens when the user presses their initials. */
export function ProfileModal({ companyLogo, isProfileModalVisible, setIsProfileModalVisible }: Props) {
  const navigation = useStaffNavigation();
  const { featuresList, reload } = useFeaturesList();
  const [{ fullName, photo }, setSummary] = useState({ fullName: '', photo: '' });

  const loadFeatures = useEffectEvent(reload);
  useEffect(() => {
    const userId = signedInUserId();
    if (!isProfileModalVisible || !userId) return;
    void loadFeatures();
    void findUser(userId).then((user) => {
      if (user) setSummary({ fullName: user.fullName, photo: user.imageUrl?.original ?? '' });
    });
  }, [isProfileModalVisible]);

  const close = () => setIsProfileModalVisible(false);
  const open = (target: Target) => {
    close();
    navigation.navigate(target);
  };

  return (
    <Dialog visible={isProfileModalVisible} onDismiss={close} style={styles.card}>
      <View style={styles.top}>
        <CompanyLogo uri={companyLogo} />
        <IconButton icon="close" label="Close" onPress={close} />
      </View>
      <View style={styles.person}>
        <Picture uri={photo} placeholder={<Icon name="account" size={40} color={colors.outline} />} style={styles.photo} />
        <View style={styles.about}>
          <Text numberOfLines={scaledLines(1)} style={type.heading}>
            {fullName}
          </Text>
          <Button kind="text" label="Edit Profile" style={styles.edit} onPress={() => open('Profile')} />
        </View>
      </View>
      {entries
        .filter(({ feature }) => feature === undefined || featuresList.includes(feature))
        .map(({ label, icon, target }) => (
          <Pressable
            key={target}
            accessibilityRole="button"
            accessibilityLabel={label}
            style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
            onPress={() => open(target)}
          >
            <Icon name={icon} />
            <Text style={styles.label}>{label}</Text>
            <Icon name="chevron-right" color={colors.outline} />
          </Pressable>
        ))}
      <Button
        kind="outlined"
        icon="logout"
        label="Logout"
        style={styles.logout}
        onPress={() => {
          close();
          askToSignOut();
        }}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.l },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingVertical: space.m },
  photo: { width: 56, height: 56, borderRadius: 28 },
  about: { flex: 1, alignItems: 'flex-start' },
  edit: { minHeight: 44, paddingHorizontal: 0 },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 52,
    paddingHorizontal: space.s,
    borderRadius: radius.field,
  },
  pressed: { backgroundColor: colors.selected },
  label: { ...type.body, flex: 1 },
  logout: { marginTop: space.m },
});
