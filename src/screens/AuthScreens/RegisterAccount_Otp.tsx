import { useState } from 'react';
import { SweetAlert } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { AuthPage } from './components/AuthPage';
import { ResendCode } from './components/ResendCode';
import { SignInButton } from './components/SignInButton';
import { useLoginNavigation, useLoginParams } from './navigation';
import { faultInCode, mailCode, useCountdown } from './oneTimeCode';

export function RegisterAccount_Otp() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const { email, userDetails } = useLoginParams<'RegisterAccount_Otp'>();
  const [code, setCode] = useState('');
  const [secondsLeft, restart] = useCountdown();

  const [verifyOtp, verifying] = useAction(async () => {
    if (code === '') return;
    const fault = await faultInCode(email, code);
    if (fault) SweetAlert(fault, 'error');
    else moveOn(() => navigation.navigate('SetPassword', { email, userDetails }));
  });

  const [resendOtp] = useAction(async () => {
    if ((await mailCode(email)) === 'sent') restart();
    else SweetAlert('Please try again !!!', 'error');
  });

  return (
    <AuthPage title="Register Account" text="Enter OTP received on email.">
      <TextField
        label="OTP"
        value={code}
        onChangeText={setCode}
        message=""
        secret
        autoComplete="one-time-code"
        returnKeyType="go"
        onSubmitEditing={verifyOtp}
      />
      <SignInButton label="Verify" busy={verifying} onPress={verifyOtp} />
      <ResendCode secondsLeft={secondsLeft} onResend={resendOtp} />
    </AuthPage>
  );
}
