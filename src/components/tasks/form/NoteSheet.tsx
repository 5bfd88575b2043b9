import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { type } from '@/theme';

type NoteProps = { control: SheetControl; note: string; onSave: (text: string) => void };

/** Edits a note of a form, which gets each change at once. Only the cross discards the changes. */
export function NoteSheet({ control, note, onSave }: NoteProps) {
  const [before, setBefore] = useState<string>();
  const change = (text: string) => {
    setBefore(before ?? note);
    onSave(text);
  };
  return (
    <Sheet control={control} onClosed={() => setBefore(undefined)}>
      <FormScroll>
        <View style={styles.head}>
          <Text accessibilityRole="header" style={styles.heading}>
            Add Note
          </Text>
          <IconButton
            icon="close"
            label="Close note"
            onPress={() => {
              if (before !== undefined) onSave(before);
              control.close();
            }}
          />
        </View>
        <TaskField autoFocus multiline label="Note" placeholder="Type Here" value={note} onChangeText={change} />
        <Button label="Save" onPress={control.close} />
      </FormScroll>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  heading: { ...type.heading, flex: 1 },
});
