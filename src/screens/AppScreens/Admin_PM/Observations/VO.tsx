import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Chips } from '@/components/Chips';
import { FittedText } from '@/components/FittedText';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { SearchField } from '@/components/fields/SearchField';
import { EmptyState, NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { table } from '@/components/lists/tableStyles';
import Dropdown from '@/components/menus/Dropdown';
import { Screen } from '@/components/Screen';
import { textScale } from '@/components/textScale';
import { observationPriorities, priorityLook } from '@/domain/observations/priority';
import type { Observation } from '@/domain/observations/types';
import { useUserName } from '@/domain/people/useUser';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useLatest } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { fetchObservationArr } from '@/services/storeLoaders';
import { containsText } from '@/services/textFilter';
import { utilFunctions } from '@/services/utilFunctions';
import { useAppSelector } from '@/store';
import { colors, shadow, space, type } from '@/theme';

const selections = [{ name: 'All' }, { name: 'My Observ.' }, { name: 'Assigned Observ.' }];

/** Returns a project's observations from the store. Reloads them when the screen is focused or the selection changes. */
function useObservations(projectId: string, selection: number) {
  const userId = useSignedInUserId() ?? '';
  const stored = useAppSelector(({ observationReducer }) => observationReducer.observationArr);
  const [state, setState] = useState<{ loading: boolean; failed: boolean; shown?: number }>({ loading: true, failed: false });
  const ask = useLatest();
  const reload = async () => {
    const current = ask();
    setState((before) => ({ ...before, loading: true, failed: false }));
    const succeeded = await fetchObservationArr(projectId, userId, selection);
    if (current()) setState(({ shown }) => ({ loading: false, failed: !succeeded, shown: succeeded ? selection : shown }));
  };
  useFocusEffect(() => void reload());
  const own = stored.filter((observation) => observation.projectId === projectId).toReversed();
  // The store only holds the observations for one chip. Until the first answer, those from an earlier visit show only under
  // "All".
  const fits = state.shown === undefined ? selection === 1 && own.length > 0 : state.shown === selection;
  return { ...state, reload, data: fits ? own : undefined };
}

/** Lists a project's observations. */
export function VO() {
  const { projectId, selectedTab: taskSelectedTab } = useRoute<RouteProp<StaffRoutes, 'View_Observation'>>().params;
  const navigation = useStaffNavigation();
  const [selection, setSelection] = useState(1);
  const [text, setText] = useState('');
  const [priority, setPriority] = useState<number>();
  const [filters, setFilters] = useState(false);
  const list = useObservations(projectId, selection);
  const rows = list.data?.filter(
    (one) => (priority === undefined || one.priority === priority) && containsText(one.observationName, text),
  );
  return (
    <Screen title="Observations">
      <View style={styles.search}>
        <SearchField placeholder="Search" value={text} onChangeText={setText} style={styles.field} />
        <IconButton
          icon={priority === undefined ? 'filter-outline' : 'filter'}
          label="Filter by priority"
          color={colors.primary}
          onPress={() => setFilters(true)}
        />
      </View>
      <View style={styles.chips}>
        <Chips inset={space.l} chipsArr={selections} selectedIndex={selection - 1} setSelectedIndex={(at) => setSelection(at + 1)} />
      </View>
      <View style={[table.row, table.headings]}>
        <ColumnHeading style={styles.name}>Observation Name</ColumnHeading>
        <ColumnHeading style={styles.person}>Assigned To</ColumnHeading>
        <ColumnHeading style={styles.person}>Assigned By</ColumnHeading>
        <ColumnHeading style={styles.priority}>Priority</ColumnHeading>
      </View>
      <LoadedList
        list={list}
        rows={rows}
        drawRow={(observation) => (
          <VOTableCard
            observation={observation}
            onPress={() =>
              navigation.navigate('Single_Observation', { observation, selectedTab: selection, taskSelectedTab })
            }
          />
        )}
        empty={
          list.data?.length ? (
            <NoneFound by={text ? 'search' : 'filter'} />
          ) : (
            <EmptyState icon="eye-outline" title="No observations" />
          )
        }
        style={styles.rows}
      />
      <Button
        icon="plus"
        label="Raise Observation"
        style={styles.raise}
        onPress={() => navigation.navigate('Raise_Observation')}
      />
      <Dropdown
        show={filters}
        setShow={setFilters}
        arr={observationPriorities}
        label="name"
        title="Priority"
        handleSelect={(chosen) => setPriority(chosen.priority)}
      />
    </Screen>
  );
}

function VOTableCard({ observation, onPress }: { observation: Observation; onPress: () => void }) {
  const { observationName, assignedTo, assignedBy, priority } = observation;
  const look = priorityLook(priority);
  return (
    <Pressable accessibilityRole="button" style={({ pressed }) => [table.row, pressed && table.pressed]} onPress={onPress}>
      <FittedText style={[type.body, styles.name]}>{observationName}</FittedText>
      <FittedText style={[type.small, styles.person]}>{utilFunctions.getShortName(useUserName(assignedTo))}</FittedText>
      <FittedText style={[type.small, styles.person]}>{utilFunctions.getShortName(useUserName(assignedBy))}</FittedText>
      <FittedText style={[type.small, styles.priority, { color: look?.color }]}>{look?.name ?? ''}</FittedText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  search: { flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingLeft: space.l, paddingRight: space.s },
  field: { flex: 1 },
  chips: { paddingVertical: space.xs },
  name: { flex: 1.6, minWidth: 0 },
  person: { flex: 1 },
  // Wide enough for "Medium" in the smallest size of `FittedText`.
  priority: { width: 48 * Math.min(textScale(), 1.45) },
  // Lets the user scroll the last row out from under the button.
  rows: { paddingBottom: 88 },
  raise: { position: 'absolute', bottom: space.l, alignSelf: 'center', boxShadow: shadow },
});
