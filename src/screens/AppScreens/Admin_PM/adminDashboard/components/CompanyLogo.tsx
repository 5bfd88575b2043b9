import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { colors, radius } from '@/theme';

/** Shows the firm's logo, or the icon of a building if the firm has none. */
export const CompanyLogo = ({ uri }: { uri?: string }) => (
  <Picture
    uri={uri}
    label="Company logo"
    fit="contain"
    placeholder={
      <View style={styles.placeholder}>
        <Icon name="domain" size={20} color={colors.primaryLight} />
      </View>
    }
    style={styles.logo}
  />
);

const styles = StyleSheet.create({
  logo: { width: 100, height: 35, alignItems: 'flex-start', backgroundColor: 'transparent' },
  placeholder: {
    width: 35,
    height: 35,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: colors.selected,
  },
});
