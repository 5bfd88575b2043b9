import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { Checkbox } from '@/components/fields/Checkbox';
import { TimeField } from '@/components/fields/PickerFields';
import { taskLook } from '@/components/fields/TaskField';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import { notifyWorkTimingSaved } from '@/domain/company/notices';
import { editWorkTiming, getCompanySettingDetails, settingsIn } from '@/domain/company/requests';
import type { WorkTimingEntry } from '@/domain/company/types';
import { useLeaving } from '@/navigation/useLeaving';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { formatDate } from '@/services/dates';
import { useAction, useLoaded } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { card, colors, radius, space, type } from '@/theme';

const NO_TIME = '-';

/** Shows and edits the working hours of each weekday. */
export function CompanyWorkingTimeScreen() {
  const mayEdit = useRight('companyDetails', 'edit');
  const settings = useLoaded('settings', getCompanySettingDetails, settingsIn, { atOnce: false });
  useReloadOnFocus(settings);
  const stored = settings.data?.workTiming;
  const [isEditing, setEditing] = useState(false);
  /** Days that the user has edited and not saved yet. Each is kept whole: its holiday mark and its times belong together. */
  const [edited, setEdited] = useState<WorkTimingEntry[]>([]);
  const withEdited = (days: WorkTimingEntry[]) => days.map((entry) => edited.find(({ day }) => day === entry.day) ?? entry);

  const change = (entry: WorkTimingEntry, changes: Partial<WorkTimingEntry>) =>
    setEdited((before) => [...before.filter(({ day }) => day !== entry.day), { ...entry, ...changes }]);

  const [save, saving] = useAction(async () => {
    setEditing(false);
    if (edited.length === 0) return;
    const { error } = await editWorkTiming(({ workTiming }) => ({ workTiming: withEdited(workTiming) }));
    if (error) return notStored('Error while saving the working time : ', error);
    // Show the changes at once: the reload takes a while on a poor connection.
    settings.setData((before) => before && { ...before, workTiming: withEdited(before.workTiming) });
    setEdited([]);
    void notifyWorkTimingSaved();
    await settings.reload();
  });
  const week = (isEditing || saving) && stored ? withEdited(stored) : stored;
  const leave = useLeaving(edited.length > 0, { sending: saving });

  return (
    <Screen
      title="Work Timing"
      onBack={leave}
      right={
        mayEdit &&
        stored && (
          <Button
            kind="text"
            label={isEditing ? 'Save' : 'Edit'}
            busy={saving}
            onPress={() => (isEditing ? void save() : setEditing(true))}
          />
        )
      }
    >
      <LoadedList
        list={{ ...settings, data: week }}
        keyOf={({ day }) => day}
        empty={<EmptyState icon="clock-outline" title="No working days to show" />}
        style={styles.list}
        drawRow={(entry, at) => (
          <Day
            entry={entry}
            onChange={isEditing ? (changes) => change(entry, changes) : undefined}
            // The stored times, which return when the user unmarks a holiday.
            times={stored?.[at]}
          />
        )}
      />
    </Screen>
  );
}

type DayProps = {
  entry: WorkTimingEntry;
  times?: Pick<WorkTimingEntry, 'startTime' | 'endTime'>;
  /** If missing, the day can only be read. */
  onChange?: (changes: Partial<WorkTimingEntry>) => void;
};

function Day({ entry: { day, isHoliday, startTime, endTime }, times, onChange }: DayProps) {
  const toggle = () =>
    onChange?.(
      isHoliday
        ? { isHoliday: false, startTime: times?.startTime ?? NO_TIME, endTime: times?.endTime ?? NO_TIME }
        : { isHoliday: true, startTime: NO_TIME, endTime: NO_TIME },
    );
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.name}>{day}</Text>
        {onChange ? (
          <Checkbox label="Marked as holiday" checked={isHoliday} onPress={toggle} />
        ) : (
          isHoliday && <Text style={styles.holiday}>Marked as holiday</Text>
        )}
      </View>
      {onChange && !isHoliday ? (
        <View style={styles.row}>
          <TimeField
            {...taskLook}
            label="From : "
            icon="chevron-down"
            value={startTime}
            style={styles.fill}
            onPick={(picked) => onChange({ startTime: formatDate(picked, 'h:mm A') })}
          />
          <TimeField
            {...taskLook}
            label="To : "
            icon="chevron-down"
            value={endTime}
            style={styles.fill}
            onPick={(picked) => onChange({ endTime: formatDate(picked, 'h:mm A') })}
          />
        </View>
      ) : (
        <View style={[styles.row, wrapIfLargeText(), styles.bar, isHoliday && styles.off]}>
          <Text style={type.body}>{`From : ${startTime}`}</Text>
          <Text style={type.body}>{`To : ${endTime} `}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.m },
  card: { gap: space.s, padding: space.m, ...card },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 28 },
  head: { flexDirection: 'row', alignItems: 'center', columnGap: space.m, minHeight: 28, ...wrapIfLargeText() },
  name: { ...type.heading, ...fillRow() },
  fill: { flex: 1 },
  holiday: { ...type.body, color: colors.textSoft },
  bar: { justifyContent: 'space-between', rowGap: 0, paddingHorizontal: space.m, paddingVertical: space.s, borderRadius: radius.field, backgroundColor: colors.selected },
  off: { backgroundColor: colors.quiet, opacity: 0.7 },
});
