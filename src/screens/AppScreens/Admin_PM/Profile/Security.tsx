import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { alertLater, SweetAlert } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { changePassword as sendPassword } from '@/domain/people/requests';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { colors } from '@/theme';

type Props = { userData: { _id: string; isClient: boolean } };

/** Sets a new password for the signed-in user. */
export function Security({ userData: { _id, isClient } }: Props) {
  const [newPassword, setNewPassword] = useState('');
  const [confirmNewPassword, setConfirmNewPassword] = useState('');
  /** Counts the password changes. As the form's key, it mounts both fields anew after each, empty and masked. */
  const [changes, setChanges] = useState(0);

  const [changePassword, changing] = useAction(async () => {
    if (newPassword === '') return SweetAlert('Please Enter New Password!!!', 'error');
    if (newPassword !== confirmNewPassword) return SweetAlert('Confirm Password not matched!!!', 'error');
    const { error } = await sendPassword(_id, confirmNewPassword);
    if (error) {
      logFailure('Error while changing the password : ', error);
      return void alertLater(100, 'Error ! please try again later', 'error');
    }
    setNewPassword('');
    setConfirmNewPassword('');
    setChanges((before) => before + 1);
    alertLater(100, 'Password Changed Successfully', 'success');
  });

  const field = { secret: true, autoCapitalize: 'none', autoComplete: 'new-password' } as const;
  return (
    <FormScroll key={changes}>
      <TaskField {...field} label="New Password" value={newPassword} onChangeText={setNewPassword} />
      <TaskField {...field} label="Confirm New Password" value={confirmNewPassword} onChangeText={setConfirmNewPassword} />
      <Button
        label="Change Password"
        busy={changing}
        style={isClient && { backgroundColor: colors.client }}
        onPress={() => void changePassword()}
      />
    </FormScroll>
  );
}
