import { useState } from 'react';
import { StyleSheet, View, useWindowDimensions } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { useLater } from '@/services/timing';
import { space } from '@/theme';
import { NoteInput } from './NoteInput';

type Props = { sheetRef: SheetControl; value: string; setValue: (note: string) => void };

/** Adds a note to a new task. No screen opens this sheet. */
export function AddNoteSheet({ sheetRef, ...note }: Props) {
  const { height } = useWindowDimensions();
  const later = useLater();
  return (
    <Sheet control={sheetRef} height={height * 0.4} title="ADD Note">
      <Content close={() => later(300, () => sheetRef.close())} {...note} />
    </Sheet>
  );
}

function Content({ value, setValue, close }: Omit<Props, 'sheetRef'> & { close: () => void }) {
  const [text, setText] = useState(value);
  const submitHandler = () => {
    setValue(text);
    close();
  };
  return (
    <View style={styles.content}>
      <NoteInput text={text} onChangeText={setText} />
      <View style={styles.buttons}>
        <Button kind="outlined" label="Cancel" onPress={close} />
        <Button label="Submit" onPress={submitHandler} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: space.m, paddingHorizontal: space.l, paddingBottom: space.l },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s },
});
