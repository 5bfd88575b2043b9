import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { colors, radius, touch } from '@/theme';
import { useLoginNavigation } from './navigation';

export function ProjectCode() {
  const navigation = useLoginNavigation();
  return (
    <View style={styles.page}>
      <Button label="Designer" style={styles.button} onPress={() => navigation.navigate('Admin_PMStack')} />
      <Button label="Client" style={styles.button} onPress={() => navigation.navigate('Client_Stack')} />
    </View>
  );
}

const EDGE = (touch - 40) / 2;

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10 - 2 * EDGE, backgroundColor: colors.white },
  // High enough for a thumb, though the white border makes the button look like 328 by 40.
  button: { width: 328 + 2 * EDGE, minHeight: touch, borderWidth: EDGE, borderColor: colors.white, borderRadius: radius.field + EDGE },
});
