import { StyleSheet } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/feedback/BottomBar';
import { useSheet } from '@/components/overlay/Sheet';
import { MaterialReqRbSheet } from '@/components/reports/MaterialReqRbSheet';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useAppSelector } from '@/store';
import { colors, space } from '@/theme';
import { isReported } from './progress';
import type { ReportedTask } from './reportedTask';

/** Back to the report's tasks, or on with the report once this task has an update in it. */
export function ReportFooter({ data }: { data: ReportedTask }) {
  const navigation = useStaffNavigation();
  const reported = useAppSelector(({ dprReducer }) => isReported(dprReducer.allUpdatedTasksArr, data));
  const question = useSheet();
  return (
    <BottomBar style={styles.footer}>
      <Button kind="outlined" label="Previous" style={styles.button} onPress={() => navigation.goBack()} />
      <Button label="Next" disabled={!reported} style={styles.button} onPress={question.open} />
      <MaterialReqRbSheet MaterialReqRbSheetRef={question} />
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  footer: { flexDirection: 'row', gap: space.m, padding: space.l, borderTopWidth: 1, borderColor: colors.line },
  button: { flex: 1 },
});
