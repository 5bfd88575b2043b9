import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { FormScroll } from '@/components/fields/FormScroll';
import { TextField } from '@/components/fields/TextField';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import type { StaffRoutes } from '@/navigation/routes';
import { usePasswordReset } from './usePasswordReset';

/** Lets the firm's owner set a new password for a member. */
export function ResetPasswordScreen() {
  const { user } = useRoute<RouteProp<StaffRoutes, 'ResetPasswordScreen'>>().params;
  const done = useSheet();
  const { form, first, second, reset, resetting } = usePasswordReset(user._id, done.open);
  return (
    <Screen title="Reset Password">
      <FormScroll form={form} style={styles.fill}>
        <TextField label="New Password" {...first} />
        <TextField label="Re-Enter New Password" {...second} />
      </FormScroll>
      <FormFoot label="Reset Password" busy={resetting} onPress={() => void reset()} />
      <SuccessSheet sheetRef={done} duration={Infinity} lines={['Password Reset Successfully']} />
    </Screen>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
