import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { colors } from '@/theme';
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

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10, backgroundColor: colors.white },
  button: { width: 328, height: 40, minHeight: 40 },
});
