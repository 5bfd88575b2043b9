import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { FormScroll } from '@/components/fields/FormScroll';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { type } from '@/theme';
import { TaskField } from './TaskField';

type NoteProps = { control: SheetControl; note: string; onSave: (text: string) => void };

export const NoteSheet = ({ control, ...note }: NoteProps) => (
  <Sheet control={control}>
    <NoteForm {...note} onClose={() => control.close()} />
  </Sheet>
);

/** Begins with the saved note at each opening. */
function NoteForm({ note, onSave, onClose }: Omit<NoteProps, 'control'> & { onClose: () => void }) {
  const [text, setText] = useState(note);
  return (
    <FormScroll>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.heading}>
          Add Note
        </Text>
        <IconButton icon="close" label="Close note" onPress={onClose} />
      </View>
      <TaskField autoFocus multiline label="Note" placeholder="Type Here" value={text} onChangeText={setText} />
      <Button
        label="Save"
        onPress={() => {
          onSave(text);
          onClose();
        }}
      />
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  heading: { ...type.heading, flex: 1 },
});
