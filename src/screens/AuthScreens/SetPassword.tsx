import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { SweetAlert } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { isAcceptable, passwordRules } from '@/domain/people/passwordRules';
import { login, updatePassword } from '@/domain/people/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { finishSignIn } from '@/services/session';
import { signedInUserId } from '@/services/signedInUser';
import { card, colors, space, type } from '@/theme';
import { AuthPage } from './components/AuthPage';
import { SignInButton } from './components/SignInButton';
import { noteProgress } from './firstLogin';
import { useLoginNavigation, useLoginParams } from './navigation';

/** The user chooses a password of their own, at the first login or after registering. */
export function SetPassword() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const { email, userDetails } = useLoginParams<'SetPassword'>();
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const [differ, setDiffer] = useState(false);
  const confirmationField = useRef<TextInputInstance>(null);
  const broken = password !== '' && !isAcceptable(password);

  // A user who has just registered isn't signed in yet.
  const isSignedIn = () => signedInUserId() === userDetails._id;
  const noteFirstSignIn = useEffectEvent(() => {
    if (isSignedIn()) void noteProgress(userDetails._id, { isFirstTimeLogin: false });
  });
  useEffect(() => noteFirstSignIn(), []);

  const signIn = async () => {
    const { data, error } = await login(email, confirmation);
    if (error) {
      // The new password is stored and the mailed code is used up, so the user can only sign in with the new password.
      logFailure('Sign-in failed', error);
      SweetAlert('Please try again !!!', 'error');
      moveOn(() => navigation.reset({ index: 0, routes: [{ name: 'Login' }] }));
      return;
    }
    moveOn(() =>
      finishSignIn(data, (user) => {
        if (user.isClient) return false;
        void noteProgress(user._id, { isFirstTimeLogin: false });
        navigation.navigate('PersonalDetailsOfOnboardUsers', { userDetails: user });
        return true;
      }),
    );
  };

  const [createPassword, saving] = useAction(async () => {
    if (!isAcceptable(password)) return;
    if (password !== confirmation) return setDiffer(true);
    const { error } = await updatePassword(email, confirmation);
    if (error) {
      logFailure('First password not stored', error);
      const refused = (error.response?.data as { responseType?: unknown } | undefined)?.responseType !== undefined;
      SweetAlert(refused ? 'Email address you have entered is already registered with us.' : 'Please try again !!!', 'error');
    } else if (isSignedIn()) moveOn(() => navigation.navigate('PersonalDetailsOfOnboardUsers', { userDetails }));
    else await signIn();
  });

  const typing = (change: (text: string) => void) => (text: string) => {
    change(text);
    setDiffer(false);
  };

  return (
    <AuthPage title="Set up a New Password">
      <View style={styles.fields}>
        <TextField label="Email" value={email} editable={false} />
        <TextField
          label="Password"
          value={password}
          onChangeText={typing(setPassword)}
          error={broken || differ}
          alertHidesEye={differ}
          color="#999999"
          secret
          autoCapitalize="none"
          autoComplete="new-password"
          returnKeyType="next"
          onSubmitEditing={() => confirmationField.current?.focus()}
        />
        {password !== '' && <Rules password={password} />}
        <TextField
          ref={confirmationField}
          label="Confirm Password "
          value={confirmation}
          onChangeText={typing(setConfirmation)}
          error={differ}
          alertHidesEye
          message="Your password doesn’t match"
          secret
          autoCapitalize="none"
          autoComplete="new-password"
          returnKeyType="go"
          onSubmitEditing={createPassword}
        />
      </View>
      <SignInButton label="Create" busy={saving} onPress={createPassword} />
    </AuthPage>
  );
}

const Rules = ({ password }: { password: string }) => (
  <View style={styles.rules}>
    <Text style={type.label}>Your password must contain</Text>
    {passwordRules.map(({ text, holds }) => {
      const color = holds(password) ? colors.textFaint : colors.error;
      return (
        <View key={text} style={styles.rule}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <Text style={[styles.ruleText, { color }]}>{text}</Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  fields: { gap: space.m },
  rules: { gap: space.xs, padding: space.m, ...card },
  rule: { flexDirection: 'row', gap: space.s },
  dot: { width: 6, height: 6, marginTop: 5, borderRadius: 3 },
  ruleText: { ...type.small, flex: 1 },
});
