import { useState } from 'react';
import { Loader2 } from '@/components/feedback/Loader';
import { SweetAlert, alertLater } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { useMoveOn } from '@/navigation/useMoveOn';
import { emailKeyboard } from '@/platform/emailKeyboard';
import { isValidEmail } from '@/services/inputChecks';
import { useAction } from '@/services/loading';
import { AuthPage } from './components/AuthPage';
import { SignInButton } from './components/SignInButton';
import { useLoginNavigation } from './navigation';
import { mailCode } from './oneTimeCode';

const messages = { invalid: 'You have entered invalid email', unknown: 'This Email is Not Registered' };

/** First step after a forgotten password: the services mail a code to the account's address. */
export function ResetPasssword() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const [email, setEmail] = useState('');
  const [wrong, setWrong] = useState<keyof typeof messages>();

  const [sendOtp, loading] = useAction(async () => {
    if (!isValidEmail(email)) {
      setWrong('invalid');
      alertLater(300, 'Invalid Email !!!', 'error');
      return;
    }
    const outcome = await mailCode(email);
    if (outcome === 'sent') moveOn(() => navigation.navigate('VerifyOtpScreen', { email }));
    else if (outcome === 'failed') SweetAlert('Please try again !!!', 'error');
    else {
      setWrong('unknown');
      alertLater(300, 'Email Not Exists !!!', 'error');
    }
  });

  return (
    <AuthPage title="Reset Password" text="Please enter email associated with your account and we will send you an OTP">
      <Loader2 loading={loading} />
      <TextField
        label="Email"
        value={email}
        onChangeText={(text) => {
          setEmail(text);
          setWrong(undefined);
        }}
        error={wrong !== undefined}
        message={messages[wrong ?? 'invalid']}
        keyboardType={emailKeyboard}
        autoCapitalize="none"
        autoComplete="username"
        returnKeyType="go"
        onSubmitEditing={sendOtp}
      />
      <SignInButton label="Get OTP" busy={loading} onPress={sendOtp} />
    </AuthPage>
  );
}
