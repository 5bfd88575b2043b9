import { useState } from 'react';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { AuthPage } from './components/AuthPage';
import { ResendCode } from './components/ResendCode';
import { SignInButton } from './components/SignInButton';
import { useLoginNavigation, useLoginParams } from './navigation';
import { faultInCode, mailCode, useCountdown } from './oneTimeCode';

/** Second step after a forgotten password: the user enters the mailed code, which proves that the address is theirs. */
export function VerifyOtpScreen() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const { email } = useLoginParams<'VerifyOtpScreen'>();
  const [code, setCode] = useState('');
  const [secondsLeft, restart] = useCountdown();

  const [verifyOtp, verifying] = useAction(async () => {
    const fault = code === '' ? 'Please Enter Otp !!!' : await faultInCode(email, code);
    if (fault) alertLater(300, fault, 'error');
    else moveOn(() => navigation.navigate('WelcomeAfterOtpVerification', { email }));
  });

  const [resendOtp, resending] = useAction(async () => {
    if ((await mailCode(email)) !== 'sent') {
      alertLater(300, 'Please try again !!!', 'error');
      return;
    }
    restart();
    alertLater(300, 'OTP Sent Successfully !!!', 'success');
  });

  return (
    <AuthPage title="Verification" text="You will get an OTP via email.">
      <Loader2 loading={verifying || resending} />
      <TextField
        label="OTP"
        value={code}
        onChangeText={setCode}
        message=""
        secret
        maxLength={4}
        keyboardType="numeric"
        autoComplete="one-time-code"
        returnKeyType="go"
        onSubmitEditing={verifyOtp}
      />
      <SignInButton label="Verify" busy={verifying} onPress={verifyOtp} />
      <ResendCode secondsLeft={secondsLeft} onResend={resendOtp} />
    </AuthPage>
  );
}
