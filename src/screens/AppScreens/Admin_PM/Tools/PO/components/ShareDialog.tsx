import { randomUUID } from 'expo-crypto';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { Icon } from '@/components/Icon';
import { Dialog } from '@/components/overlay/Dialog';
import { mailOrder } from '@/domain/orders/requests';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import { useCloseStored } from '@/navigation/useMoveOn';
import { isValidEmail } from '@/services/inputChecks';
import { useAction, useLatest } from '@/services/loading';
import { logFailure, type RequestFailure } from '@/services/requests';
import { colors, space, type } from '@/theme';
import { LATER, storeDocument } from '../documents';

type Props = {
  visible: boolean;
  onClose: () => void;
  order: PurchaseOrderRecord;
  companyLogo: string | undefined;
};

/**
 * The save ids of mails that no answer has confirmed, by link and address. If the user sends one again, maybe after closing the
 * dialog, the vendor must not get the order twice.
 */
const unconfirmed = new Map<string, string>();

/** Asks for the vendor's e-mail address and mails them the order's document. */
export const ShareDialog = ({ visible, onClose, ...content }: Props) => (
  <Dialog visible={visible} onDismiss={onClose}>
    <Content {...content} onClose={onClose} />
  </Dialog>
);

function Content({ onClose, order, companyLogo }: Omit<Props, 'visible'>) {
  const [email, setEmail] = useState('');
  const ask = useLatest();
  const closeStored = useCloseStored();
  const [confirm, sending] = useAction(async () => {
    if (!isValidEmail(email)) {
      alertLater(300, 'Please enter valid email !!!', 'error');
      return;
    }
    const current = ask();
    const link = await storeDocument(order, { companyLogo });
    // If the user has cancelled meanwhile, don't send the mail: it can't be called back.
    if (!current()) return;
    const address = email.trim();
    const mail = `${link} ${address}`;
    const saveId = unconfirmed.get(mail) ?? randomUUID();
    unconfirmed.set(mail, saveId);
    const { error } = link ? await mailOrder(address, link, saveId) : { error: new Error('There is no document') as RequestFailure };
    if (error) {
      logFailure('Error while sharing an order : ', error);
      // The vendor must not deliver twice because of a second mail.
      alertLater(300, error.mayBeStored ? 'No answer. Ask the vendor before you send it again' : LATER, 'error');
      return;
    }
    unconfirmed.delete(mail);
    closeStored(onClose);
    alertLater(300, `Sent to ${address}`, 'success');
  });
  return (
    <>
      <Text style={type.heading}>Do you want to share the PO with vendor?</Text>
      <TextField
        label="Email address"
        value={email}
        onChangeText={setEmail}
        error={email !== '' && !isValidEmail(email)}
        editable={!sending}
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
        style={styles.field}
      />
      <View style={styles.hint}>
        <Icon name="information-outline" size={16} />
        <Text style={[type.small, styles.text]}> You can share the PO at the later time also </Text>
      </View>
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={onClose} />
        <Button label="Confirm" busy={sending} onPress={() => void confirm()} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  field: { paddingTop: space.m },
  hint: { flexDirection: 'row', alignItems: 'center', paddingTop: space.m },
  text: { flex: 1, color: colors.textSoft },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
