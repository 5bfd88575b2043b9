import { Pressable, StyleSheet, Text } from 'react-native';
import { FeatureIcon } from '@/components/FeatureIcon';
import { features, type Tool } from '@/domain/features';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { radius, space, type } from '@/theme';

export function ToolsTab({ tool: { title, icon, opens } }: { tool: Tool }) {
  const navigation = useStaffNavigation();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      style={({ pressed }) => [styles.tile, { backgroundColor: `${features[icon].color}1A` }, pressed && styles.pressed]}
      onPress={() => navigation.navigate(...opens)}
    >
      <FeatureIcon kind={icon} size={48} />
      <Text style={type.label}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // This width puts two tiles in a row on any screen.
  tile: {
    width: '48.2%',
    aspectRatio: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    borderRadius: radius.card,
  },
  pressed: { opacity: 0.7 },
});
