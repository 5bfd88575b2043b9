import { StyleSheet } from 'react-native';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { getAttendanceRecords } from '@/domain/attendance/requests';
import type { AttendanceEntry } from '@/domain/attendance/types';
import { listInData, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, space } from '@/theme';
import { AttendanceRecordCard } from './AttendanceRecordCard';

/** Lists the signed-in user's attendance, newest day first. */
export function AttendanceRecords() {
  const userId = useSignedInUserId();
  const records = useLoaded(userId, () => getAttendanceRecords(userId), listInData<AttendanceEntry>);
  return (
    <Screen title="Attendance" color={colors.surface}>
      <LoadedList
        list={records}
        drawRow={(record) => <AttendanceRecordCard data={record} />}
        empty={<EmptyState icon="calendar-blank-outline" title="No Records to Show" />}
        style={styles.list}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.s, padding: space.s },
});
