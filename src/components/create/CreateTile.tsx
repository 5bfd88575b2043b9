import { Pressable, StyleSheet, Text } from 'react-native';
import { FeatureIcon } from '@/components/FeatureIcon';
import type { FeatureKind } from '@/domain/features';
import { colors, radius, space, type } from '@/theme';

type Props = { label: string; icon: FeatureKind; onPress: () => void };

export const CreateTile = ({ label, icon, onPress }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    onPress={onPress}
  >
    <FeatureIcon kind={icon} size={48} />
    <Text numberOfLines={2} maxFontSizeMultiplier={1.5} style={styles.label}>
      {label}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  tile: { flex: 1, alignItems: 'center', gap: space.s, paddingVertical: space.m, borderRadius: radius.card },
  pressed: { backgroundColor: colors.selected },
  label: { ...type.body, textAlign: 'center' },
});
