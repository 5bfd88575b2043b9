import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { DateField } from '@/components/fields/PickerFields';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { changeObservation } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { dayOf } from '@/services/days';
import { useAction } from '@/services/loading';
import { after, useLater } from '@/services/timing';
import { space } from '@/theme';

type Props = {
  sheetRef: SheetControl;
  data: TaskRecord;
  prevEndDate: string | undefined;
  /** Receives the stored changes, to show them at once. */
  updateFunction: (changes: Partial<TaskRecord>) => void;
  successMessage: () => void;
};

/** Changes the end date of an observation. */
export function ModifyDateSheet({ sheetRef, data, prevEndDate, updateFunction, successMessage }: Props) {
  const [day, setDay] = useState(() => new Date(dayOf(prevEndDate || new Date())));
  const later = useLater();
  const [accept, accepting] = useAction(async () => {
    const endDate = day.toISOString();
    const { error } = await changeObservation(data._id, { endDate });
    if (error) return notStored('Error while moving the end of an observation : ', error);
    after(200, () => {
      sheetRef.close();
      // The task loads again, which removes this sheet before it could call anything on closing.
      updateFunction({ endDate, plannedEndDate: endDate });
      successMessage();
    });
  });
  return (
    <Sheet control={sheetRef} height={useWindowDimensions().height * 0.3} title="Modify End Date">
      <View style={styles.content}>
        <DateField label="Select Date" value={day} format="DD-MM-YYYY" min="today" onPick={setDay} />
        <View style={styles.buttons}>
          <Button kind="outlined" label="Cancel" style={styles.button} onPress={() => later(300, () => sheetRef.close())} />
          <Button label="Accept" busy={accepting} style={styles.button} onPress={accept} />
        </View>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'space-between', padding: space.l, paddingTop: 0 },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
});
