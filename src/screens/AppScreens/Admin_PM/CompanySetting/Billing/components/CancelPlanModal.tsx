import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon } from '@/components/Icon';
import { Dialog } from '@/components/overlay/Dialog';
import { colors, radius, space, touch, type } from '@/theme';

type Props = {
  isCancelPlanModalVisible: boolean;
  setIsCancelPlanModalVisible: (visible: boolean) => void;
  cancelPlan: () => void;
  cancelling: boolean;
  /** The day until which the subscription is paid, and on which the next bill would come. */
  paidUntil: string;
  /** Called after the dialog has closed, to open the question to the billing team. */
  onContact: () => void;
};

/** Asks before the whole subscription is cancelled. */
export function CancelPlanModal({ isCancelPlanModalVisible, setIsCancelPlanModalVisible, ...content }: Props) {
  const close = () => setIsCancelPlanModalVisible(false);
  return (
    <Dialog visible={isCancelPlanModalVisible} onDismiss={close} title="We’re sorry to see you go!">
      <Content {...content} onClose={close} />
    </Dialog>
  );
}

type ContentProps = Pick<Props, 'cancelPlan' | 'cancelling' | 'paidUntil' | 'onContact'> & { onClose: () => void };

// Mounted only while the dialog is open, so that each opening starts with the text folded.
function Content({ cancelPlan, cancelling, paidUntil, onContact, onClose }: ContentProps) {
  const [readsMore, setReadsMore] = useState(false);
  return (
    <>
      <Text style={type.body}>
        {`Your current plan is paid until ${paidUntil}. If you like to proceed with cancelling your subscription, please select “Cancel Plan” below.`}
      </Text>
      <View style={styles.note}>
        <Icon name="information-outline" color={colors.primary} />
        <View style={styles.fill}>
          <Text numberOfLines={readsMore ? 100 : 2} style={type.small}>
            Are you sure? Please note that upon cancellation, you will lose access to our features for managing your work. Not
            ready to love your cloud data? we recommend downloading it before your cancellation date. We appreciate your support
            and are here to assist with any questions.
          </Text>
          <Pressable
            accessibilityRole="button"
            style={styles.link}
            onPress={() => {
              if (!readsMore) return setReadsMore(true);
              onClose();
              onContact();
            }}
          >
            <Text style={styles.linkText}>{readsMore ? 'Contact Us' : 'Read More'}</Text>
          </Pressable>
        </View>
      </View>
      <View style={styles.buttons}>
        <Button kind="text" label="Undo" disabled={cancelling} onPress={onClose} />
        <Button kind="danger" label="Cancel Plan" busy={cancelling} onPress={cancelPlan} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  note: {
    flexDirection: 'row',
    gap: space.s,
    marginTop: space.m,
    padding: space.m,
    paddingBottom: 0,
    borderRadius: radius.field,
    backgroundColor: colors.surface,
  },
  fill: { flex: 1 },
  link: { alignSelf: 'flex-start', minHeight: touch, justifyContent: 'center' },
  linkText: { ...type.label, color: colors.primary },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
