import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { FixedInputBox, InputBox1, InputDateBox2 } from '@/components/fields/formInputKit';
import { Icon } from '@/components/Icon';
import DropDownMenu from '@/components/menus/dropDownMenuKit';
import { Dialog } from '@/components/overlay/Dialog';
import type { OldSubtask, TeamMemberOption } from '@/domain/tasks/types';
import { signedInUserId } from '@/services/signedInUser';
import { card, colors, space, type } from '@/theme';
import { AttachButton } from './AttachButton';
import { AttachmentChips } from './AttachmentChips';
import { CheckListComp } from './CheckListComp';
import { changeOne, newItem, priorityCodes, withSubtaskEnd, withSubtaskStart, without } from './draft';
import { NoteDialog } from './NoteDialog';
import { PriorityFlag, priorities } from './PrioritySheet';

type Props = {
  subTasks: OldSubtask[];
  members: TeamMemberOption[];
  /** The task's start and end. Its subtasks must lie between them. */
  start: Date;
  end: Date;
  /** Changes the latest state of the subtask with this id: an upload can end after other edits. */
  addSubTaskData: (id: string, change: (subtask: OldSubtask) => OldSubtask) => void;
  /** Asks whether to delete the subtask. */
  onMenu: (id: string) => void;
  uploading: boolean;
  onUploading: (running: boolean) => void;
};

/** Renders the cards of all subtasks, and the dialogs that they open. */
export function SubTaskComp({ subTasks, members, start, end, addSubTaskData, onMenu, ...uploads }: Props) {
  const [lastAssignee, setLastAssignee] = useState('');
  const [priorityOf, setPriorityOf] = useState<string>();
  const [noteOf, setNoteOf] = useState<string>();
  const noted = subTasks.find(({ id }) => id === noteOf);
  return (
    <>
      {subTasks.map((subtask, at) => {
        const { id, checkList } = subtask;
        const change = (changes: Partial<OldSubtask>) => addSubTaskData(id, (latest) => ({ ...latest, ...changes }));
        const changeItems = (step: (items: OldSubtask['checkList']) => OldSubtask['checkList']) =>
          addSubTaskData(id, (latest) => ({ ...latest, checkList: step(latest.checkList) }));
        const addHandler = () => changeItems((items) => [...items, newItem(lastAssignee)]);
        return (
          <View key={id} role="group" accessibilityLabel={`Subtask ${at + 1}`} style={styles.card}>
            <View style={styles.row}>
              <View style={styles.mark} />
              <Text accessibilityRole="header" style={styles.title}>
                SUBTASK
              </Text>
              <PriorityFlag priority={subtask.priority} onPress={() => setPriorityOf(id)} />
              <IconButton icon="dots-vertical" label="Subtask options" onPress={() => onMenu(id)} />
            </View>
            <InputBox1
              label="TASK NAME"
              placeholderText="Enter Task Name"
              maxLength={50}
              value={subtask.subTaskName}
              setValue={(subTaskName) => change({ subTaskName })}
            />
            <Text style={type.label}>ASSIGN TO</Text>
            <DropDownMenu
              search
              data={members}
              spoken="Assign To"
              placeHolder="Select"
              selectedButtonItem={({ memberName }) => memberName}
              selectedRowItem={({ memberName }) => memberName}
              onSelect={({ memberId }) => {
                change({ subTaskAssignedTo: memberId, subTaskAssignedBy: signedInUserId() ?? '' });
                setLastAssignee(memberId);
              }}
            />
            <View style={styles.row}>
              <View style={styles.day}>
                <InputDateBox2
                  label="START DATE"
                  value={subtask.subTaskStartData}
                  minDate={start}
                  maxDate={end}
                  setValue={(day) => addSubTaskData(id, (latest) => withSubtaskStart(latest, day))}
                />
              </View>
              <View style={styles.day}>
                <InputDateBox2
                  label="END DATE"
                  value={subtask.subTaskEndDate}
                  minDate={subtask.subTaskStartData}
                  maxDate={end}
                  setValue={(day) => addSubTaskData(id, (latest) => withSubtaskEnd(latest, day))}
                />
              </View>
              <View style={styles.count}>
                <FixedInputBox label="DAYS" value={String(subtask.subTaskNumberOfDays)} />
              </View>
            </View>
            <View style={styles.row}>
              <AttachButton
                {...uploads}
                onAttached={(file) =>
                  addSubTaskData(id, (latest) => ({ ...latest, subTaskFileLink: [...latest.subTaskFileLink, file] }))
                }
              />
              <IconButton icon="note-plus-outline" label="Add note" onPress={() => setNoteOf(id)} />
              {checkList.length === 0 && <Button kind="text" icon="plus" label="Add Checklist" onPress={addHandler} />}
            </View>
            <AttachmentChips
              files={subtask.subTaskFileLink}
              onRemove={(uuId) =>
                addSubTaskData(id, (latest) => ({
                  ...latest,
                  subTaskFileLink: latest.subTaskFileLink.filter((file) => file.uuId !== uuId),
                }))
              }
            />
            {checkList.length > 0 && <View style={styles.divider} />}
            <CheckListComp
              nested
              checkList={checkList}
              onAdd={addHandler}
              onRemove={(item) => changeItems((items) => without(items, item))}
              onChange={(item, changes) => changeItems((items) => changeOne(items, item, (one) => ({ ...one, ...changes })))}
            />
          </View>
        );
      })}
      <PriorityDialog
        visible={priorityOf !== undefined}
        onClose={() => setPriorityOf(undefined)}
        onPick={(priority) => addSubTaskData(priorityOf ?? '', (latest) => ({ ...latest, priority }))}
      />
      <NoteDialog
        visible={noteOf !== undefined}
        title="ADD Note"
        text={noted?.subTaskNotes[0]?.text ?? ''}
        onChangeText={(text) =>
          addSubTaskData(noteOf ?? '', (latest) => ({ ...latest, subTaskNotes: [{ text }], notes: [{ text }] }))
        }
        onClose={() => setNoteOf(undefined)}
      />
    </>
  );
}

type PriorityProps = { visible: boolean; onClose: () => void; onPick: (priority: number) => void };

const PriorityDialog = ({ visible, onClose, onPick }: PriorityProps) => (
  <Dialog visible={visible} onDismiss={onClose}>
    <View style={styles.row}>
      <Icon name="flag-outline" />
      <Text accessibilityRole="header" style={type.title}>
        Set Priority
      </Text>
    </View>
    {priorities.map(({ label, priority, icon, color }) => (
      <Pressable
        key={label}
        accessibilityRole="button"
        style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
        onPress={() => {
          onPick(priorityCodes[priority]);
          onClose();
        }}
      >
        <Icon name={icon} color={color} />
        <Text style={type.body}>{label}</Text>
      </Pressable>
    ))}
    <IconButton icon="close" label="Close" style={styles.close} onPress={onClose} />
  </Dialog>
);

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, ...card },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  mark: { width: 12, height: 12, borderRadius: 2, backgroundColor: colors.medium },
  title: { ...type.label, flex: 1 },
  day: { flex: 1 },
  count: { width: 44 },
  divider: { height: 1, backgroundColor: colors.line },
  choice: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 48 },
  pressed: { backgroundColor: colors.selected },
  close: { alignSelf: 'center' },
});
