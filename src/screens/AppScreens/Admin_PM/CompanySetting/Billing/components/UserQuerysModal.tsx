import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { LinesField } from '@/components/fields/LinesField';
import { Dialog } from '@/components/overlay/Dialog';
import { sendBillingQuery } from '@/domain/billing/requests';
import { queryHtml } from '@/domain/billing/rules';
import type { SubscriptionRecord } from '@/domain/billing/types';
import { settings } from '@/platform/settings';
import { useAction } from '@/services/loading';
import { useSaveId } from '@/services/saveId';
import { space, type } from '@/theme';

type Props = {
  isUserQueryModalVisible: boolean;
  setIsUserQueryModalVisible: (visible: boolean) => void;
  /** The subscription. The mail names the subscriber and their contact. */
  planDetails: Partial<SubscriptionRecord>;
};

/** Lets the user ask the billing team for a call. */
export function UserQuerysModal({ isUserQueryModalVisible, setIsUserQueryModalVisible, planDetails }: Props) {
  const close = () => setIsUserQueryModalVisible(false);
  return (
    // A tap outside the dialog must not discard the typed text.
    <Dialog visible={isUserQueryModalVisible} onDismiss={close} closesOutside={false}>
      <Content planDetails={planDetails} onClose={close} />
    </Dialog>
  );
}

// Mounted only while the dialog is open, so that each opening starts with an empty field.
function Content({ planDetails, onClose }: Pick<Props, 'planDetails'> & { onClose: () => void }) {
  const [note, setNote] = useState('');
  const [isSent, setSent] = useState(false);
  const saveId = useSaveId();
  const [emailSent, sending] = useAction(async () => {
    const query = { subject: 'Query - Billing & Payments', email: [settings.support.billing], html: queryHtml(planDetails, note) };
    const { error } = await sendBillingQuery(query, saveId);
    if (error) return notStored('Error while sending a billing query : ', error);
    setSent(true);
  });

  if (isSent) {
    return (
      <View style={styles.content}>
        <Text accessibilityRole="header" style={type.title}>
          Speak Soon!
        </Text>
        <Text style={type.body}>We’ve received your request and will call you back within 48 hours</Text>
        <Text style={type.body}>
          {`If you’re unable to pick up or changed your mind you. Please email us at ${settings.support.contact}`}
        </Text>
        <Button label="Close" onPress={onClose} />
      </View>
    );
  }
  return (
    <View style={styles.content}>
      <Text accessibilityRole="header" style={type.title}>
        What can we help with you?
      </Text>
      <Text style={type.label}>Elaborate your concern</Text>
      <LinesField label="Elaborate your concern" placeholder="Type here" value={note} onChangeText={setNote} />
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" disabled={sending} onPress={onClose} />
        <Button label="Call me" busy={sending} onPress={() => void emailSent()} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: space.m },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s },
});
