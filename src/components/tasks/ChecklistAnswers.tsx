import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { AttachmentTiles, tile } from '@/components/attachments/AttachmentTiles';
import { FileViewer } from '@/components/attachments/FileViewer';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { DropDownMenu4 } from '@/components/menus/dropDownMenuKit';
import { isPdf } from '@/domain/files/pictures';
import { answer, asksForAnswer, attach, count, detach } from '@/domain/tasks/answers';
import type { ChecklistEntry } from '@/domain/tasks/types';
import { useAction } from '@/services/loading';
import { NOT_UPLOADED, PICKING_CANCELLED, pickAndUpload } from '@/services/upload';
import { colors, radius, space, type } from '@/theme';
import { MarkedItem } from './ChecklistMarks';
import { TaskField } from './TaskField';

type Change = (change: (checkList: ChecklistEntry[]) => ChecklistEntry[]) => void;

type Props = {
  checkList: ChecklistEntry[];
  /** Takes a change of the list as it then stands. */
  onChange: Change;
  /** Says when an upload begins and when it has ended: until then nothing may be sent without the file. */
  onUploading: (running: boolean) => void;
};

/** Answers a task's checklist, each item as its category asks. */
export function ChecklistAnswers({ checkList, onChange, onUploading }: Props) {
  const [opened, setOpened] = useState<string>();
  const [filled, setFilled] = useState<string>();
  const [onChecklistFileUpload, uploading] = useAction(async (id: string) => {
    setFilled(id);
    onUploading(true);
    const link = await pickAndUpload();
    onUploading(false);
    if (link && link !== NOT_UPLOADED && link !== PICKING_CANCELLED) onChange((list) => attach(list, id, link));
  });
  return (
    <View style={styles.items}>
      {checkList.filter(asksForAnswer).map((item) => {
        const { _id = '', category, file = [] } = item;
        if (Number(category) === 4) {
          return (
            <View key={_id} style={styles.item}>
              <MarkedItem item={item} />
              <View style={styles.files}>
                <Pressable
                  accessibilityRole="button"
                  accessibilityLabel={`Add a file: ${item.itemName}`}
                  aria-busy={uploading && filled === _id}
                  disabled={uploading}
                  style={({ pressed }) => [tile.box, styles.add, pressed && styles.pressed]}
                  onPress={() => onChecklistFileUpload(_id)}
                >
                  {uploading && filled === _id ? (
                    <ActivityIndicator color={colors.primary} />
                  ) : (
                    <Icon name="plus" color={uploading ? colors.outline : colors.primary} />
                  )}
                </Pressable>
                <AttachmentTiles
                  marked
                  links={file}
                  isPicture={(link) => !isPdf(link)}
                  onOpen={setOpened}
                  onRemove={(at) => onChange((list) => detach(list, _id, file[at]))}
                />
              </View>
            </View>
          );
        }
        return <TypedAnswer key={_id} item={item} onChange={onChange} />;
      })}
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

const choices = ['Yes', 'No'];

function TypedAnswer({ item, onChange }: { item: ChecklistEntry; onChange: Change }) {
  const { _id = '', category, type: given, itemName } = item;
  const set = (text: string) => onChange((list) => answer(list, _id, text));
  if (Number(category) === 5) {
    return (
      <View style={styles.item}>
        <MarkedItem item={item} />
        <TaskField
          label={itemName}
          placeholder="e.g.:I have comple..."
          maxLength={100}
          value={given === 'shortAnswer' ? '' : String(given)}
          onChangeText={set}
        />
      </View>
    );
  }
  if (Number(category) === 3) {
    const shown = choices.find((choice) => choice === given) ?? 'Select';
    return (
      <MarkedItem item={item}>
        <View style={styles.choice}>
          <DropDownMenu4
            noBorders
            data={choices}
            placeHolder={shown}
            selectedButtonItem={() => shown}
            selectedRowItem={(choice) => choice}
            onSelect={set}
          />
        </View>
      </MarkedItem>
    );
  }
  const amount = Number(given) > 0 ? Number(given) : 0;
  const step = (by: number) => onChange((list) => count(list, _id, amount + by));
  return (
    <MarkedItem item={item}>
      <View style={styles.count}>
        <IconButton icon="chevron-left" label={`Less: ${itemName}`} disabled={amount === 0} onPress={() => step(-1)} />
        <Text accessibilityLabel={`${itemName}: ${amount}`} style={styles.amount}>
          {amount}
        </Text>
        <IconButton icon="chevron-right" label={`More: ${itemName}`} onPress={() => step(1)} />
      </View>
    </MarkedItem>
  );
}

const styles = StyleSheet.create({
  items: { gap: space.l },
  item: { gap: space.s },
  files: { flexDirection: 'row', alignItems: 'flex-end', gap: space.m },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.primary,
    borderRadius: radius.card,
  },
  pressed: { backgroundColor: colors.selected },
  choice: { width: 104 },
  count: { flexDirection: 'row', alignItems: 'center' },
  amount: { ...type.label, minWidth: 24, textAlign: 'center' },
});
