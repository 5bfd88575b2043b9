import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { alertLater } from '@/components/feedback/snackbar';
import { login } from '@/domain/people/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { logFailure, refusalOf } from '@/services/requests';
import { finishSignIn } from '@/services/session';
import { withLoader } from '@/services/withLoader';
import { colors, radius, space, type } from '@/theme';
import { BrandPage } from './components/BrandPage';
import { Link } from './components/Link';
import { PlainField } from './components/PlainField';
import { ResetDialog } from './components/ResetDialog';
import { SignInButton } from './components/SignInButton';
import { useLoginNavigation, useLoginParams } from './navigation';

export function Password() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const { email } = useLoginParams<'Password'>();
  const [password, setPassword] = useState('');
  const [resetting, setResetting] = useState(false);
  const size = useWindowDimensions().width / 8;

  const [getUserInfo, signingIn] = useAction(async () => {
    const { data, error } = await withLoader(() => login(email, password));
    if (error) {
      logFailure('Sign-in failed', error);
      alertLater(100, refusalOf(error) || 'Wrong Credentials OR Email Not Registered !!!', 'error');
    } else moveOn(() => finishSignIn(data));
  });

  return (
    <BrandPage
      corner={
        <IconButton
          icon="arrow-left"
          label="Go back"
          color={colors.text}
          style={[styles.back, { width: size, height: size }]}
          onPress={navigation.goBack}
        />
      }
    >
      <PlainField
        label="Enter your password"
        placeholder="Enter your password"
        value={password}
        onChangeText={setPassword}
        secret
        autoCapitalize="none"
        autoComplete="current-password"
        returnKeyType="go"
        onSubmitEditing={getUserInfo}
      />
      <Link label="Forgot Password ?" style={styles.forgot} onPress={() => setResetting(true)} />
      <SignInButton deep label="Sign In" busy={signingIn} onPress={getUserInfo} />
      <Text style={styles.maker}>Powered by Korvane</Text>
      <ResetDialog visible={resetting} setVisible={setResetting} address={email} />
    </BrandPage>
  );
}

const styles = StyleSheet.create({
  back: { borderRadius: radius.pill, backgroundColor: colors.selected },
  forgot: { alignSelf: 'flex-end' },
  maker: { ...type.small, textAlign: 'center', paddingTop: space.s },
});
