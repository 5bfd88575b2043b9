import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { SearchField } from '@/components/fields/SearchField';
import { Icon } from '@/components/Icon';
import Dropdown from '@/components/menus/Dropdown';
import { useSheet } from '@/components/overlay/Sheet';
import { DateRangePicker } from '@/components/reports/DateRangePicker';
import { DprRbSheet_dpr } from '@/components/reports/DprRbSheet_dpr';
import { Screen } from '@/components/Screen';
import { customRange, type DayRange, rangeOptions } from '@/domain/reports/range';
import { usePageVisited } from '@/services/analytics';
import { useLater } from '@/services/timing';
import { useAppDispatch } from '@/store';
import { clearUpdateTask } from '@/store/taskManager/actions';
import { colors, radius, space, touch, type } from '@/theme';
import { DPRTable } from './components/DPRTable';

/** Lists the user's daily reports and lets them create a new one. */
export function DPR() {
  const dispatch = useAppDispatch();
  const later = useLater();
  const question = useSheet();
  const [wanted, setWanted] = useState('');
  const [option, setOption] = useState(rangeOptions[0]);
  const [choosing, setChoosing] = useState(false);
  const [range, setRange] = useState<DayRange>();
  usePageVisited('Reports');
  useEffect(() => void dispatch(clearUpdateTask()), [dispatch]);

  return (
    <Screen title="Daily Report">
      <View style={styles.head}>
        <Text accessibilityRole="header" style={type.heading}>
          My Reports
        </Text>
        <View style={styles.row}>
          <SearchField left="magnify" placeholder="Search" value={wanted} onChangeText={setWanted} style={styles.search} />
          <Pressable accessibilityRole="button" style={styles.option} onPress={() => setChoosing(true)}>
            <Text numberOfLines={1} style={styles.optionText}>
              {option.text}
            </Text>
            <Icon name="chevron-down" size={20} />
          </Pressable>
        </View>
        {option === customRange && <DateRangePicker onChange={setRange} />}
      </View>
      <DPRTable wanted={wanted} option={option} range={range} />
      <FormFoot label="Create Report" onPress={() => later(500, question.open)} />
      <Dropdown
        show={choosing}
        setShow={setChoosing}
        arr={rangeOptions}
        label="text"
        title="Select Option"
        handleSelect={(picked) => {
          setOption(picked);
          setRange(undefined);
        }}
      />
      <DprRbSheet_dpr ConfirmTodaysTaskStatusRbSheet={question} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  head: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.m },
  row: { flexDirection: 'row', gap: space.s },
  search: { flex: 1 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    minHeight: touch,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  optionText: { ...type.body, flexShrink: 1 },
});
