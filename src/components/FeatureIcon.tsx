import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { type FeatureKind, features } from '@/domain/features';
import { colors, radius } from '@/theme';

/** A feature's white icon on a tile in the feature's colour. */
export function FeatureIcon({ kind, size = 40 }: { kind: FeatureKind; size?: number }) {
  return (
    <View style={[styles.tile, { width: size, height: size, backgroundColor: features[kind].color }]}>
      <Icon name={features[kind].icon} size={size * 0.6} color={colors.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.card },
});
