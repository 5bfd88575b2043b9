import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { Dropdown2 } from '@/components/menus/Dropdown';
import { FloatingList } from '@/components/overlay/FloatingList';
import { useUserName } from '@/domain/people/useUser';
import { decrementPercent, incrementPercent } from '@/domain/tasks/progress';
import { fieldOf, type TreeItem, updateTaskKey } from '@/domain/tasks/tree';
import { useToday } from '@/services/clock';
import { calculateNumberOfDays, convertDateToDayMonthYear } from '@/services/dates';
import { useLater } from '@/services/timing';
import { getState, getStore, useAppSelector } from '@/store';
import { updateTask } from '@/store/taskManager/actions';
import { colors, radius, space, touch, type } from '@/theme';
import { type AddTarget, targetsOf } from './addTargets';
import { ItemNote } from './ItemNote';
import { ProgressView, StatusView, useItemStanding } from './ItemStanding';
import { OpenFrame } from './OpenFrame';
import { scheduleOf } from './schedule';

type Props = {
  item: TreeItem;
  reopened: boolean;
  /** Called when the user presses "More progress", even if the progress can't rise. */
  onStepOn: () => void;
  onAdd: (target: AddTarget) => void;
  onUploading?: (running: boolean) => void;
};

/** Edits an item of a task's tree. The edits stay in the store until the screen sends them. */
export function OpenCard({ item, reopened, onStepOn, onAdd, onUploading }: Props) {
  const { status, label, progress } = useItemStanding(item, reopened);
  const start = fieldOf(item, 'start');
  const end = fieldOf(item, 'end');
  const schedule = scheduleOf(status, start, end, useToday());
  return (
    <OpenFrame>
      <View style={styles.row}>
        <Text accessibilityRole="header" style={styles.name}>
          {fieldOf(item, 'name')}
        </Text>
        <AddMenu targets={targetsOf(item)} onAdd={onAdd} />
      </View>
      <View style={styles.row}>
        <StatusMenu item={item} status={status} label={label} />
        <Stepper item={item} onStepOn={onStepOn}>
          <ProgressView label={label} progress={progress} />
        </Stepper>
      </View>
      <ItemNote item={item} onUploading={onUploading} />
      <View style={styles.row}>
        <Fact caption="Assigned To" text={useUserName(fieldOf(item, 'assignedTo'))} />
        <Fact caption="Assigned By" text={useUserName(fieldOf(item, 'assignedBy'))} />
        {schedule && (
          <View style={[styles.schedule, { backgroundColor: schedule.backgroundColor }]}>
            <Text style={[type.small, { color: schedule.color }]}>{schedule.text}</Text>
          </View>
        )}
      </View>
      <View style={styles.row}>
        <Fact caption="Start Date" text={convertDateToDayMonthYear(start)} />
        <Fact caption="End Date" text={convertDateToDayMonthYear(end)} />
        <Fact caption="No. of Days" text={`${calculateNumberOfDays(start, end)} Days`} />
      </View>
      <Text style={type.body}>{`Brief: ${item.record.brief ?? ''}`}</Text>
    </OpenFrame>
  );
}

const Fact = ({ caption, text }: { caption: string; text: string }) => (
  <View style={styles.fact}>
    <Text style={type.small}>{caption}</Text>
    <Text numberOfLines={1} style={type.body}>
      {text}
    </Text>
  </View>
);

function AddMenu({ targets, onAdd }: { targets: AddTarget[]; onAdd: (target: AddTarget) => void }) {
  const [open, setOpen] = useState(false);
  const later = useLater();
  if (targets.length === 0) return null;
  return (
    <>
      <IconButton icon="dots-vertical" label="More options" onPress={() => setOpen(true)} />
      <Dropdown2
        show={open}
        setShow={setOpen}
        arr={targets}
        label="option"
        handleSelect={(target) => later(500, () => onAdd(target))}
      />
    </>
  );
}

const STARTED = 1;
const choices = [
  { status: 0, name: 'Not Started' },
  { status: STARTED, name: 'Started' },
  { status: 2, name: 'Completed' },
  { status: 3, name: 'Rejected' },
];

type StatusProps = { item: TreeItem; status: number; label: string | undefined };

function StatusMenu({ item, status, label }: StatusProps) {
  const open = status === 0 || status === STARTED;
  const choose = (chosen: number) => {
    getStore().dispatch(updateTask({ key: updateTaskKey(item, 'S'), value: chosen }));
    if (chosen !== STARTED) getStore().dispatch(updateTask({ key: updateTaskKey(item, 'P'), value: 'delete' }));
  };
  return (
    <FloatingList
      rows={choices.filter((choice) => choice.status >= status)}
      text={({ name }) => name}
      onPick={(choice) => choose(choice.status)}
      disabled={!open}
      buttonLabel={`Status: ${label ?? ''}`}
      buttonStyle={styles.status}
      button={() => (
        <>
          <StatusView label={label} />
          {open && <Icon name="chevron-down" size={18} />}
        </>
      )}
    />
  );
}

function Stepper({ item, onStepOn, children }: Pick<Props, 'item' | 'onStepOn'> & { children: React.ReactNode }) {
  const key = updateTaskKey(item, 'P');
  const atStart = useAppSelector(({ taskManagerReducer }) => taskManagerReducer.updateTaskObj[key]) === '0%';
  const step = (by: typeof incrementPercent) => by(key, item.record, getState().taskManagerReducer.updateTaskObj);
  return (
    <View style={styles.stepper}>
      <IconButton
        icon="chevron-left"
        label="Less progress"
        disabled={atStart}
        style={atStart && styles.hidden}
        onPress={() => step(decrementPercent)}
      />
      {children}
      <IconButton
        icon="chevron-right"
        label="More progress"
        onPress={() => {
          step(incrementPercent);
          onStepOn();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { ...type.heading, flex: 1, minWidth: 0 },
  status: {
    flex: 1,
    minHeight: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.field,
  },
  stepper: { flexDirection: 'row', alignItems: 'center' },
  hidden: { opacity: 0 },
  fact: { flex: 1 },
  schedule: { paddingHorizontal: space.s, paddingVertical: space.xs, borderRadius: radius.pill },
});
