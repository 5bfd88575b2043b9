import { StyleSheet, Text, View } from 'react-native';
import { AttachmentsComp } from '@/components/attachments/AttachmentsComp';
import { Icon } from '@/components/Icon';
import { UnseenText } from '@/components/UnseenText';
import { answerText, asksForAnswer, isAnswered, saysNo } from '@/domain/tasks/answers';
import type { ChecklistEntry } from '@/domain/tasks/types';
import { colors, space, type } from '@/theme';

type Props = { item: ChecklistEntry };

/** Shows a checklist item, with a mark once it is answered: a cross for “No”, else a check mark. */
export const AnswerMark = ({ item }: Props) => (
  <View style={styles.row}>
    {saysNo(item) ? (
      <Icon name="close-circle" size={SIZE} />
    ) : isAnswered(item) ? (
      <Icon name="check-circle" size={SIZE} color={colors.success} />
    ) : (
      <View style={styles.open} />
    )}
    <Text style={styles.name}>{item.itemName}</Text>
  </View>
);

/** Shows a checklist item with its answer. Screen readers also say whether the item is answered. */
export function ChecklistDetailRow({ item }: Props) {
  if (!asksForAnswer(item)) return null;
  const text = answerText(item);
  const links = item.file ?? [];
  return (
    <View>
      <View accessible>
        <AnswerMark item={item} />
        <UnseenText>{isAnswered(item) ? 'answered' : 'not answered'}</UnseenText>
        {text !== '' && <Text style={[styles.answer, styles.text]}>{text}</Text>}
      </View>
      {links.length > 0 && (
        <View style={styles.answer}>
          <AttachmentsComp attachments={links.map((link) => ({ link }))} />
        </View>
      )}
    </View>
  );
}

const SIZE = 20;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 28 },
  open: { width: SIZE, height: SIZE, borderWidth: 1.5, borderStyle: 'dashed', borderColor: colors.outline, borderRadius: SIZE / 2 },
  name: { ...type.body, flex: 1, minWidth: 0 },
  answer: { marginLeft: SIZE + space.s },
  text: type.label,
});
