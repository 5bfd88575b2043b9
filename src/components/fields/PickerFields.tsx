import { type ComponentProps, type ReactNode, useState } from 'react';
import { Pressable } from 'react-native';
import { FloatingList } from '@/components/overlay/FloatingList';
import { type DateValue, formatDate, momentOf, parseDateOrTime } from '@/services/dates';
import { DatePicker } from './DatePicker';
import { TextField } from './TextField';
import { TimePicker } from './TimePicker';

// Fields that look like the `TextField`s beside them and open a picker.

type Look = Pick<ComponentProps<typeof TextField>, 'label' | 'error' | 'missing' | 'message' | 'color' | 'outline' | 'style'>;
type Moment = Look & {
  onPick: (picked: Date) => void;
  /** What screen readers say instead of the label, where several fields of a screen have the same one. */
  spoken?: string;
  /** The format of the shown value, such as "DD/MM/YYYY". */
  format?: string;
};

const nameOf = ({ label, error, message }: Look, shown: string) =>
  [label.trim(), shown, error && message].filter(Boolean).join(' ');

type ButtonProps = Look & Pick<Moment, 'spoken'> & Pick<ComponentProps<typeof TextField>, 'icon'> & { shown: string; onPress: () => void };

export const FieldButton = ({ shown, spoken, onPress, style, ...look }: ButtonProps) => (
  <Pressable accessibilityRole="button" accessibilityLabel={nameOf({ ...look, label: spoken ?? look.label }, shown)} style={style} onPress={onPress}>
    <TextField {...look} value={shown} inButton />
  </Pressable>
);

type Limit = Date | 'today';
type Days = { value: DateValue; min?: Limit; max?: Limit; onPick: (picked: Date) => void };

/** Lets the user pick a day. `children` draws the button that opens the picker. */
export function DayPicker({ value, onPick, min, max, children }: Days & { children: (open: () => void) => ReactNode }) {
  // The moment when the picker was opened, which decides what "today" is; undefined while it is closed.
  const [opened, setOpened] = useState<Date>();
  const close = () => setOpened(undefined);
  return (
    <>
      {children(() => setOpened(new Date()))}
      <DatePicker
        visible={opened !== undefined}
        value={momentOf(value) ?? opened}
        min={min === 'today' ? opened : min}
        max={max === 'today' ? opened : max}
        onCancel={close}
        onConfirm={(day) => {
          onPick(day);
          close();
        }}
      />
    </>
  );
}

export const DateField = ({ value, onPick, format = 'DD/MM/YYYY', min, max, ...look }: Moment & Days) => (
  <DayPicker value={value} min={min} max={max} onPick={onPick}>
    {(open) => (
      <FieldButton {...look} shown={value ? formatDate(value, format) : ''} icon="calendar-blank-outline" onPress={open} />
    )}
  </DayPicker>
);

type TimeProps = Moment &
  Pick<ComponentProps<typeof TextField>, 'icon'> & {
  /** A moment, or a time as the services store it: "9:05 PM". */
  value: DateValue;
};

export function TimeField({ value, onPick, format = 'h:mm A', icon = 'clock-outline', ...look }: TimeProps) {
  const [open, setOpen] = useState(false);
  const time = parseDateOrTime(value);
  return (
    <>
      <FieldButton {...look} shown={time ? formatDate(time, format) : ''} icon={icon} onPress={() => setOpen(true)} />
      <TimePicker
        visible={open}
        value={time}
        onCancel={() => setOpen(false)}
        onConfirm={(picked) => {
          onPick(picked);
          setOpen(false);
        }}
      />
    </>
  );
}

type SelectProps<Row> = Look & {
  rows: readonly Row[];
  text: (row: Row) => string;
  value: Row | undefined;
  onPick: (row: Row) => void;
  /** Puts a search field above the list. */
  search?: boolean;
  /** Shown in the list when it has no rows. */
  emptyText?: string;
  onOpen?: () => void;
};

/** Lets the user pick one of a few rows from a list under the field. */
export const SelectField = <Row,>({ rows, text, value, onPick, search, emptyText, onOpen, style, ...look }: SelectProps<Row>) => {
  const shown = value === undefined ? '' : text(value);
  return (
    <FloatingList
      rows={rows}
      text={text}
      isSelected={(row) => row === value}
      search={search}
      emptyText={rows.length === 0 ? emptyText : undefined}
      buttonLabel={nameOf(look, shown)}
      buttonStyle={style}
      button={(open) => <TextField {...look} value={shown} icon={open ? 'chevron-up' : 'chevron-down'} inButton />}
      onPick={onPick}
      onOpen={onOpen}
    />
  );
};
