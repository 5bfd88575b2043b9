import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { labelOf } from '@/domain/leads/statuses';
import type { LeadRecord } from '@/domain/leads/types';
import { formatDate } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import { shortname } from '@/services/names';
import { colors, radius, space, tones, touch, type } from '@/theme';
import { ContactRow } from './ContactRow';

export type MenuOption = { label: string; act: (lead: LeadRecord) => void };

type Props = {
  data: LeadRecord;
  currencySymbol?: string;
  /** Leads are being picked to be assigned: whether this one is. */
  picked?: boolean;
  options: MenuOption[];
  /** Opens the lead, or the project that was made from it. */
  onPress: (lead: LeadRecord) => void;
  onLongPress?: (lead: LeadRecord) => void;
  /** Always the lead itself. */
  onName: (lead: LeadRecord) => void;
  onMail: (lead: LeadRecord) => void;
};

/** One lead: who it is, where it stands, and the ways to reach it. */
export function LeadsDetailCard({ data, currencySymbol = '', picked, options, ...presses }: Props) {
  const { firstName = '', lastName = '', budget, address = '', leadStatus, leadSource } = data;
  const name = `${firstName} ${lastName}`.trim().toUpperCase();
  const last = data.leadUpdates?.at(-1);
  const isOpen = data.isProjectCreated === false;
  return (
    <View style={styles.card}>
      <View>
        {/* Under the buttons that lie on it. */}
        <Pressable
          accessibilityRole={picked === undefined ? 'button' : 'checkbox'}
          accessibilityLabel={picked === undefined ? `Open ${name}` : name}
          aria-checked={picked}
          style={({ pressed }) => [StyleSheet.absoluteFill, styles.ground, (pressed || picked) && styles.pressed]}
          onPress={() => presses.onPress(data)}
          onLongPress={() => presses.onLongPress?.(data)}
        />
        <View style={styles.upper}>
          <View style={styles.head}>
            <View style={styles.badge}>
              <Text style={styles.initials}>{shortname(firstName.trim()).slice(0, 1) + shortname(lastName.trim()).slice(0, 1)}</Text>
            </View>
            <View style={styles.names}>
              <Pressable accessibilityRole="link" hitSlop={{ top: space.s, bottom: space.xs }} style={styles.name} onPress={() => presses.onName(data)}>
                <Text numberOfLines={1} style={type.heading}>
                  {name}
                </Text>
              </Pressable>
              <View style={styles.line}>
                <Text style={type.small}>{formatDate(data.updatedAt, 'DD/MM/YYYY')}</Text>
                {leadStatus === 1 && <Text style={styles.new}>New</Text>}
                <Text numberOfLines={1} style={styles.address}>
                  {address.toUpperCase()}
                </Text>
              </View>
            </View>
            {isOpen && picked !== undefined && (
              <View style={styles.corner}>
                <Icon name={picked ? 'check-circle' : 'checkbox-blank-circle-outline'} color={picked ? colors.primary : colors.outline} />
              </View>
            )}
            {isOpen && picked === undefined && options.length > 0 && (
              <FloatingList
                rows={options}
                text={({ label }) => label}
                button={() => <Icon name="dots-vertical" />}
                buttonLabel={`Options of ${name}`}
                buttonStyle={styles.corner}
                edge="right"
                width={160}
                onPick={({ act }) => act(data)}
              />
            )}
          </View>
          <View style={styles.details}>
            <Detail label="Budget">{`${currencySymbol} ${currencyFormat(budget) ?? ''}`.trim() || '-'}</Detail>
            <Detail label="Lead Status">{labelOf('card', leadStatus) ?? '-'}</Detail>
            <Detail label="Call status">{last?.callLeadStatus ? labelOf('lastCall', last.callLeadStatus) : '-'}</Detail>
            <Detail label="Last Call">{last?.updateDate || '-'}</Detail>
            <Detail label="Source" wide>{leadSource || '-'}</Detail>
          </View>
        </View>
      </View>
      <ContactRow lead={data} onMail={() => presses.onMail(data)} />
    </View>
  );
}

const Detail = ({ label, children, wide = false }: { label: string; children: ReactNode; wide?: boolean }) => (
  <View style={[styles.detail, wide && styles.wide]}>
    <Text style={type.small}>{label}</Text>
    <Text numberOfLines={1} style={type.label}>
      {children}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.m,
    marginBottom: space.m,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.card,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  ground: { backgroundColor: colors.white },
  pressed: { backgroundColor: tones.violet.backgroundColor },
  upper: { gap: space.m, padding: space.m, pointerEvents: 'box-none' },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m, pointerEvents: 'box-none' },
  badge: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
    pointerEvents: 'none',
  },
  initials: { ...type.label, color: colors.primary },
  names: { flex: 1, pointerEvents: 'box-none' },
  name: { alignSelf: 'flex-start', maxWidth: '100%' },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s, pointerEvents: 'none' },
  new: { ...type.small, ...tones.violet, paddingHorizontal: space.s, borderRadius: radius.pill, overflow: 'hidden' },
  address: { ...type.small, flex: 1 },
  corner: { width: touch, height: touch, margin: -space.s, alignItems: 'center', justifyContent: 'center' },
  details: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.s, pointerEvents: 'none' },
  detail: { width: '33.3%', paddingRight: space.s },
  wide: { width: '66.6%' },
});
