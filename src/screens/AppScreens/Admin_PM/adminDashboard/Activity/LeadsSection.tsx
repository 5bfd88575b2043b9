import { StyleSheet, Text, View } from 'react-native';
import { isLargeText, scaledLines, textScale } from '@/components/textScale';
import type { LeadCounts } from '@/domain/dashboard/types';
import type { useStaffNavigation } from '@/navigation/navigationRef';
import { colors, radius, space, type } from '@/theme';
import { leadShares } from './figures';
import { Section } from './Section';

type Props = { navigation: ReturnType<typeof useStaffNavigation>; leadsCounts: Partial<LeadCounts> };

export function LeadsSection({ navigation, leadsCounts }: Props) {
  return (
    <Section
      title="Leads"
      note={`Total Leads: ${leadsCounts.totalCount ?? 0}`}
      onViewAll={() => navigation.navigate('Leads_Home')}
    >
      {leadShares(leadsCounts).map(({ label, color, count, share }) => (
        <View key={label} style={styles.row}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <Text numberOfLines={scaledLines(1)} style={styles.label}>
            {`${label} (${count})`}
          </Text>
          {!isLargeText() && (
            <View style={styles.track}>
              <View style={[styles.fill, { width: `${share}%`, backgroundColor: color }]} />
            </View>
          )}
          <Text style={styles.share}>{`${share}%`}</Text>
        </View>
      ))}
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 32 * textScale() },
  dot: { width: 8, height: 8, borderRadius: 4 },
  label: { ...type.body, ...(isLargeText() ? { flex: 1 } : { width: 136 * textScale() }) },
  track: { flex: 1, height: 8, borderRadius: radius.pill, backgroundColor: colors.quiet, overflow: 'hidden' },
  fill: { height: '100%' },
  share: { ...type.label, width: 40 * textScale(), textAlign: 'right' },
});
