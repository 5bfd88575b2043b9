import { StyleSheet, View } from 'react-native';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { TaskRecord } from '@/domain/tasks/types';
import { space } from '@/theme';
import { Badges, Fact, moment } from '../components/facts';

type Props = { sheetRef: SheetControl; /** Undefined if it could not be loaded. */ data: TaskRecord | undefined };

/** Shows the main task of an issue or subtask. */
export const MainTaskDetailsSheet = ({ sheetRef, data }: Props) => (
  <Sheet control={sheetRef} title="MAIN TASK DETAILS">
    <View style={styles.content}>
      <View style={styles.row}>
        <Fact caption="TASK NAME" text={data?.taskName ?? ''} />
        <Badges status={data?.status ?? 0} progress={data?.progress ?? 0} />
      </View>
      <View style={styles.row}>
        <Fact caption="TYPE" text="TO-DO" />
        <Fact caption="ENDED ON" text={moment(data?.endDate)} lines={2} />
        <Fact caption="STARTED ON" text={moment(data?.startDate)} lines={2} />
      </View>
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  content: { gap: space.l, padding: space.l, paddingTop: space.s },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
});
