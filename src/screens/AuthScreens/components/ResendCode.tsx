/*
 * Offers to send a one-time code again once the waiting time is over. The countdown runs in the
 * caller, which passes a new `secondsLeft` for each step.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors, touch, type } from '@/theme';
import { Link } from './Link';

type Props = { secondsLeft: number; onResend: () => void };

/**
 * At 1 the text still reads “Resend in 1 sec”; at 0 or below, the link takes its place.
 */
export const ResendCode = ({ secondsLeft, onResend }: Props) => (
  <View style={styles.box}>
    <Text style={styles.text}>{'Didn’t receive the verification OTP? '}</Text>
    {secondsLeft > 0 ? (
      <Text style={[styles.text, styles.left]}>{` Resend in ${secondsLeft} sec`}</Text>
    ) : (
      <Link label="Resend Again" color={colors.blue} onPress={onResend} />
    )}
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center' },
  text: { ...type.body, textAlign: 'center', color: colors.textSoft },
  // As high as the link that replaces this text.
  left: { lineHeight: touch, color: colors.textFaint },
});
