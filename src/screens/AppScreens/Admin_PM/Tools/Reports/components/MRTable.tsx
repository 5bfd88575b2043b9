import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { EmptyState, FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { table } from '@/components/lists/tableStyles';
import { nameOf } from '@/domain/tasks/standing';
import { convertDateToDayMonthYear } from '@/services/dates';
import { fetchDPRMaterialRequests } from '@/services/storeLoaders';
import { useAppDispatch, useAppSelector } from '@/store';
import { updateSelectedMaterialRequestsArrForDPR } from '@/store/dpr/actions';
import { type } from '@/theme';

/** Lists the material requests of a project. The user ticks those that belong in the report. */
export function MRTable({ selectedProjectId }: { selectedProjectId: string }) {
  const dispatch = useAppDispatch();
  const requests = useAppSelector(({ dprReducer }) => dprReducer.materialRequestArr);
  const ticked = useAppSelector(({ dprReducer }) => dprReducer.selectedMaterialRequestsArrForDPR);
  const [loaded, setLoaded] = useState<boolean>();
  const load = useCallback(() => void fetchDPRMaterialRequests().then(setLoaded), []);
  // The user may have created a request meanwhile.
  useFocusEffect(load);

  const shown = requests.filter(({ projectId }) => projectId === selectedProjectId);
  if (shown.length === 0) {
    if (loaded === undefined) return <LoadingSpinner />;
    return loaded ? <EmptyState icon="package-variant" title="Nothing was asked for in this project" /> : <FailedState onRetry={load} />;
  }
  return (
    <>
      <View style={[table.row, table.headings]}>
        <View style={styles.tick} />
        <Text style={[type.small, styles.name]}>Request Name</Text>
        <Text style={[type.small, styles.person]}>Assigned To</Text>
        <Text style={[type.small, styles.day]}>Start date</Text>
        <Text style={[type.small, styles.day]}>End date</Text>
      </View>
      <FlatList
        data={shown}
        keyExtractor={({ _id }) => _id}
        renderItem={({ item }) => {
          const isTicked = ticked.includes(item._id);
          return (
            <Pressable
              accessibilityRole="checkbox"
              accessibilityLabel={nameOf(item)}
              aria-checked={isTicked}
              style={({ pressed }) => [table.row, pressed && table.pressed]}
              onPress={() => dispatch(updateSelectedMaterialRequestsArrForDPR(item._id))}
            >
              <View style={styles.tick}>
                <Icon name={isTicked ? 'checkbox-marked' : 'checkbox-blank-outline'} size={20} />
              </View>
              <Text numberOfLines={2} style={[type.body, styles.name]}>
                {nameOf(item)}
              </Text>
              <Text numberOfLines={2} style={[type.small, styles.person]}>
                {item.assignee?.name}
              </Text>
              <Text style={[type.small, styles.day]}>{convertDateToDayMonthYear(item.startDate)}</Text>
              <Text style={[type.small, styles.day]}>{convertDateToDayMonthYear(item.dueDate)}</Text>
            </Pressable>
          );
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  tick: { width: 20 },
  name: { flex: 1 },
  person: { width: 64 },
  day: { width: 64 },
});
