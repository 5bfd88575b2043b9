import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { WebPage } from '@/platform/WebPage';
import { firmSite } from '@/services/constants';
import { colors } from '@/theme';
import { useLoginNavigation } from './navigation';

/** Shows the firm's own web site, with a login button for its staff. */
export function Welcome() {
  const navigation = useLoginNavigation();
  return (
    <View style={styles.page}>
      <WebPage address={`${firmSite}/about-us/`} style={styles.fill} />
      <View style={styles.place}>
        <Button label="Employee Login" style={styles.button} onPress={() => navigation.navigate('Email')} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  fill: { flex: 1 },
  place: { position: 'absolute', bottom: 30, left: 0, right: 0, alignItems: 'center', pointerEvents: 'box-none' },
  button: { width: '95%', height: 40, minHeight: 40 },
});
