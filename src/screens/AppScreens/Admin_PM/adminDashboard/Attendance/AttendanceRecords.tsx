import { FlatList, StyleSheet, View } from 'react-native';
import { EmptyState, FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { ScreenHeader } from '@/components/ScreenHeader';
import { getAttendanceRecords } from '@/domain/attendance/requests';
import type { AttendanceEntry } from '@/domain/attendance/types';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, space } from '@/theme';
import { AttendanceRecordCard } from './AttendanceRecordCard';

const read = ({ data }: { data: AttendanceEntry[] }) => listOf(data);

/** The signed-in user's days, the newest first. */
export function AttendanceRecords() {
  const userId = useSignedInUserId();
  const records = useLoaded(userId, () => getAttendanceRecords(userId), read);
  return (
    <View style={styles.page}>
      <ScreenHeader title="Attendance" />
      {records.loading ? (
        <LoadingSpinner />
      ) : records.failed ? (
        <FailedState title="No Records to Show" onRetry={() => void records.reload()} />
      ) : (
        <FlatList
          data={records.data}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item }) => <AttendanceRecordCard data={item} />}
          contentContainerStyle={styles.list}
          ListEmptyComponent={<EmptyState icon="calendar-blank-outline" title="No Records to Show" />}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  list: { flexGrow: 1, gap: space.s, padding: space.s },
});
