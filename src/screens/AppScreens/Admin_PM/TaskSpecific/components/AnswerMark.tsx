import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { UnseenText } from '@/components/UnseenText';
import { asksForAnswer, isAnswered } from '@/domain/tasks/answers';
import type { ChecklistEntry } from '@/domain/tasks/types';
import { colors, space, type } from '@/theme';

type Props = { item: ChecklistEntry };

/** Shows a checklist item, with a check mark once it is answered. */
export const AnswerMark = ({ item }: Props) => (
  <View style={styles.row}>
    {isAnswered(item) ? (
      <Icon name="check-circle" size={SIZE} color={colors.success} />
    ) : (
      <View style={styles.open} />
    )}
    <Text style={styles.name}>{item.itemName}</Text>
  </View>
);

/** Like `AnswerMark`, but screen readers also say whether the item is answered. */
export const ChecklistDetailRow = ({ item }: Props) =>
  asksForAnswer(item) && (
    <View accessible>
      <AnswerMark item={item} />
      <UnseenText>{isAnswered(item) ? 'answered' : 'not answered'}</UnseenText>
    </View>
  );

const SIZE = 20;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 28 },
  open: { width: SIZE, height: SIZE, borderWidth: 1.5, borderStyle: 'dashed', borderColor: colors.outline, borderRadius: SIZE / 2 },
  name: { ...type.body, flex: 1, minWidth: 0 },
});
