import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { radius, space, type } from '@/theme';
import { lookOfTemplate, nameOfTemplate } from './templates';

/** Shows the type of meeting minutes, such as "Agenda". */
export function TemplateChip({ template, style }: { template: string; style?: StyleProp<TextStyle> }) {
  const { color, backgroundColor } = lookOfTemplate(template);
  return (
    <Text numberOfLines={1} style={[styles.chip, { color, backgroundColor }, style]}>
      {nameOfTemplate(template)}
    </Text>
  );
}

const styles = StyleSheet.create({
  chip: {
    ...type.label,
    maxWidth: 140,
    flexShrink: 0,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    overflow: 'hidden',
  },
});
