import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { textScale, wrapIfLargeText } from '@/components/textScale';
import type { AttendanceEntry } from '@/domain/attendance/types';
import { formatDate } from '@/services/dates';
import { card, colors, radius, space, touch, type } from '@/theme';

type Look = { text: string; color: string; backgroundColor: string };

const leave: Look = { text: 'Leave', color: colors.late, backgroundColor: '#FFEBEB' };
const statuses: Record<number, Look> = {
  1: { text: 'Present', color: '#32AA71', backgroundColor: '#EFFAF5' },
  2: { text: 'Half-Day', color: colors.primaryLight, backgroundColor: '#F3F1F8' },
};

export function AttendanceRecordCard({ data }: { data: AttendanceEntry }) {
  const [open, setOpen] = useState(false);
  const { text, color, backgroundColor } = statuses[data.status] ?? leave;
  return (
    <View style={styles.card}>
      <View style={[styles.columns, wrapIfLargeText()]}>
        <Column caption="Date" value={formatDate(data.date, 'DD/MM/YYYY')} />
        <Column caption="Project" value={data.projectName || '-'} wide />
        <Column caption="Punch In" value={formatDate(data.punch_in, 'h:mm A')} />
        <Column caption="Punch Out" value={formatDate(data.punch_out, 'h:mm A')} />
        <View style={[styles.status, { backgroundColor }]}>
          <Text style={[styles.statusText, { color }]}>{text}</Text>
        </View>
      </View>
      <View>
        <Text style={type.small}>From</Text>
        <Text style={type.body}>{data.location || '-'}</Text>
      </View>
      {data.reason ? (
        <View style={styles.part}>
          <Text style={type.small}>Reason</Text>
          <Text style={styles.box}>{data.reason}</Text>
        </View>
      ) : null}
      {data.managerComment ? (
        <View>
          <Pressable
            accessibilityRole="button"
            aria-expanded={open}
            onPress={() => setOpen(!open)}
            style={styles.toggle}
          >
            <Text style={styles.toggleText}>{'Admin Remark  '}</Text>
            <Icon name={open ? 'chevron-up' : 'chevron-down'} size={20} color={colors.primary} />
          </Pressable>
          {open && <Text style={styles.box}>{data.managerComment}</Text>}
        </View>
      ) : null}
    </View>
  );
}

type ColumnProps = { caption: string; value: string; wide?: boolean };

const Column = ({ caption, value, wide = false }: ColumnProps) => (
  <View style={wide ? styles.wide : styles.column}>
    <Text style={type.small}>{caption}</Text>
    <Text numberOfLines={1} style={styles.value}>
      {value}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: space.s,
    padding: space.m,
    ...card,
    backgroundColor: colors.white,
  },
  columns: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  column: { minWidth: 56 },
  wide: { flex: 1, minWidth: textScale() > 1 ? '40%' : 0 },
  value: { ...type.small, color: colors.text },
  // Every status has the same width, so that the columns line up from card to card.
  status: { width: 64 * textScale(), alignItems: 'center', paddingVertical: space.xs, borderRadius: radius.pill },
  statusText: type.small,
  part: { gap: space.xs },
  box: { ...type.body, overflow: 'hidden', padding: space.s, borderRadius: radius.field, backgroundColor: colors.surface },
  toggle: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', minHeight: touch },
  toggleText: { ...type.label, color: colors.primary },
});
