import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { type } from '@/theme';

type NoteProps = { control: SheetControl; note: string; onSave: (text: string) => void };

/** Edits a note, starting with the saved text. Only the cross discards the changes: a tap beside the sheet saves them. */
export function NoteSheet({ control, note, onSave }: NoteProps) {
  const [typed, setTyped] = useState<string>();
  const keep = () => {
    if (typed !== undefined) onSave(typed);
    setTyped(undefined);
  };
  return (
    <Sheet control={control} onClosed={keep}>
      <FormScroll>
        <View style={styles.head}>
          <Text accessibilityRole="header" style={styles.heading}>
            Add Note
          </Text>
          <IconButton
            icon="close"
            label="Close note"
            onPress={() => {
              setTyped(undefined);
              control.close();
            }}
          />
        </View>
        <TaskField autoFocus multiline label="Note" placeholder="Type Here" value={typed ?? note} onChangeText={setTyped} />
        <Button
          label="Save"
          onPress={() => {
            keep();
            control.close();
          }}
        />
      </FormScroll>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  heading: { ...type.heading, flex: 1 },
});
