import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { Dialog } from '@/components/overlay/Dialog';
import { editMember } from '@/domain/people/team';
import { useAction } from '@/services/loading';
import { space, type } from '@/theme';

type Props = { userId: string; visible: boolean; close: () => void; fetchData: () => void };

/** Asks before a member is removed from the firm for good. No screen opens this dialog. */
export function RemoveUserDialog({ userId, visible, close, fetchData }: Props) {
  const [deleteUser, deleting] = useAction(async () => {
    const { error } = await editMember(userId, false, true);
    if (error) return notStoredWithReason('Error while removing a member : ', error);
    fetchData();
    close();
  });
  return (
    <Dialog visible={visible} title="Remove User" onDismiss={close}>
      <Text style={type.body}>Are you sure you want to remove the user from the team?</Text>
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={close} />
        <Button kind="danger" label="Confirm" busy={deleting} onPress={() => void deleteUser()} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l } });
