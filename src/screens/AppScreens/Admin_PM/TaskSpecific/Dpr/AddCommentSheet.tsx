import { useState } from 'react';
import { StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { addTaskComment } from '@/domain/tasks/requests';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { useAction } from '@/services/loading';
import { createLog } from '@/services/logs';
import { useRenewedSaveId } from '@/services/saveId';
import { useLater } from '@/services/timing';
import { useAppSelector } from '@/store';
import { colors, radius, space, type } from '@/theme';

type Props = {
  sheetRef: SheetControl;
  data: TaskRecord;
  /** Called once the comment is stored. */
  updateFunction: () => void;
};

/** Adds a comment to a task. The text stays until it is stored, even while the sheet is closed. Only `CommentPage` opens it. */
export function AddCommentSheet({ sheetRef, data, updateFunction }: Props) {
  const [text, setText] = useState('');
  const [saveId, renewSaveId] = useRenewedSaveId(data._id);
  const user = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data);
  const later = useLater();
  const [submit, sending] = useAction(async () => {
    const { error } = await addTaskComment(data._id, { sendedBy: user?._id ?? '', text }, saveId);
    if (error) return notStored('Error while adding a comment : ', error);
    void createLog(data._id, `${user?.fullName} Commented ${text} on Task ${nameOf(data)}`);
    renewSaveId();
    setText('');
    later(300, () => {
      sheetRef.close();
      updateFunction();
    });
  });
  return (
    <Sheet control={sheetRef} height={useWindowDimensions().height * 0.5} title="ADD COMMENT">
      <FormScroll>
        <TextInput
          autoFocus
          multiline
          placeholder="Enter Text Here"
          placeholderTextColor={colors.textFaint}
          value={text}
          onChangeText={setText}
          style={styles.field}
        />
        <View style={styles.buttons}>
          <Button kind="outlined" label="Cancel" style={styles.button} onPress={() => later(300, () => sheetRef.close())} />
          <Button label="Submit" busy={sending} style={styles.button} onPress={submit} />
        </View>
      </FormScroll>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  field: {
    ...type.body,
    minHeight: 100,
    maxHeight: 200,
    padding: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    textAlignVertical: 'top',
  },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
});
