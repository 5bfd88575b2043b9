import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Switch } from 'react-native-paper';
import { AttachmentTiles } from '@/components/attachments/AttachmentTiles';
import { UploadPicker } from '@/components/attachments/UploadPicker';
import { IconButton } from '@/components/buttons/IconButton';
import { SearchPicker } from '@/components/create/SearchPicker';
import { ChoiceField } from '@/components/fields/ChoiceField';
import { TaskField } from '@/components/fields/TaskField';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { ChoiceSheet } from '@/components/tasks/form/ChoiceSheet';
import { DayButton } from '@/components/tasks/form/DayButton';
import { FormButton } from '@/components/tasks/form/FormButton';
import { wrapIfLargeText } from '@/components/textScale';
import { natures, type Person, type RfiDraft } from '@/domain/rfi/draft';
import { sharp } from '@/platform/pickedFile';
import { formatDate } from '@/services/dates';
import type { Loaded } from '@/services/loading';
import { card, colors, radius, space, touch, type } from '@/theme';
import { WatchersBottomSheet } from './WatchersBottomSheet';

type Props = {
  row: RfiDraft;
  number: number;
  members: Loaded<Person[]>;
  /** Receives a function that changes the latest row: an upload can end after the user has edited other fields. */
  onChange: (change: (row: RfiDraft) => Partial<RfiDraft>) => void;
  onUploading: (running: boolean) => void;
};

const SHOWN = 5;
const codes = Object.keys(natures).map(Number);

/** The form for one request: whom it asks, by when, and what it is about. */
export function RfiRow({ row, number, members, onChange, onUploading }: Props) {
  const { assignee, notifyTo, dueDate, subject, details, natureOfInfo, links } = row;
  const assignees = useSheet();
  const watchers = useSheet();
  const allWatchers = useSheet();
  const nature = useSheet();
  const set = (changes: Partial<RfiDraft>) => onChange(() => changes);
  const watches = ({ id }: Person) => notifyTo.some((watcher) => watcher.id === id);
  const removeWatcher = ({ id }: Person) => onChange((latest) => ({ notifyTo: latest.notifyTo.filter((one) => one.id !== id) }));
  return (
    <View role="group" accessibilityLabel={`RFI ${number}`} style={styles.card}>
      <ChoiceField label="Select Assignee*" value={assignee?.name} missing={!assignee} onPress={assignees.open} />
      <ChoiceField label="Add Watchers (Optional)" onPress={watchers.open} />
      {notifyTo.length > 0 && (
        <View style={styles.chips}>
          {notifyTo.slice(0, SHOWN).map((watcher) => (
            <View key={watcher.id} style={styles.chip}>
              <Text numberOfLines={1} style={styles.name}>
                {watcher.name}
              </Text>
              <IconButton icon="close" size={16} label={`Remove watcher ${watcher.name}`} onPress={() => removeWatcher(watcher)} />
            </View>
          ))}
          {notifyTo.length >= SHOWN && (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel="All watchers"
              style={({ pressed }) => [styles.more, pressed && styles.pressed]}
              onPress={allWatchers.open}
            >
              <Text style={type.label}>{`+ ${notifyTo.length - SHOWN}`}</Text>
            </Pressable>
          )}
        </View>
      )}
      <DayButton
        fromToday
        name="Due Date*"
        text={dueDate && formatDate(dueDate, 'MM/D/YYYY')}
        value={dueDate}
        missing={!dueDate}
        onConfirm={(day) => set({ dueDate: day })}
      />
      <TaskField
        label="Subject*"
        maxLength={10}
        value={subject}
        missing={subject === ''}
        onChangeText={(text) => set({ subject: text })}
      />
      <TaskField multiline label="Query*" value={details} missing={details === ''} onChangeText={(text) => set({ details: text })} />
      <ChoiceField label="Nature of info*" value={natures[natureOfInfo ?? 0]} missing={!natureOfInfo} onPress={nature.open} />
      <View style={styles.impacts}>
        <Impact label="Cost Impact:" value={row.isCostImpact} onChange={(isCostImpact) => set({ isCostImpact })} />
        <Impact label="Time Impact:" value={row.isTimeImpact} onChange={(isTimeImpact) => set({ isTimeImpact })} />
      </View>
      {/* The files go above the upload button: below it they would be out of sight on a small phone. */}
      {links.length > 0 && (
        <AttachmentTiles
          links={links}
          onRemove={(gone) => onChange((latest) => ({ links: latest.links.toSpliced(gone, 1) }))}
        />
      )}
      <View style={[styles.files, wrapIfLargeText()]}>
        <Text style={styles.caption}>Upload Attachments</Text>
        <UploadPicker
          photosOnly
          size={sharp}
          onUploading={onUploading}
          onStored={(link) => onChange((latest) => ({ links: [...latest.links, link] }))}
        >
          {(open, uploading) => <FormButton label="Upload" icon="upload" busy={uploading} onPress={open} />}
        </UploadPicker>
      </View>

      <PeoplePicker
        control={assignees}
        title="Select Assignee"
        members={members}
        onPick={(chosen) => set({ assignee: chosen })}
      />
      <PeoplePicker
        control={watchers}
        title="Add Watchers"
        members={members}
        isChosen={watches}
        onPick={(chosen) => {
          if (!watches(chosen)) onChange((latest) => ({ notifyTo: [...latest.notifyTo, chosen] }));
        }}
      />
      <WatchersBottomSheet control={allWatchers} watchers={notifyTo} onRemove={removeWatcher} />
      <ChoiceSheet
        control={nature}
        title="Nature of info"
        choices={codes}
        text={(code) => natures[code]}
        onPick={(code) => set({ natureOfInfo: code })}
      />
    </View>
  );
}

type PeopleProps = {
  control: SheetControl;
  title: string;
  members: Loaded<Person[]>;
  isChosen?: (person: Person) => boolean;
  onPick: (person: Person) => void;
};

const PeoplePicker = ({ control, members, onPick, ...look }: PeopleProps) => (
  <Sheet control={control} height={440}>
    <SearchPicker
      {...look}
      emptyText="No Members"
      list={members}
      text={({ name }) => name}
      onPick={(person) => {
        onPick(person);
        control.close();
      }}
    />
  </Sheet>
);

const Impact = ({ label, value, onChange }: { label: string; value: boolean; onChange: (value: boolean) => void }) => (
  // A tap anywhere in the row works. Screen readers and the keyboard find only the switch.
  <Pressable accessible={false} tabIndex={-1} style={styles.impact} onPress={() => onChange(!value)}>
    <Text style={type.body}>{label}</Text>
    <View pointerEvents="none">
      <Switch accessibilityLabel={label} value={value} color={colors.primaryLight} onValueChange={onChange} />
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.m, ...card, backgroundColor: colors.white },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    paddingLeft: space.m,
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
  name: { ...type.body, flexShrink: 1 },
  more: {
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: 1,
    borderColor: colors.outline,
  },
  pressed: { backgroundColor: colors.selected },
  impacts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: space.s },
  impact: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch },
  files: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  caption: { ...type.body, flexShrink: 0 },
});
