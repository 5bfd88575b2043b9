import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SheetOption } from '@/components/buttons/SheetOption';
import { Dialog } from '@/components/overlay/Dialog';
import { systemDialog } from '@/components/overlay/systemDialog';
import { deleteClient, editUserDetails } from '@/domain/people/requests';
import { useAction } from '@/services/loading';
import { isConflict, logFailure } from '@/services/requests';
import { signOut, signOutClient } from '@/services/session';
import { after } from '@/services/timing';
import { space, type } from '@/theme';

const ownerStays = {
  title: 'You own this firm',
  text: 'Others still work in it. Transfer the ownership to one of them first, in Team Management.',
};

/** Closes the user's account and signs them out. */
export function DeleteAccount({ userId, isClient }: { userId: string; isClient: boolean }) {
  const [asking, setAsking] = useState(false);
  const [remove, removing] = useAction(async () => {
    const { error } = isClient ? await deleteClient(userId) : await editUserDetails(userId, { isDeactivated: true });
    if (error) {
      logFailure('Error while deleting the account : ', error);
      if (!isConflict(error)) return void systemDialog({ title: 'Unable to delete account, Please try again later' });
      setAsking(false);
      return void systemDialog(ownerStays);
    }
    setAsking(false);
    if (isClient) await signOutClient();
    else after(500, () => void signOut());
  });
  return (
    <>
      <SheetOption danger icon="account-remove-outline" label="Delete account" onPress={() => setAsking(true)} />
      <Dialog visible={asking} onDismiss={() => setAsking(false)}>
        <Text style={type.heading}> Are you sure you want to delete your account?</Text>
        <View style={styles.buttons}>
          <Button kind="text" label="Cancel" disabled={removing} onPress={() => setAsking(false)} />
          <Button kind="danger" label="Delete" busy={removing} onPress={() => void remove()} />
        </View>
      </Dialog>
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
