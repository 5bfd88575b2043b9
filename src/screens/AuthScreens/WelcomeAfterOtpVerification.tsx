import { useRef, useState } from 'react';
import { StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { updatePassword } from '@/domain/people/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { colors, space, type } from '@/theme';
import { AuthPage } from './components/AuthPage';
import { Link } from './components/Link';
import { SignInButton } from './components/SignInButton';
import { useLoginNavigation, useLoginParams } from './navigation';

type Wrong = 'password' | 'confirmation' | 'both';

/** Last step after a forgotten password: the user enters a new one. */
export function WelcomeAfterOtpVerification() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const { email } = useLoginParams<'WelcomeAfterOtpVerification'>();
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const [wrong, setWrong] = useState<Wrong>();
  const confirmationField = useRef<TextInputInstance>(null);
  const openLogin = () => navigation.reset({ index: 0, routes: [{ name: 'Login' }] });

  const [createPassword, loading] = useAction(async () => {
    if (password === '' && confirmation !== '') return setWrong('password');
    if (password !== '' && confirmation === '') return setWrong('confirmation');
    if (password === '' || password !== confirmation) return setWrong('both');
    const { error } = await updatePassword(email, confirmation);
    if (error) {
      logFailure('New password not stored', error);
      alertLater(300, 'Please try again !!!', 'error');
    } else moveOn(openLogin);
  });

  const typing = (change: (text: string) => void) => (text: string) => {
    change(text);
    setWrong(undefined);
  };

  // Don't set the e-mail keyboard here: Android would then show the password.
  const secret = { secret: true, autoCapitalize: 'none', autoComplete: 'new-password' } as const;
  return (
    <AuthPage title="Welcome">
      <Loader2 loading={loading} />
      <View style={styles.fields}>
        <TextField label="Email" value={email} editable={false} />
        <TextField
          {...secret}
          label="New Password"
          value={password}
          onChangeText={typing(setPassword)}
          error={wrong === 'both' || wrong === 'password'}
          returnKeyType="next"
          onSubmitEditing={() => confirmationField.current?.focus()}
        />
        <TextField
          {...secret}
          ref={confirmationField}
          label="Confirm Password "
          value={confirmation}
          onChangeText={typing(setConfirmation)}
          error={wrong === 'both' || wrong === 'confirmation'}
          returnKeyType="go"
          onSubmitEditing={createPassword}
        />
      </View>
      <SignInButton label="Create" busy={loading} onPress={createPassword} />
      <Text style={styles.agreement}>On signing you agree to our Terms of Use and Privacy Policy.</Text>
      <View style={styles.signIn}>
        <Text style={styles.question}>Already having account?</Text>
        <Link label="Sign In" onPress={openLogin} />
      </View>
    </AuthPage>
  );
}

const styles = StyleSheet.create({
  fields: { gap: space.m, paddingBottom: space.l },
  agreement: { ...type.small, textAlign: 'center', paddingTop: space.s },
  signIn: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  question: { ...type.body, color: colors.textSoft },
});
