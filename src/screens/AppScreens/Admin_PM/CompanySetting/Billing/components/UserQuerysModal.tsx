import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { LinesField } from '@/components/fields/LinesField';
import { Dialog } from '@/components/overlay/Dialog';
import { sendBillingQuery } from '@/domain/billing/requests';
import { queryHtml } from '@/domain/billing/rules';
import type { SubscriptionRecord } from '@/domain/billing/types';
import { forgetForm, useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import { settings } from '@/platform/settings';
import { useAction } from '@/services/loading';
import { space, type } from '@/theme';

type Props = {
  isUserQueryModalVisible: boolean;
  setIsUserQueryModalVisible: (visible: boolean) => void;
  /** The subscription. The mail names the subscriber and their contact. */
  planDetails: Partial<SubscriptionRecord>;
};

/** Lets the user ask the billing team for a call. Closing the dialog discards the question. */
export const UserQuerysModal = ({ isUserQueryModalVisible, setIsUserQueryModalVisible, planDetails }: Props) =>
  isUserQueryModalVisible && <Query planDetails={planDetails} onClose={() => setIsUserQueryModalVisible(false)} />;

type QueryProps = Pick<Props, 'planDetails'> & { onClose: () => void };

function Query({ planDetails, onClose }: QueryProps) {
  const kept = useKeptForm('billing query');
  const close = () => {
    forgetForm(kept);
    onClose();
  };
  return (
    // A tap outside the dialog must not discard the typed text.
    <Dialog visible onDismiss={close} closesOutside={false}>
      <Content kept={kept} planDetails={planDetails} onClose={close} />
    </Dialog>
  );
}

function Content({ kept, planDetails, onClose }: QueryProps & { kept: string }) {
  const [note, setNote] = useKept(kept, 'note', '');
  const [isSent, setSent] = useState(false);
  const saveId = useKeptSaveId(kept);
  const [emailSent, sending] = useAction(async () => {
    const query = { subject: 'Query - Billing & Payments', email: [settings.support.billing], html: queryHtml(planDetails, note) };
    const { error } = await sendBillingQuery(query, saveId);
    if (error) return notStored('Error while sending a billing query : ', error);
    forgetForm(kept);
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
