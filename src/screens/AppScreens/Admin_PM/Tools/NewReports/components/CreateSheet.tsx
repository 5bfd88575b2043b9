import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon } from '@/components/Icon';
import { FullCustomDropDown } from '@/components/menus/dropDownMenuKit';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { DateRangePicker } from '@/components/reports/DateRangePicker';
import { StepFoot } from '@/components/reports/StepFoot';
import type { StaffNavigation } from '@/navigation/navigationRef';
import { colors, radius, space, touch, type } from '@/theme';
import { useReportNavigation } from '../useReportNavigation';

type Kind = {
  id: 1;
  name: string;
  about?: { title: string; text: string };
  next: 'DailyProjectReport' | 'SelectProjectsForTDPR' | 'AddRemarksWPR' | 'SelectProjectsCPR';
};

const NO_UPDATES = 'You’ll be able to add remarks for the team. Updating any task would not be possible.';

const daily: Kind = { id: 1, name: 'Daily Progress Report', next: 'DailyProjectReport' };
const custom: Kind = {
  id: 1,
  name: 'Custom Progress Report',
  about: {
    title: 'About Custom Progress Report',
    text: "CPR lets you choose the timeframe, task types (design, development, etc.), and team members to get a consolidated report that truly reflects your project's progress.",
  },
  next: 'SelectProjectsCPR',
};
const kinds: Kind[] = [
  daily,
  {
    id: 1,
    name: 'Team’s Daily Progress Report',
    about: {
      title: 'About Team’s DPR',
      text: "This report offers a consolidated view of everyone's daily progress, updated directly by your teammates.",
    },
    next: 'SelectProjectsForTDPR',
  },
  {
    id: 1,
    name: 'Weekly Progress Report',
    about: {
      title: 'About Weekly Progress Report',
      text: "WPR a powerful tool that automatically generates a comprehensive report summarizing your entire project's progress for the past week.",
    },
    next: 'AddRemarksWPR',
  },
  custom,
];

/** Asks for the kind of a new report and opens its first step. */
export const CreateSheet = ({ control }: { control: SheetControl }) => (
  <Sheet control={control}>
    <Choice control={control} />
  </Sheet>
);

/** Mounted only while the sheet is open, so that each opening starts with the daily report. */
function Choice({ control }: { control: SheetControl }) {
  const navigation = useReportNavigation();
  const [kind, setKind] = useState(daily);
  const { about, next } = kind;
  const goOn = () =>
    control.close(() => {
      // The steps of a team's report open in the staff stack, not in the stack of the reports.
      if (next === 'SelectProjectsForTDPR') navigation.getParent<StaffNavigation>()?.navigate(next);
      else navigation.navigate(next);
    });
  return (
    <>
      <View style={styles.content}>
        <FullCustomDropDown
          data={kinds}
          onSelect={setKind}
          customButton={() => (
            <View style={styles.kind}>
              <Text style={styles.name}>{kind.name}</Text>
              <Icon name="chevron-down" />
            </View>
          )}
          customChild={({ name }) => <Text style={styles.option}>{name}</Text>}
        />
        {about ? (
          <>
            {kind === custom && <DateRangePicker />}
            <View style={styles.title}>
              <Icon name="information-outline" color={colors.primary} />
              <Text style={type.heading}>{about.title}</Text>
            </View>
            <Text style={type.body}>{about.text}</Text>
            <Text style={type.body}>{NO_UPDATES}</Text>
          </>
        ) : (
          <>
            <Text accessibilityRole="header" style={type.heading}>
              Create Daily Report
            </Text>
            <Button kind="outlined" label="Need to Update Tasks?" onPress={goOn} />
            <Button label="Create Report Now" onPress={() => control.close(() => navigation.navigate('ReportScreen'))} />
          </>
        )}
      </View>
      {about && <StepFoot back={{ label: 'Previous', onPress: () => {} }} next={{ label: 'Next', onPress: goOn }} />}
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.l, paddingTop: 0 },
  kind: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: touch,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  name: { ...type.label, flex: 1 },
  option: { ...type.body, padding: space.m },
  title: { flexDirection: 'row', alignItems: 'center', gap: space.s },
});
