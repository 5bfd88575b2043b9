import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SweetAlert, alertLater } from '@/components/feedback/snackbar';
import { getUserType } from '@/domain/people/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { emailKeyboard } from '@/platform/emailKeyboard';
import { useAction } from '@/services/loading';
import { withLoader } from '@/services/withLoader';
import { BrandPage } from './components/BrandPage';
import { Link } from './components/Link';
import { PlainField } from './components/PlainField';
import { SignInButton } from './components/SignInButton';
import { useLoginNavigation } from './navigation';

export function EmailScreen() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const [typed, setTyped] = useState('');
  const valid = typed.includes('@');

  const [login, asking] = useAction(async () => {
    if (!valid) return SweetAlert('Enter valid Email !!!', 'error');
    const email = typed.toLowerCase();
    const { error } = await withLoader(() => getUserType(email));
    if (error) alertLater(100, 'Email does not exist !!!', 'error');
    else moveOn(() => navigation.navigate('Password', { email }));
  });

  return (
    <BrandPage>
      <PlainField
        label="Enter the Email ID"
        placeholder="Enter your email"
        value={typed}
        onChangeText={setTyped}
        wrong={typed !== '' && !valid}
        keyboardType={emailKeyboard}
        autoCapitalize="none"
        autoComplete="username"
        returnKeyType="go"
        onSubmitEditing={login}
      />
      <SignInButton deep label="Sign In" busy={asking} onPress={login} />
      <Link label="Don't have an account? Click Here" style={styles.signUp} onPress={() => navigation.navigate('SIGN_UP')} />
    </BrandPage>
  );
}

const styles = StyleSheet.create({ signUp: { alignSelf: 'center' } });
