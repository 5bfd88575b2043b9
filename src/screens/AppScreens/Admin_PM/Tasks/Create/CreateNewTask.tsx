import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { InputBox1, InputDateBox1, InputDaysBox } from '@/components/fields/formInputKit';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { emptyMenuText } from '@/components/lists/ListStates';
import DropDownMenu, { OnlyDropDownMenu } from '@/components/menus/dropDownMenuKit';
import { useSheet } from '@/components/overlay/Sheet';
import { ScreenHeader } from '@/components/ScreenHeader';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import { getActiveProjects } from '@/domain/projects/requests';
import { createTask } from '@/domain/tasks/requests';
import type { OldTask } from '@/domain/tasks/types';
import { useFirmMembers } from '@/domain/tasks/useMembers';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLeaving } from '@/navigation/useLeaving';
import { useToday } from '@/services/clock';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { useSaveId } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { colors, space, type } from '@/theme';
import { AttachButton } from './AttachButton';
import { AttachmentChips } from './AttachmentChips';
import { CheckListComp } from './CheckListComp';
import {
  type Priority,
  changeOne,
  newItem,
  newSubtask,
  priorityCodes,
  startTask,
  withDayCount,
  withEnd,
  withStart,
  without,
} from './draft';
import { NoteDialog } from './NoteDialog';
import { PriorityFlag, PrioritySheet } from './PrioritySheet';
import { SubTaskComp } from './SubTaskComp';
import { SwitchSelectButton } from './SwitchSelectButton';
import { ThreeDotsSheet } from './ThreeDotsSheet';

const ADD_SUBTASK = 'Add Subtask';

/** The older form for a new task. Here the user picks the project, too. */
export function CreateNewTask() {
  const navigation = useStaffNavigation();
  const later = useLater();
  const form = useForm();
  const saveId = useSaveId();
  const userId = signedInUserId() ?? '';
  const projects = useLoaded('', () => getActiveProjects(userId), listOf<{ _id: string; name: string }>);
  const people = useFirmMembers();
  const today = useToday();
  const [before] = useState(() => startTask(userId));
  const [task, setTask] = useState(before);
  const [priority, setPriority] = useState<Priority>('');
  const [noteShown, setNoteShown] = useState(false);
  const [toDelete, setToDelete] = useState('');
  const [isUploading, onUploading] = useUploading();
  const [isSubtaskUploading, onSubtaskUploading] = useUploading();
  const [created, setCreated] = useState(false);
  const [prioritySheet, deleteSheet, success] = [useSheet(), useSheet(), useSheet()];

  const { projectId, taskName, assignedTo, startDate, endDate, checkList, subTasks, notes } = task;
  const change = (changes: Partial<OldTask>) => setTask((latest) => ({ ...latest, ...changes }));
  const changeItems = (step: (items: OldTask['checkList']) => OldTask['checkList']) =>
    setTask((latest) => ({ ...latest, checkList: step(latest.checkList) }));
  const addItem = () => changeItems((items) => [...items, newItem(assignedTo)]);
  const addSubtask = () => setTask((latest) => ({ ...latest, subTasks: [...latest.subTasks, newSubtask(latest.startDate)] }));

  const delHandler = () => {
    setTask((latest) => ({ ...latest, subTasks: without(latest.subTasks, toDelete) }));
    later(100, () => deleteSheet.close());
  };

  const [submitHandlerFunction, sending] = useAction(async () => {
    if ([projectId, taskName, assignedTo].includes('')) {
      form.check();
      alertLater(100, 'Please Fill The Details!!!', 'error');
      return;
    }
    const { error } = await createTask({ ...task, priority: priorityCodes[priority] }, saveId);
    if (error) return notStored('error from create task api : ', error);
    setCreated(true);
    later(100, () => success.open());
  });

  const leave = useLeaving((task !== before || priority !== '') && !created, { sending });

  return (
    <View style={styles.page}>
      <ScreenHeader
        title="Create New Task"
        onBack={leave}
        right={
          <Button
            kind="text"
            label="Submit"
            disabled={isUploading || isSubtaskUploading || created}
            onPress={() => void submitHandlerFunction()}
          />
        }
      />
      <FormScroll form={form}>
        <View style={[styles.row, wrapIfLargeText()]}>
          <Needed label="Project" missing={projectId === ''} style={fillRow()}>
            <DropDownMenu
              search
              noBorders
              data={projects.data ?? []}
              emptyText={emptyMenuText(projects, 'No projects')}
              placeHolder="Select Project"
              selectedButtonItem={({ name }) => name}
              selectedRowItem={({ name }) => name}
              onSelect={({ _id }) => change({ projectId: _id })}
            />
          </Needed>
          <SwitchSelectButton />
        </View>
        {(projects.failed || people.failed) && (
          <Button
            kind="outlined"
            label="Try again"
            onPress={() => {
              if (projects.failed) void projects.reload();
              if (people.failed) void people.reload();
            }}
          />
        )}
        {projectId !== '' && (
          <>
            <View style={styles.name}>
              <Needed label="Task Name" missing={taskName === ''} style={styles.fill}>
                <InputBox1
                  label="TASK NAME"
                  placeholderText="Enter Task Name"
                  maxLength={50}
                  value={taskName}
                  setValue={(text) => change({ taskName: text })}
                />
              </Needed>
              <PriorityFlag priority={priorityCodes[priority]} onPress={prioritySheet.open} />
            </View>
            <Text style={type.label}>ASSIGN TO</Text>
            <Needed label="Assign To" missing={assignedTo === ''}>
              <DropDownMenu
                search
                data={people.data ?? []}
                emptyText={emptyMenuText(people, 'Nobody to choose')}
                spoken="Assign To"
                placeHolder="Select"
                selectedButtonItem={({ memberName }) => memberName}
                selectedRowItem={({ memberName }) => memberName}
                onSelect={({ memberId }) => change({ assignedTo: memberId })}
              />
            </Needed>
            <View style={styles.row}>
              <View style={styles.fill}>
                <InputDateBox1
                  label="START DATE"
                  value={startDate}
                  minDate={today}
                  setValue={(day) => setTask((latest) => withStart(latest, day))}
                />
              </View>
              <View style={styles.fill}>
                <InputDateBox1
                  label="END DATE"
                  value={endDate}
                  minDate={startDate}
                  setValue={(day) => setTask((latest) => withEnd(latest, day))}
                />
              </View>
              <View style={styles.count}>
                <InputDaysBox
                  label="DAYS"
                  placeholderText="0"
                  value={task.numberOfDays}
                  setValue={(text) => setTask((latest) => withDayCount(latest, text))}
                />
              </View>
            </View>
            <View style={styles.row}>
              <AttachButton
                uploading={isUploading}
                onUploading={onUploading}
                onAttached={(file) => setTask((latest) => ({ ...latest, fileLink: [...latest.fileLink, file] }))}
              />
              <IconButton icon="note-plus-outline" label="Add note" onPress={() => setNoteShown(true)} />
              <View style={styles.fill} />
              <OnlyDropDownMenu
                data={checkList.length === 0 ? [ADD_SUBTASK, 'Add Checklist'] : [ADD_SUBTASK]}
                placeHolder="Add"
                selectedButtonItem={() => 'Add'}
                selectedRowItem={(name) => name}
                onSelect={(name) => (name === ADD_SUBTASK ? addSubtask() : addItem())}
              />
            </View>
            <AttachmentChips
              files={task.fileLink}
              onRemove={(uuId) =>
                setTask((latest) => ({ ...latest, fileLink: latest.fileLink.filter((file) => file.uuId !== uuId) }))
              }
            />
            <CheckListComp
              checkList={checkList}
              onAdd={addItem}
              onRemove={(id) => changeItems((items) => without(items, id))}
              onChange={(id, changes) => changeItems((items) => changeOne(items, id, (item) => ({ ...item, ...changes })))}
            />
            <SubTaskComp
              subTasks={subTasks}
              members={people.data ?? []}
              start={startDate}
              end={endDate}
              addSubTaskData={(id, step) => setTask((latest) => ({ ...latest, subTasks: changeOne(latest.subTasks, id, step) }))}
              onMenu={(id) => {
                setToDelete(id);
                deleteSheet.open();
              }}
              uploading={isSubtaskUploading}
              onUploading={onSubtaskUploading}
            />
          </>
        )}
      </FormScroll>
      <NoteDialog
        visible={noteShown}
        title="Add Note"
        text={notes[0].text}
        onChangeText={(text) => change({ notes: [{ text }] })}
        onClose={() => setNoteShown(false)}
      />
      <PrioritySheet sheetRef={prioritySheet} selected={priority} setSelected={setPriority} />
      <ThreeDotsSheet sheetRef={deleteSheet} deleteFunction={delHandler} />
      <SuccessSheet sheetRef={success} isFunction next={() => navigation.goBack()} />
      <Loader2 loading={sending} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  fill: { flex: 1 },
  count: { width: 56 },
});
