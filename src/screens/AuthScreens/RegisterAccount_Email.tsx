import { useState } from 'react';
import { SweetAlert } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { getUserByEmail } from '@/domain/people/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { isValidEmail } from '@/services/inputChecks';
import { useAction } from '@/services/loading';
import { colors } from '@/theme';
import { AuthPage } from './components/AuthPage';
import { SignInButton } from './components/SignInButton';
import { useLoginNavigation } from './navigation';
import { mailCode } from './oneTimeCode';

/**
 * For people whose e-mail address the services already know. A mailed code proves that the address is theirs; then they
 * choose a password.
 */
export function RegisterAccount_Email() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const [email, setEmail] = useState('');
  const [unknown, setUnknown] = useState(false);
  const ink = email !== '' && !isValidEmail(email) ? colors.error : undefined;

  const [sendOtp, sending] = useAction(async () => {
    if (!isValidEmail(email)) return;
    const { data, error } = await getUserByEmail(email);
    const outcome = error ? 'failed' : await mailCode(email);
    if (outcome === 'unknown') setUnknown(true);
    else if (outcome === 'sent' && data?.data) {
      const userDetails = data.data;
      moveOn(() => navigation.navigate('RegisterAccount_Otp', { email, userDetails }));
    } else SweetAlert('Please try again !!!', 'error');
  });

  return (
    <AuthPage title="Register Account" text="We will send you a One Time Password on your email ">
      <TextField
        label="Email"
        value={email}
        onChangeText={(text) => {
          setEmail(text);
          setUnknown(false);
        }}
        color={ink}
        outline={ink && { color: ink, focused: ink }}
        error={unknown}
        message="You have entered invalid email"
        autoComplete="username"
        returnKeyType="go"
        onSubmitEditing={sendOtp}
      />
      <SignInButton label="Get OTP" busy={sending} onPress={sendOtp} />
    </AuthPage>
  );
}
