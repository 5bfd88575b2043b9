import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { Icon } from '@/components/Icon';
import { Dialog } from '@/components/overlay/Dialog';
import { mailOrder } from '@/domain/orders/requests';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import { isValidEmail } from '@/services/inputChecks';
import { useAction, useLatest } from '@/services/loading';
import { logFailure, type RequestFailure } from '@/services/requests';
import { useSaveId } from '@/services/saveId';
import { colors, space, type } from '@/theme';
import { LATER, storeDocument } from '../documents';

type Props = {
  visible: boolean;
  onClose: () => void;
  order: PurchaseOrderRecord;
  companyLogo: string | undefined;
};

/** Asks for the vendor's e-mail address and mails them the order's document. */
export const ShareDialog = ({ visible, onClose, ...content }: Props) => (
  <Dialog visible={visible} onDismiss={onClose}>
    <Content {...content} onClose={onClose} />
  </Dialog>
);

function Content({ onClose, order, companyLogo }: Omit<Props, 'visible'>) {
  const [email, setEmail] = useState('');
  const ask = useLatest();
  const saveId = useSaveId();
  // A retry has to send the same link. Otherwise the services take it for another mail, and the vendor gets the order twice.
  const stored = useRef<string>(undefined);
  const [confirm, sending] = useAction(async () => {
    if (!isValidEmail(email)) {
      alertLater(300, 'Please enter valid email !!!', 'error');
      return;
    }
    const current = ask();
    const link = stored.current ?? (await storeDocument(order, { companyLogo }));
    stored.current = link;
    // If the user has cancelled meanwhile, don't send the mail: it can't be called back.
    if (!current()) return;
    const { error } = link ? await mailOrder(email, link, saveId) : { error: new Error('There is no document') as RequestFailure };
    if (error) {
      logFailure('Error while sharing an order : ', error);
      // The vendor must not deliver twice because of a second mail.
      alertLater(300, error.mayBeStored ? 'No answer. Ask the vendor before you send it again' : LATER, 'error');
      return;
    }
    onClose();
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
