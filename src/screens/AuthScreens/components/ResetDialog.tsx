/*
 * Leads through a password reset in two steps within one dialog, with `verified` choosing the step
 * on show. First `sendOTP` mails a code to the address and `verifyOTP` checks it; then
 * `passwordResetSubmit` stores the new password for the same `email` state. Each of the three runs
 * through `useAction`, and their running flags together drive one loader. The parent owns the
 * visibility, while the entries live here and outlast a closing unless the way of closing clears
 * them.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { Icon } from '@/components/Icon';
import { Dialog } from '@/components/overlay/Dialog';
import { updatePassword, verifyCode } from '@/domain/people/requests';
import { emailKeyboard } from '@/platform/emailKeyboard';
import { isValidEmail } from '@/services/inputChecks';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { useLater } from '@/services/timing';
import { colors, space, type } from '@/theme';
import { mailCode } from '../oneTimeCode';
import { PlainField } from './PlainField';

/**
 * In milliseconds, which makes 2 minutes. The waiting text in the dialog names the same time in
 * words, so change both together.
 */
const LOCK_TIME = 120_000;

/**
 * `void` drops the result of `alertLater`, so an action can show the message and leave early in
 * one `return` statement without returning a value.
 */
const fail = (text: string) => void alertLater(100, text, 'error');

type Props = {
  /**
   * The dialog never hides itself; it calls `setVisible(false)`, and the parent has to pass the
   * new value back.
   */
  visible: boolean;
  setVisible: (visible: boolean) => void;
  /** The initial e-mail address. If the user changes it in the dialog, the change stays until the screen closes. */
  address: string;
};

/** Resets a forgotten password: the user first enters a mailed code, then the new password. */
export function ResetDialog({ visible, setVisible, address }: Props) {
  const later = useLater();
  // `useState` reads `address` on the first render only, so a later change of the prop doesn't
  // reach the field.
  const [email, setEmail] = useState(address);
  const [otp, setOtp] = useState('');
  // True while no further code may be requested. It disables the send button and shows the waiting
  // text, but leaves the check of a code that has already arrived available.
  const [locked, setLocked] = useState(false);
  const [verified, setVerified] = useState(false);
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');

  // The part that all ways of closing share. It leaves the code, both passwords and the lock
  // alone, so a caller that wants them cleared does so itself.
  const close = () => {
    setVisible(false);
    // Makes the next opening start with the code step again, even if this one had reached the new
    // password.
    setVerified(false);
  };

  const [sendOTP, sending] = useAction(async () => {
    // Checked before the request, so an invalid address neither sends a mail nor starts the
    // waiting time.
    if (!isValidEmail(email)) return fail('Please Enter Valid Email!!!');
    // Any result other than `'sent'` ends here, before the lock, and the user can try again
    // without waiting.
    if ((await mailCode(email)) !== 'sent') return;
    setLocked(true);
    later(LOCK_TIME, () => setLocked(false));
    alertLater(100, 'OTP Sent to your Email!', 'success');
  });

  const [verifyOTP, verifying] = useAction(async () => {
    // Only the length is checked. “123” is refused here; “1234” goes to the server, and the
    // field's `maxLength` of 4 allows nothing longer.
    if (otp.length <= 3) return fail('Please Enter Valid OTP!!!');
    const { data, error } = await verifyCode(email, otp);
    if (error) return;
    // The outcome is read from the wording of the server's answer, compared letter by letter. The
    // strings in this action must therefore match the server's exactly, or a correct code would be
    // reported as incorrect.
    if (data.description === 'Successfully Verified') {
      setVerified(true);
      // Closing with a cross or the back key keeps typed passwords in the state, so both are
      // emptied here before the user fills in the second step.
      setPassword('');
      setConfirmation('');
    } else fail(data.description === "Account doesn't exists or already verified" ? 'OTP Expired!' : 'Incorrect OTP!');
  });

  const [passwordResetSubmit, saving] = useAction(async () => {
    // Empty fields are caught first; otherwise two empty ones would count as equal and pass the
    // next check.
    if (password === '' || confirmation === '') return fail('Please Enter Password/Confirm Password!!!');
    if (password !== confirmation) return fail('Confirm Password Not Matched!!!');
    const { data, error } = await updatePassword(email, password);
    // Only the message “Success” counts. With `?.`, a failed request without data takes this path
    // too, and the dialog stays open with both entries in place.
    if (data?.message !== 'Success') {
      // Logs the request's own error if there is one. If the server answered with another message,
      // say “Expired”, that text becomes the error instead.
      logFailure('error from resetPassword : ', error ?? new Error(String(data?.message)));
      return;
    }
    // Reached only after a stored password. Everything but the address is reset, so the next
    // opening begins with an empty code step and an unlocked send button.
    close();
    setOtp('');
    setPassword('');
    setConfirmation('');
    setLocked(false);
    alertLater(100, 'Password Successfully Updated!', 'success');
  });

  // Each way to close the dialog resets different fields: the cross of the first step, the cross of the second (`close`),
  // and the back key (`goBack`).
  const closeFirstStep = () => {
    // This cross clears the code and lifts the lock, so a code can be requested again right after
    // reopening.
    close();
    setOtp('');
    setLocked(false);
  };
  const goBack = () => {
    // Works in both steps. Unlike the cross of the first step it keeps the lock, so the send
    // button can still be disabled when the dialog is opened again.
    close();
    setOtp('');
  };

  return (
    <>
      <Dialog visible={visible} onDismiss={goBack} closesOutside={false} style={styles.card}>
        <View style={styles.top}>
          <Text accessibilityRole="header" style={type.title}>
            Reset Password
          </Text>
          <IconButton icon="close" label="Close" onPress={verified ? close : closeFirstStep} />
        </View>
        <FormScroll style={styles.scroll} contentStyle={styles.fields}>
          {verified ? (
            <>
              <PlainField
                label="Enter New Password"
                placeholder="Enter Password"
                value={password}
                onChangeText={setPassword}
                secureTextEntry
                autoComplete="new-password"
              />
              <PlainField
                label="Confirm New Password"
                placeholder="Confirm Password"
                value={confirmation}
                onChangeText={setConfirmation}
                secureTextEntry
                autoComplete="new-password"
              />
              <Button label="Submit" onPress={passwordResetSubmit} />
            </>
          ) : (
            <>
              <PlainField
                label="Email"
                placeholder="Enter your email"
                value={email}
                onChangeText={setEmail}
                keyboardType={emailKeyboard}
                autoCapitalize="none"
              />
              <View style={styles.send}>
                <Button label="Send OTP" disabled={locked} onPress={sendOTP} style={styles.grow} />
                {locked && (
                  <>
                    <ActivityIndicator size={20} color={colors.primary} />
                    <Icon name="lock" size={16} />
                  </>
                )}
              </View>
              {locked && <Text style={styles.wait}>Wait!!! Next OTP can only be requested after 2 Minutes!</Text>}
              <PlainField
                label="OTP"
                placeholder="Enter OTP"
                value={otp}
                onChangeText={setOtp}
                keyboardType="number-pad"
                maxLength={4}
                style={styles.code}
                autoComplete="one-time-code"
              />
              <Button label="Verify OTP" onPress={verifyOTP} />
            </>
          )}
        </FormScroll>
      </Dialog>
      <Loader2 loading={sending || verifying || saving} />
    </>
  );
}

/**
 * The scroll area takes only the height of its fields and shrinks when the dialog runs out of
 * room, which keeps the title and the cross in view.
 */
const styles = StyleSheet.create({
  card: { gap: space.s },
  scroll: { flexGrow: 0, flexShrink: 1 },
  fields: { padding: 0 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginRight: -space.s },
  send: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  grow: { flex: 1 },
  code: { textAlign: 'center' },
  wait: { ...type.small, color: colors.error },
});
