import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Fact } from '@/components/Fact';
import { Icon } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { PersonBadge } from '@/components/PersonBadge';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import { labelOf } from '@/domain/leads/statuses';
import type { LeadRecord } from '@/domain/leads/types';
import { formatDate } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import { firstLetter } from '@/services/names';
import { card, colors, space, tag, tagColors, touch, type } from '@/theme';
import { ContactRow } from './ContactRow';

export type MenuOption = { label: string; act: (lead: LeadRecord) => void };

type Props = {
  data: LeadRecord;
  currencySymbol?: string;
  /** Whether this lead is picked to be assigned. Undefined while the user isn't picking leads. */
  picked?: boolean;
  /** Whether the lead's project is being opened. */
  opening: boolean;
  options: MenuOption[];
  /** Opens the lead, or the project that was made from it. */
  onPress: (lead: LeadRecord) => void;
  onLongPress?: (lead: LeadRecord) => void;
  /** Opens the lead, even if it has a project. */
  onName: (lead: LeadRecord) => void;
  onMail: (lead: LeadRecord) => void;
};

/** A lead's card: its name, its status, and buttons to contact it. */
export function LeadsDetailCard({ data, currencySymbol = '', picked, opening, options, ...presses }: Props) {
  const { firstName = '', lastName = '', budget, address = '', leadStatus, leadSource } = data;
  const name = `${firstName} ${lastName}`.trim().toUpperCase();
  const last = data.leadUpdates?.at(-1);
  const initials = [firstName, lastName].map((part) => firstLetter(part.trim()).toUpperCase()).join('');
  const isOpen = data.isProjectCreated === false;
  return (
    <View style={styles.card}>
      <View>
        {/* This button fills the card and lies below the other buttons. */}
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
              <PersonBadge size={40} letters={initials} color={colors.selected} ink={colors.primary} />
            </View>
            <View style={styles.names}>
              <Pressable accessibilityRole="link" style={styles.name} onPress={() => presses.onName(data)}>
                <Text numberOfLines={scaledLines(1)} style={type.heading}>
                  {name}
                </Text>
              </Pressable>
              <View style={styles.line}>
                <Text style={type.small}>{formatDate(data.updatedAt, 'DD/MM/YYYY')}</Text>
                {leadStatus === 1 && <Text style={styles.new}>New</Text>}
                <Text numberOfLines={scaledLines(1)} style={styles.address}>
                  {address.toUpperCase()}
                </Text>
              </View>
            </View>
            {opening && <ActivityIndicator size={20} color={colors.primary} accessibilityLabel="Opening" />}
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
          <View style={styles.facts}>
            <Fact label="Budget" text={`${currencySymbol} ${currencyFormat(budget) ?? ''}`.trim() || '-'} />
            <Fact label="Lead Status" text={labelOf('card', leadStatus) ?? '-'} />
            <Fact label="Call status" text={last?.callLeadStatus ? labelOf('lastCall', last.callLeadStatus) : '-'} />
          </View>
          <View style={styles.facts}>
            <Fact label="Last Call" text={last?.updateDate || '-'} />
            <Fact label="Source" share={2} numberOfLines={1} text={leadSource || '-'} />
          </View>
        </View>
      </View>
      <ContactRow name={name} lead={data} onMail={() => presses.onMail(data)} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.m,
    marginBottom: space.m,
    ...card,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  ground: { backgroundColor: colors.white },
  pressed: { backgroundColor: tagColors.violet.backgroundColor },
  upper: { gap: space.m, padding: space.m, pointerEvents: 'box-none' },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m, pointerEvents: 'box-none' },
  badge: { pointerEvents: 'none' },
  names: { flex: 1, pointerEvents: 'box-none' },
  // Padding makes the name high enough to tap. Negative margins keep the layout around it.
  name: { alignSelf: 'flex-start', maxWidth: '100%', marginTop: -space.m, paddingTop: space.m, marginBottom: -space.s, paddingBottom: space.s },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: space.s, pointerEvents: 'none', ...wrapIfLargeText() },
  new: { ...tag, ...tagColors.violet, flexShrink: 0 },
  address: { ...type.small, flexShrink: 1 },
  corner: { width: touch, height: touch, margin: -space.s, alignItems: 'center', justifyContent: 'center' },
  facts: { flexDirection: 'row', rowGap: space.s, pointerEvents: 'none', ...wrapIfLargeText() },
});
