import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlay/Dialog';
import { colors, space, type } from '@/theme';

type Props = {
  visible: boolean;
  text: string;
  email: string;
  busy?: boolean;
  onCancel: () => void;
  onInvite: () => void;
};

/** Asks whether to invite the project's client. */
export const InviteDialog = ({ visible, text, email, busy, onCancel, onInvite }: Props) => (
  <Dialog visible={visible} title="Invite Client" onDismiss={onCancel}>
    <Text style={styles.text}>{text}</Text>
    <Text numberOfLines={2} style={type.label}>
      {email}
    </Text>
    <View style={styles.buttons}>
      <Button kind="text" label="Cancel" onPress={onCancel} />
      <Button label="Invite" busy={busy} onPress={onInvite} />
    </View>
  </Dialog>
);

const styles = StyleSheet.create({
  text: { ...type.body, color: colors.textSoft },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
