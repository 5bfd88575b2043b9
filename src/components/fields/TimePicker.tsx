import dayjs from 'dayjs';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Dialog } from '@/components/overlay/Dialog';
import { space, touch, type } from '@/theme';
import { PickerCell } from './PickerCell';

type Props = {
  visible: boolean;
  /** The time that the picker opens with; by default the current one. */
  value?: Date;
  /** Called with the picked time, on the day of `value` or today. */
  onConfirm: (time: Date) => void;
  onCancel: () => void;
};

export function TimePicker({ visible, onCancel, ...rest }: Props) {
  return (
    <Dialog visible={visible} onDismiss={onCancel} style={styles.card}>
      <Picker onCancel={onCancel} {...rest} />
    </Dialog>
  );
}

const HOURS = [12, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];
const MINUTES = HOURS.map((_, at) => at * 5);
const NOON = 12;

/** Shows hours and minutes at once: the user picks a time with two taps and needn't aim precisely. */
function Picker({ value, onConfirm, onCancel }: Omit<Props, 'visible'>) {
  const [picked, setPicked] = useState(() => dayjs(value).startOf('minute'));
  const half = picked.hour() < NOON ? 0 : NOON;
  return (
    <>
      <View style={styles.row}>
        <Text accessibilityRole="header" accessibilityLiveRegion="polite" style={styles.picked}>
          {picked.format('h:mm A')}
        </Text>
        {([0, NOON] as const).map((start) => (
          <PickerCell
            key={start}
            text={start === 0 ? 'AM' : 'PM'}
            selected={half === start}
            style={styles.half}
            onPress={() => setPicked(picked.hour((picked.hour() % NOON) + start))}
          />
        ))}
      </View>
      <ScrollView style={styles.body}>
        <Text style={styles.caption}>Hour</Text>
        <View style={styles.grid}>
          {HOURS.map((hour, at) => (
            <PickerCell
              key={hour}
              text={String(hour)}
              label={`${hour} o'clock`}
              selected={picked.hour() % NOON === at}
              style={styles.cell}
              onPress={() => setPicked(picked.hour(at + half))}
            />
          ))}
        </View>
        <View style={styles.row}>
          <Text style={styles.caption}>Minute</Text>
          {([-1, 1] as const).map((step) => (
            <IconButton
              key={step}
              icon={step < 0 ? 'minus' : 'plus'}
              label={step < 0 ? 'One minute earlier' : 'One minute later'}
              // Stay within the hour: otherwise the day could change unnoticed.
              onPress={() => setPicked(picked.minute((picked.minute() + step + 60) % 60))}
            />
          ))}
        </View>
        <View style={styles.grid}>
          {MINUTES.map((minute) => (
            <PickerCell
              key={minute}
              text={String(minute).padStart(2, '0')}
              label={`${minute} minutes`}
              selected={picked.minute() === minute}
              style={styles.cell}
              onPress={() => setPicked(picked.minute(minute))}
            />
          ))}
        </View>
      </ScrollView>
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={onCancel} />
        <Button kind="text" label="OK" onPress={() => onConfirm(picked.toDate())} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.s, maxWidth: 340 },
  row: { flexDirection: 'row', alignItems: 'center' },
  picked: { ...type.title, flex: 1, paddingHorizontal: space.m },
  half: { width: 56, height: touch },
  // On a low screen the hours and minutes scroll above the buttons.
  body: { flexGrow: 0, flexShrink: 1 },
  caption: { ...type.small, flex: 1, paddingHorizontal: space.m, paddingVertical: space.xs },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 6}%`, height: touch },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.s },
});
