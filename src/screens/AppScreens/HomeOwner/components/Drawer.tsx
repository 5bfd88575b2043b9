import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon, type IconName } from '@/components/Icon';
import { PoweredBy } from '@/components/PoweredBy';
import { useAppDispatch } from '@/store';
import { setFooterTab } from '@/store/homeOwner/actions';
import { colors, space, touch, type } from '@/theme';
import { firm } from '../samples';
import { useOpen } from '../useOpen';

type EntryProps = { icon: IconName; label: string; onPress?: () => void };

const Entry = ({ icon, label, onPress }: EntryProps) => (
  <Pressable accessibilityRole="button" accessibilityLabel={label} style={styles.entry} onPress={onPress}>
    <Icon name={icon} />
    <Text style={type.label}>{label}</Text>
  </Pressable>
);

/** The content of the side menu in the home owner's portal. `goBack` closes the menu. */
export function Drawer({ goBack }: { goBack: () => void }) {
  const open = useOpen();
  const dispatch = useAppDispatch();
  const openProfile = () => {
    open('Profile');
    dispatch(setFooterTab('profile'));
    goBack();
  };
  return (
    <View style={styles.page}>
      <IconButton icon="arrow-left" label="Close menu" style={styles.back} onPress={goBack} />
      <View style={styles.firm}>
        <Text style={type.heading}>{`About ${firm.name}`}</Text>
        <Text style={type.small}>{firm.locality}</Text>
      </View>
      <Entry icon="account-outline" label="Profile" onPress={openProfile} />
      <Entry icon="home-city-outline" label="Project" />
      <Entry icon="star-outline" label="Review" />
      <View style={styles.foot}>
        <PoweredBy />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: space.s },
  back: { alignSelf: 'flex-start' },
  firm: { paddingHorizontal: space.s, paddingBottom: space.l, marginBottom: space.s, borderBottomWidth: 1, borderBottomColor: colors.line },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space.l, minHeight: touch + space.xs, paddingHorizontal: space.s },
  foot: { marginTop: 'auto', paddingBottom: space.xl },
});
