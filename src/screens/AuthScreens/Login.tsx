import { useRef, useState } from 'react';
import { Image, StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { companyDetails } from '@/companyDetails';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { useSheet } from '@/components/overlay/Sheet';
import { login } from '@/domain/people/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { emailKeyboard } from '@/platform/emailKeyboard';
import { useAction } from '@/services/loading';
import { registerDevice } from '@/services/pushMessages';
import { logFailure, refusalOf } from '@/services/requests';
import { finishSignIn } from '@/services/session';
import { space, type } from '@/theme';
import { AuthPage } from './components/AuthPage';
import { LegalSheet } from './components/LegalSheet';
import { Link } from './components/Link';
import { SignInButton } from './components/SignInButton';
import { TextLink } from './components/TextLink';
import { PrivacyPolicy, TermsOfUse } from './legal';
import { useLoginNavigation } from './navigation';

type Wrong = 'email' | 'password' | 'both';

const refusals: Record<string, Wrong> = { INVALID_EMAIL: 'email', INVALID_PASSWORD: 'password' };

export function Login() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [wrong, setWrong] = useState<Wrong>();
  const passwordField = useRef<TextInputInstance>(null);
  const terms = useSheet();
  const privacy = useSheet();

  const [signIn, loading] = useAction(async () => {
    if (email === '' && password === '') return setWrong('both');
    const { data, error } = await login(email, password);
    if (error) {
      logFailure('Sign-in failed', error);
      const { responseType = '' } = (error.response?.data ?? {}) as { responseType?: string };
      if (Object.hasOwn(refusals, responseType)) setWrong(refusals[responseType]);
      else alertLater(100, refusalOf(error) || 'Wrong Credentials OR Email Not Registered !!!', 'error');
      return;
    }
    moveOn(() => {
      finishSignIn(data, (user, tempPassword) => {
        const isFirstLogin = !user.isClient && user.isFirstTimeLogin === true && tempPassword === password;
        if (isFirstLogin) navigation.replace('SetPassword', { email, userDetails: user });
        return isFirstLogin;
      });
      if (!data.data.isClient) registerDevice(data.data._id);
    });
  });

  const typing = (change: (text: string) => void) => (text: string) => {
    change(text);
    setWrong(undefined);
  };

  return (
    <AuthPage title="Login to your account" foot={companyDetails.name === 'Korvane' ? <ProductLogo /> : undefined}>
      <Loader2 loading={loading} />
      <TextField
        label="Email"
        placeholder="Enter your email"
        value={email}
        onChangeText={typing(setEmail)}
        error={wrong === 'both' || wrong === 'email'}
        message="You have entered invalid email"
        keyboardType={emailKeyboard}
        autoCapitalize="none"
        autoComplete="username"
        returnKeyType="next"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <TextField
        ref={passwordField}
        label="Password"
        placeholder="Enter your Password"
        value={password}
        onChangeText={typing(setPassword)}
        error={wrong === 'both' || wrong === 'password'}
        message="You have entered incorrect password"
        secret
        autoCapitalize="none"
        autoComplete="current-password"
        returnKeyType="go"
        onSubmitEditing={signIn}
      />
      <Link label="Forgot your Password?" style={styles.forgot} onPress={() => navigation.navigate('ResetPasssword')} />
      <SignInButton label="Sign In" busy={loading} onPress={signIn} />
      <View style={styles.agreement}>
        <Text style={type.small}>{'On signing you agree to our '}</Text>
        <TextLink label="Terms of Use" onPress={terms.open} />
        <Text style={type.small}>{' and '}</Text>
        <TextLink label="Privacy Policy" onPress={privacy.open} />
        <Text style={type.small}>{' .'}</Text>
      </View>
      <Link label="Need an account? Get a Call Back" style={styles.callBack} onPress={() => navigation.navigate('SIGN_UP')} />
      <LegalSheet control={terms} title="Terms of Use" Text={TermsOfUse} />
      <LegalSheet control={privacy} title="Privacy Policy" Text={PrivacyPolicy} />
    </AuthPage>
  );
}

const ProductLogo = () => (
  <Image source={require('@/assets/images/prolo.png')} accessibilityLabel="Korvane Pro" resizeMode="contain" style={styles.logo} />
);

const styles = StyleSheet.create({
  forgot: { alignSelf: 'flex-end' },
  agreement: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', paddingTop: space.s },
  callBack: { alignSelf: 'center' },
  logo: { width: 144, height: 28 },
});
