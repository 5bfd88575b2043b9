import { StyleSheet, Text, View } from 'react-native';
import { MomFrame } from '@/components/minutes/MomFrame';
import { TemplateChip } from '@/components/minutes/TemplateChip';
import { scaledLines } from '@/components/textScale';
import type { MomRecord } from '@/domain/minutes/types';
import { formatDate } from '@/services/dates';
import { space, type } from '@/theme';

type Props = { mom: MomRecord; onPress: () => void };

export const MomCard = ({ mom: { title, date, template, new: isNew }, onPress }: Props) => (
  <MomFrame isNew={isNew} style={styles.content} onPress={onPress}>
    <View style={styles.texts}>
      <Text numberOfLines={scaledLines(1)} style={type.heading}>
        {title}
      </Text>
      <Text style={type.small}>{formatDate(date, 'D MMM YYYY')}</Text>
    </View>
    <TemplateChip template={template} />
  </MomFrame>
);

const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  texts: { flex: 1 },
});
