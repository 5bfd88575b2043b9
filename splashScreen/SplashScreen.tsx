import { StatusBar } from 'expo-status-bar';
import { Image, StyleSheet, View } from 'react-native';

export function SplashScreen() {
  return (
    <View style={styles.page} testID="splash">
      <StatusBar hidden />
      <Image accessibilityIgnoresInvertColors source={require('./splashImg.png')} resizeMode="contain" style={styles.image} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000000' },
  image: { width: '100%', height: '100%' },
});
