import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { BottomBar } from '@/components/feedback/BottomBar';
import { SearchField } from '@/components/fields/SearchField';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { scaledLines } from '@/components/textScale';
import { useLater } from '@/services/timing';
import { card, colors, space, tag, tagColors, type } from '@/theme';
import { CreateSheet } from './components/CreateSheet';
import { FilterRBSheet } from './components/FilterRBSheet';
import { isFiltered, noFilters } from './filters';

const reports = [
  { id: 1, name: 'Meera’s Report June 24, 2024', type: 'DPR' },
  { id: 2, name: 'Arjun’s Report June 24, 2024', type: 'DPR' },
];

/** The screen on which each report starts. Its list shows sample data. */
export function RootScreen() {
  const [finalFilters, setFinalFilters] = useState(noFilters);
  const filter = useSheet();
  const create = useSheet();
  const later = useLater();
  return (
    <Screen title="Reports">
      <View style={styles.top}>
        <SearchField left="magnify" placeholder="Search" style={styles.search} />
        <IconButton
          icon="filter-outline"
          label={isFiltered(finalFilters) ? 'Filters, in use' : 'Filters'}
          color={isFiltered(finalFilters) ? colors.primaryLight : '#8E8E8E'}
          onPress={filter.open}
        />
      </View>
      <View style={styles.list}>
        {reports.map((report) => (
          <View key={report.id} style={styles.row}>
            <Text numberOfLines={scaledLines(1)} style={styles.name}>
              {report.name}
            </Text>
            <Text style={styles.chip}>{report.type}</Text>
          </View>
        ))}
      </View>
      <BottomBar style={styles.foot}>
        <Button label="Create Progress Report" onPress={() => later(300, create.open)} />
      </BottomBar>
      <CreateSheet control={create} />
      <FilterRBSheet sheetRef={filter} finalFilters={finalFilters} setFinalFilters={setFinalFilters} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.l, paddingBottom: space.m },
  search: { flex: 1 },
  list: { flex: 1, gap: space.m, paddingHorizontal: space.l },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 56,
    paddingHorizontal: space.l,
    ...card,
  },
  name: { ...type.body, flex: 1 },
  chip: { ...tag, paddingVertical: 2, ...tagColors.violet },
  foot: { padding: space.l, borderTopWidth: 1, borderColor: colors.line },
});
