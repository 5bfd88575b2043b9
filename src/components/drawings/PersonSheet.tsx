import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SelectField } from '@/components/fields/PickerFields';
import { emptyMenuText } from '@/components/lists/ListStates';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import type { FilePerson } from '@/domain/drawings/types';
import { useCloseStored } from '@/navigation/useMoveOn';
import { type Loaded, useAction } from '@/services/loading';
import { space, type } from '@/theme';

type Props = {
  control: SheetControl;
  title: string;
  /** Shown above the field. */
  label?: string;
  people: Loaded<FilePerson[]>;
  shows?: (person: FilePerson) => boolean;
  chosen: FilePerson | undefined;
  onChoose: (person: FilePerson) => void;
  /** Returns whether the file was sent. If it wasn't, the sheet stays open. */
  send: (person: FilePerson) => Promise<boolean>;
  onDone: () => void;
};

/** Lets the user send a file to somebody on the project. */
export const PersonSheet = (props: Props) => (
  <Sheet
    control={props.control}
    title={props.title}
    onOpened={() => {
      if (props.people.failed) void props.people.reload();
    }}
  >
    <Content {...props} />
  </Sheet>
);

function Content({ label, people, shows = () => true, chosen, onChoose, send, onDone }: Props) {
  const closeStored = useCloseStored();
  const [update, sending] = useAction(async () => {
    if (!chosen) systemDialog({ title: 'Please select a user!' });
    else if (await send(chosen)) closeStored(onDone);
  });
  return (
    <View style={styles.content}>
      {label !== undefined && <Text style={type.label}>{label}</Text>}
      <SelectField
        label="Select"
        search
        rows={people.data?.filter(shows) ?? []}
        text={({ fullName }) => fullName}
        value={chosen}
        emptyText={emptyMenuText(people, 'Nobody to choose')}
        onPick={onChoose}
      />
      <Button label="Update" busy={sending} onPress={() => void update()} />
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: space.m, padding: space.l, paddingTop: 0 } });
