import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { DateField } from '@/components/fields/PickerFields';
import { TaskField, taskLook } from '@/components/fields/TaskField';
import { Sheet, type SheetControl, useSheetPhase } from '@/components/overlay/Sheet';
import { prepareHolidayNotice } from '@/domain/company/notices';
import { addHolidays } from '@/domain/company/requests';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import { useCloseStored } from '@/navigation/useMoveOn';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import { colors, space, type } from '@/theme';

type Props = {
  addOrEditHolidayBottomSheetRef: SheetControl;
  /** Reloads the list behind the sheet. */
  getAllHolidays: () => void;
};

type Draft = { key: number; picked?: Date; event: string };

const empty: Draft[] = [{ key: 0, event: '' }];

/** Adds any number of holidays at once. Closing the sheet discards what was entered. */
export const AddOrEditHolidayBottomSheet = (props: Props) =>
  useSheetPhase(props.addOrEditHolidayBottomSheetRef) !== 'closed' && <HolidaySheet {...props} />;

function HolidaySheet({ addOrEditHolidayBottomSheetRef: control, getAllHolidays }: Props) {
  const kept = useKeptForm('holidays', useSheetPhase(control) === 'closing');
  const saveId = useKeptSaveId(kept);
  const [drafts, setDrafts] = useKept(kept, 'drafts', empty);
  return (
    // People tap outside a field to hide the keyboard. After an entry, such a tap must not close the sheet.
    <Sheet control={control} height={470} closesOutside={drafts === empty}>
      <Rows
        saveId={saveId}
        drafts={drafts}
        setDrafts={setDrafts}
        onSaved={() => {
          control.close();
          getAllHolidays();
        }}
      />
    </Sheet>
  );
}

type RowsProps = { saveId: string; drafts: Draft[]; setDrafts: (change: (before: Draft[]) => Draft[]) => void; onSaved: () => void };

function Rows({ saveId, drafts, setDrafts, onSaved }: RowsProps) {
  const form = useForm();
  const closeStored = useCloseStored();
  const change = (key: number, changes: Partial<Draft>) =>
    setDrafts((before) => before.map((draft) => (draft.key === key ? { ...draft, ...changes } : draft)));

  const [save, saving] = useAction(async () => {
    if (drafts.some(({ picked, event }) => !picked || event === '')) {
      form.check();
      return void alertLater(1000, 'Please fill all fields !!!', 'error');
    }
    const tell = await prepareHolidayNotice();
    const holidays = drafts.map(({ picked, event }) => ({
      date: formatDate(picked, 'D MMM, YY'),
      day: formatDate(picked, 'dddd'),
      event,
    }));
    const { error } = await addHolidays(holidays, saveId);
    if (error) return notStored('Error while adding holidays : ', error);
    void tell();
    closeStored(onSaved);
  });

  return (
    <>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={type.title}>
          Add Holiday
        </Text>
        <Button kind="text" label="Save" busy={saving} onPress={() => void save()} />
      </View>
      <FormScroll form={form} entries={drafts.length} style={styles.rows}>
        {drafts.map(({ key, picked, event }, at) => (
          <View key={key} role="group" accessibilityLabel={`S no. ${at + 1}`} style={styles.draft}>
            <View style={styles.number}>
              <Text style={type.label}>{`S no. ${at + 1}`}</Text>
              {at > 0 && (
                <IconButton
                  icon="trash-can-outline"
                  label={`Remove row ${at + 1}`}
                  color={colors.error}
                  onPress={() => setDrafts((before) => before.filter((draft) => draft.key !== key))}
                />
              )}
            </View>
            <DateField
              {...taskLook}
              label="Select date"
              value={picked}
              missing={!picked}
              min="today"
              format="D MMM, YY"
              onPick={(date) => change(key, { picked: date })}
            />
            <TaskField
              label="Event Name"
              value={event}
              missing={event === ''}
              maxLength={24}
              onChangeText={(text) => change(key, { event: text })}
            />
          </View>
        ))}
        <Button
          kind="text"
          icon="plus-circle-outline"
          label="Add Row"
          onPress={() => setDrafts((before) => [...before, { key: (before.at(-1)?.key ?? 0) + 1, event: '' }])}
        />
      </FormScroll>
    </>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: space.l,
    paddingRight: space.xs,
  },
  rows: { flex: 1 },
  draft: { gap: space.s },
  number: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
});
