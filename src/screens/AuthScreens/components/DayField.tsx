/*
 * Shows a picked day in a box like a text field and opens a date picker when pressed. The caller
 * owns the day and its text; the only state here is the moment of opening, which controls the
 * picker's visibility, its upper limit and its starting day when none is picked yet.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { BorderLabel, outlined } from '@/components/fields/BorderLabel';
import { DatePicker } from '@/components/fields/DatePicker';
import { Icon } from '@/components/Icon';
import { colors, fonts, space } from '@/theme';

type Props = {
  /**
   * Serves as the placeholder while `shown` is empty, and moves to the border once there is a day
   * to show.
   */
  label: string;
  /** The picked day as it is shown. */
  shown: string;
  /**
   * Nothing here derives `shown` from this date, so the caller must change both together.
   */
  value?: Date;
  onPick: (day: Date) => void;
};

/** A day up to today, in the look of the text fields beside it. */
export function DayField({ label, shown, value, onPick }: Props) {
  // While the picker is open: when it was opened.
  const [opened, setOpened] = useState<Date>();
  // Clearing the time is what hides the picker. The next press takes a new time, so the limit is
  // right even if the screen has stayed open past midnight.
  const close = () => setOpened(undefined);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label} ${shown}`.trim()}
        style={[outlined.box, styles.box]}
        onPress={() => setOpened(new Date())}
      >
        {shown !== '' && <BorderLabel text={label} style={outlined.label} />}
        <Text numberOfLines={1} style={[styles.text, shown === '' && styles.empty]}>
          {shown || label}
        </Text>
        <Icon name="calendar-blank-outline" color="#4D4D4D" />
      </Pressable>
      <DatePicker
        visible={opened !== undefined}
        value={value ?? opened}
        max={opened}
        onCancel={close}
        onConfirm={(day) => {
          // Only confirming reports a day; cancelling closes the picker and leaves the caller's
          // value as it was.
          onPick(day);
          close();
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: space.l },
  text: { flex: 1, fontFamily: fonts.regular, fontSize: 16, color: '#4D4D4D' },
  empty: { color: colors.textSoft },
});
