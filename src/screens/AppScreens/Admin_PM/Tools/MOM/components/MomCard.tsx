import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { lines } from '@/components/writing';
import type { MomRecord } from '@/domain/minutes/types';
import { formatDate } from '@/services/dates';
import { colors, radius, space, type } from '@/theme';
import { TemplateChip } from '@/components/minutes/TemplateChip';

const fresh = ['#49B7CF20', '#3B599820'] as const;
const plain = [colors.white, colors.white] as const;

type Props = { mom: MomRecord; onPress: () => void };

/** Minutes in a list; those that nobody has opened yet stand out. */
export const MomCard = ({ mom: { title, date, template, new: isNew }, onPress }: Props) => (
  <Pressable accessibilityRole="button" style={({ pressed }) => [styles.card, pressed && styles.pressed]} onPress={onPress}>
    <LinearGradient colors={isNew ? fresh : plain} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.content}>
      <View style={styles.texts}>
        <Text numberOfLines={lines(1)} style={type.heading}>
          {title}
        </Text>
        <Text style={type.small}>{formatDate(date, 'D MMM YYYY')}</Text>
      </View>
      <TemplateChip template={template} />
    </LinearGradient>
  </Pressable>
);

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: colors.line, borderRadius: radius.card, backgroundColor: colors.white, overflow: 'hidden' },
  pressed: { opacity: 0.6 },
  content: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m },
  texts: { flex: 1 },
});
