import { ScrollView, StyleSheet } from 'react-native';
import { CountsCard } from '@/components/reports/CountsCard';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { space } from '@/theme';
import { noCounts } from './sample';
import { useReportNavigation } from './useReportNavigation';

/** Shows a custom progress report. Its period and numbers are sample data. */
export function CPR() {
  const navigation = useReportNavigation();
  return (
    <Screen title="Custom progress report">
      <ScrollView contentContainerStyle={styles.content}>
        <CountsCard about="01 Mar - 07 Mar " rows={noCounts} />
      </ScrollView>
      <StepFoot
        back={{ label: 'Previous', onPress: () => navigation.goBack() }}
        next={{ label: 'Done', onPress: () => navigation.navigate('Reports Root', undefined, { pop: true }) }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { padding: space.l } });
