import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
import { LinkTile } from '@/components/attachments/AllAttachmentsSheet';
import { tile } from '@/components/attachments/AttachmentTiles';
import { FileViewer } from '@/components/attachments/FileViewer';
import { pickFile } from '@/components/attachments/pickFile';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { DropDownMenu4 } from '@/components/menus/dropDownMenuKit';
import { asksForAnswer, withAnswer, withFile, withNumber, withoutFile } from '@/domain/tasks/answers';
import type { ChecklistEntry } from '@/domain/tasks/types';
import { useAction } from '@/services/loading';
import { card, colors, radius, space, touch, type } from '@/theme';
import { AnswerMark } from './AnswerMark';

type Change = (checkList: ChecklistEntry[]) => ChecklistEntry[];

type Props = {
  checkList: ChecklistEntry[];
  /** Applies a change to the latest list: an upload can end after the user has answered other items. */
  onChange: (change: Change) => void;
  /** Called at the start and end of an upload. Between them the form can't be sent, or the file would be missing. */
  onUploading: (running: boolean) => void;
};

/** Lets the user answer a checklist. Renders nothing if it is empty. */
export function ChecklistAnswers({ checkList, ...props }: Props) {
  if (checkList.length === 0) return null;
  return (
    <View style={styles.list}>
      <Text accessibilityRole="header" style={type.heading}>
        Checklist
      </Text>
      {checkList.filter(asksForAnswer).map((item, at) => {
        const Answer = answers[item.category];
        return (
          <View key={item._id ?? at} style={styles.item}>
            <AnswerMark item={item} />
            <Answer {...props} item={item} id={item._id ?? ''} />
          </View>
        );
      })}
    </View>
  );
}

type AnswerProps = Omit<Props, 'checkList'> & { item: ChecklistEntry; id: string };

function NumberAnswer({ item: { itemName, type: answered }, id, onChange }: AnswerProps) {
  const counted = Math.max(0, Number(answered) || 0);
  const onChecklistNumber = (value: number) => onChange((list) => withNumber(list, id, value));
  return (
    <View style={styles.stepper}>
      <IconButton icon="chevron-left" label={`Less: ${itemName}`} disabled={counted === 0} onPress={() => onChecklistNumber(counted - 1)} />
      <Text accessibilityLabel={`${itemName}: ${counted}`} style={styles.count}>
        {counted}
      </Text>
      <IconButton icon="chevron-right" label={`More: ${itemName}`} onPress={() => onChecklistNumber(counted + 1)} />
    </View>
  );
}

const yesOrNo = ['Yes', 'No'];

const ChoiceAnswer = ({ item: { itemName, type: answered }, id, onChange }: AnswerProps) => (
  <DropDownMenu4
    data={yesOrNo}
    spoken={itemName}
    placeHolder={yesOrNo.includes(String(answered)) ? String(answered) : 'Select'}
    selectedButtonItem={(choice) => choice}
    selectedRowItem={(choice) => choice}
    onSelect={(choice) => onChange((list) => withAnswer(list, id, choice))}
  />
);

const TextAnswer = ({ item: { itemName, type: answered }, id, onChange }: AnswerProps) => (
  <TextInput
    accessibilityLabel={itemName}
    placeholder="e.g.:I have comple..."
    placeholderTextColor={colors.textFaint}
    maxLength={100}
    value={answered === 'shortAnswer' ? '' : String(answered)}
    onChangeText={(text) => onChange((list) => withAnswer(list, id, text))}
    style={styles.field}
  />
);

function FileAnswer({ item: { itemName, file: links = [] }, id, onChange, onUploading }: AnswerProps) {
  const [opened, setOpened] = useState<string>();
  const [onChecklistFileUpload, uploading] = useAction(async () => {
    onUploading(true);
    const link = await pickFile();
    if (link) onChange((list) => withFile(list, id, link));
    onUploading(false);
  });
  return (
    <View style={styles.files}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Add a file: ${itemName}`}
        aria-busy={uploading}
        style={[tile.box, styles.add]}
        onPress={uploading ? undefined : onChecklistFileUpload}
      >
        {uploading ? <ActivityIndicator color={colors.primary} /> : <Icon name="plus" color={colors.primary} />}
      </Pressable>
      {links.map((link, at) => (
        <LinkTile
          key={`${at} ${link}`}
          link={link}
          number={at + 1}
          onOpen={setOpened}
          onRemove={(gone) => onChange((list) => withoutFile(list, id, gone))}
        />
      ))}
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

/** The fields for an answer, by the item's category. */
const answers: Record<string, (props: AnswerProps) => React.ReactNode> = {
  2: NumberAnswer,
  3: ChoiceAnswer,
  4: FileAnswer,
  5: TextAnswer,
};

const styles = StyleSheet.create({
  list: { gap: space.m },
  item: { gap: space.s, padding: space.m, ...card },
  stepper: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  count: { ...type.heading, minWidth: 40, textAlign: 'center' },
  field: {
    ...type.body,
    minHeight: touch,
    minWidth: 0,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  files: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: space.s },
  add: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderStyle: 'dashed', borderColor: colors.primary },
});
