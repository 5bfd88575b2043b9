import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { Icon } from '@/components/Icon';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { LoadedList } from '@/components/lists/LoadedList';
import { table } from '@/components/lists/tableStyles';
import { textScale } from '@/components/textScale';
import { useUserName } from '@/domain/people/useUser';
import { type DayRange, isInRange, type RangeOption, reportTime } from '@/domain/reports/range';
import { getReports } from '@/domain/reports/requests';
import type { DprReport } from '@/domain/reports/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useToday } from '@/services/clock';
import { convertDateToDayMonthYear } from '@/services/dates';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { containsTrimmedText } from '@/services/textFilter';
import { utilFunctions } from '@/services/utilFunctions';
import { colors, space, type } from '@/theme';

type Props = {
  /** The search text. Matches the texts of the rows. */
  wanted: string;
  option: RangeOption;
  range?: DayRange;
};

const ROW = 52 * textScale();

export function DPRTable({ wanted, option, range }: Props) {
  const userId = useSignedInUserId();
  const navigation = useStaffNavigation();
  // A firm's own services may answer with nothing if there are no reports.
  const reports = useLoaded(userId, () => getReports(userId), (found?: DprReport[]) => listOf(found ?? []), { atOnce: false });
  // The user may have sent a report meanwhile.
  useReloadOnFocus(reports);
  const reportee = useUserName(userId);
  const today = useToday();

  const dayOf = ({ createdAt }: DprReport) => convertDateToDayMonthYear(createdAt);
  const isWanted = (report: DprReport) => containsTrimmedText([dayOf(report), reportee, reportTime(report)].join('\n'), wanted);
  return (
    <View style={styles.table}>
      <View style={[table.row, table.headings]}>
        <ColumnHeading style={styles.day}>Date</ColumnHeading>
        <ColumnHeading style={styles.reportee}>{'Reportee '}</ColumnHeading>
        <ColumnHeading style={styles.time}>Time Upd.</ColumnHeading>
        <ColumnHeading style={styles.view}>View Report</ColumnHeading>
      </View>
      <LoadedList
        list={reports}
        rows={reports.data?.filter((report) => isInRange(report, option, range, today) && isWanted(report)).reverse()}
        rowHeight={ROW}
        empty={<Text style={styles.empty}>{reports.data?.length === 0 || wanted.trim() ? 'No Reports to Show' : ''}</Text>}
        drawRow={(report) => (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`View report of ${dayOf(report)}, ${reportee}, ${reportTime(report)}`}
            style={({ pressed }) => [table.row, styles.row, pressed && table.pressed]}
            onPress={() => navigation.navigate('ViewSingleReport', { reportId: report._id })}
          >
            <FittedText style={[type.body, styles.day]}>{dayOf(report)}</FittedText>
            <FittedText numberOfLines={2} style={[type.body, styles.reportee]}>
              {utilFunctions.getShortName(reportee)}
            </FittedText>
            <FittedText style={[type.body, styles.time]}>{reportTime(report)}</FittedText>
            <View style={styles.view}>
              <Icon name="file-document-outline" color={colors.primary} />
            </View>
          </Pressable>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  table: { flex: 1 },
  row: { height: ROW },
  day: { flex: 10 },
  reportee: { flex: 10 },
  time: { flex: 8 },
  view: { flex: 8, alignItems: 'center', textAlign: 'center' },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.xl },
});
