import { StyleSheet, Text, View } from 'react-native';
import { DateField, TimeField } from '@/components/fields/PickerFields';
import { space, type } from '@/theme';
import type { Span } from './filters';

type Props = { kind: 'days' | 'time'; span?: Span; onChange: (span: Span) => void };

/** Picks a first and a last day, or time of day. */
export function SpanPane({ kind, span = {}, onChange }: Props) {
  const ends = [
    { form: 'Do MMM, YY', value: span.start, onPick: (start: Date) => onChange({ ...span, start }) },
    { form: 'Do MMM YY', value: span.end, onPick: (end: Date) => onChange({ ...span, end }) },
  ];
  const [first, last] = ends.map(({ form, ...end }, at) =>
    kind === 'days' ? (
      <DateField key={at} label="Select Date" spoken={`Select Date, ${at === 0 ? 'from' : 'to'}`} format={form} {...end} />
    ) : (
      <TimeField key={at} label="Select Time" spoken={`Select Time, ${at === 0 ? 'from' : 'to'}`} {...end} />
    ),
  );
  return (
    <View style={styles.pane}>
      {first}
      <Text style={styles.to}>to</Text>
      {last}
    </View>
  );
}

const styles = StyleSheet.create({
  pane: { gap: space.xs, paddingVertical: space.s },
  to: { ...type.body, textAlign: 'center' },
});
