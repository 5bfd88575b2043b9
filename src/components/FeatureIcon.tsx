import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { colors, featureColors, radius } from '@/theme';

export type FeatureKind = keyof typeof featureColors;

const glyphs = {
  files: 'folder',
  accounts: 'cash-multiple',
  mom: 'note-text',
  projects: 'office-building',
  tasks: 'clipboard-check',
  quotation: 'file-document-edit',
  orders: 'cart',
  timelines: 'chart-gantt',
  reports: 'chart-box',
  leads: 'account-star',
  notes: 'pencil',
  issues: 'alert',
  material: 'package-variant-closed',
  rfi: 'comment-question',
  staff: 'account-hard-hat',
} satisfies Record<keyof typeof featureColors, IconName>;

/** The white glyph of a feature on its own colour. */
export function FeatureIcon({ kind, size = 40 }: { kind: FeatureKind; size?: number }) {
  return (
    <View style={[styles.tile, { width: size, height: size, backgroundColor: featureColors[kind] }]}>
      <Icon name={glyphs[kind]} size={size * 0.6} color={colors.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.card },
});
