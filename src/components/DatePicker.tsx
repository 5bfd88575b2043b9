import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Calendar, en, registerTranslation } from 'react-native-paper-dates';
import { Button } from '@/components/Button';
import { Dialog } from '@/components/overlay/Dialog';
import { space } from '@/theme';

registerTranslation('en', en);

type Props = {
  visible: boolean;
  value?: Date;
  min?: Date;
  max?: Date;
  onConfirm: (date: Date) => void;
  onCancel: () => void;
};

export function DatePicker({ visible, onCancel, ...rest }: Props) {
  return (
    <Dialog visible={visible} onDismiss={onCancel} title="Select date">
      <Days onCancel={onCancel} {...rest} />
    </Dialog>
  );
}

function Days({ value, min, max, onConfirm, onCancel }: Omit<Props, 'visible'>) {
  const [picked, setPicked] = useState(() => value ?? new Date());
  return (
    <>
      <View style={styles.days}>
        <Calendar
          locale="en"
          mode="single"
          date={picked}
          validRange={{ startDate: min, endDate: max }}
          onChange={({ date }) => date && setPicked(date)}
        />
      </View>
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={onCancel} />
        <Button kind="text" label="OK" onPress={() => onConfirm(picked)} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  days: { height: 340 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s },
});
