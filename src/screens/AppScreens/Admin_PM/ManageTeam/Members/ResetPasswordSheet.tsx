import { StyleSheet } from 'react-native';
import { FormScroll } from '@/components/fields/FormScroll';
import { TextField } from '@/components/fields/TextField';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { TeamMemberRecord } from '@/domain/people/types';
import { SheetFoot } from '../components/SheetFoot';
import { usePasswordReset } from './usePasswordReset';

type Props = { resetPasswordSheetRef: SheetControl; user: Pick<TeamMemberRecord, '_id'> };

/** Like `ResetPasswordScreen`, but in a sheet. No screen opens this sheet. */
export const ResetPasswordSheet = ({ resetPasswordSheetRef, user }: Props) => (
  <Sheet control={resetPasswordSheetRef} title="Reset Password">
    <Fields resetPasswordSheetRef={resetPasswordSheetRef} user={user} />
  </Sheet>
);

/** Mounted only while the sheet is open, so that each opening starts with empty fields. */
function Fields({ resetPasswordSheetRef, user }: Props) {
  const close = () => resetPasswordSheetRef.close();
  const { form, first, second, reset, resetting } = usePasswordReset(user._id, close);
  return (
    <>
      <FormScroll form={form} style={styles.fields}>
        <TextField label="New Password" {...first} />
        <TextField label="Confirm New Password" {...second} />
      </FormScroll>
      <SheetFoot action="Create" busy={resetting} onCancel={close} onSave={() => void reset()} />
    </>
  );
}

const styles = StyleSheet.create({ fields: { flexShrink: 1 } });
