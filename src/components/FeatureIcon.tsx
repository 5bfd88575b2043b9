import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { colors, radius } from '@/theme';

export type FeatureKind = keyof typeof tiles;

const tiles = {
  files: { glyph: 'folder', color: '#F9A03F' },
  accounts: { glyph: 'cash-multiple', color: colors.primaryLight },
  mom: { glyph: 'note-text', color: '#32908F' },
  projects: { glyph: 'office-building', color: '#0B666A' },
  tasks: { glyph: 'clipboard-check', color: '#0077B6' },
  quotation: { glyph: 'file-document-edit', color: '#2A8F5F' },
  orders: { glyph: 'cart', color: '#9E1946' },
  timelines: { glyph: 'chart-gantt', color: '#3D5A80' },
  reports: { glyph: 'chart-box', color: '#9A5B1E' },
  leads: { glyph: 'account-star', color: '#8E3B8A' },
  notes: { glyph: 'pencil', color: '#796A00' },
  issues: { glyph: 'alert', color: '#BD3A34' },
  material: { glyph: 'package-variant-closed', color: '#7D5A3C' },
  rfi: { glyph: 'comment-question', color: '#41699C' },
  staff: { glyph: 'account-hard-hat', color: colors.outline },
} satisfies Record<string, { glyph: IconName; color: string }>;

export const featureColor = (kind: FeatureKind) => tiles[kind].color;

/** The white glyph of a feature on its own colour. */
export function FeatureIcon({ kind, size = 40 }: { kind: FeatureKind; size?: number }) {
  const { glyph, color } = tiles[kind];
  return (
    <View style={[styles.tile, { width: size, height: size, backgroundColor: color }]}>
      <Icon name={glyph} size={size * 0.6} color={colors.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.card },
});
