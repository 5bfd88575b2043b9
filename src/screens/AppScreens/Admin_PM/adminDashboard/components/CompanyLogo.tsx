import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { colors, radius } from '@/theme';

/** The firm's logo; a quiet building stands for a firm without one. */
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
