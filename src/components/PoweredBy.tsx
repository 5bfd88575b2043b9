import { Image, StyleSheet, Text, View } from 'react-native';
import { space, type } from '@/theme';

export const BrandLogo = () => (
  <Image source={require('@/assets/images/compLogo.png')} accessibilityLabel="Korvane" resizeMode="contain" style={styles.logo} />
);

export const PoweredBy = () => (
  <View style={styles.box}>
    <Text style={type.small}>{'Powered by '}</Text>
    <BrandLogo />
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: space.s },
  logo: { width: 138, height: 22 },
});
