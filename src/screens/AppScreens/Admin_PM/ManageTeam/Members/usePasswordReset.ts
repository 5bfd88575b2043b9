import { useState } from 'react';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { resetPassword } from '@/domain/people/team';
import { useAction } from '@/services/loading';

/** State and request to set a member's new password, typed twice. Nothing is sent while the two differ. */
export function usePasswordReset(userId: string, onDone: () => void) {
  const form = useForm();
  const [password, setPassword] = useState('');
  const [again, setAgain] = useState('');
  const [reset, resetting] = useAction(async () => {
    if (password !== again) return;
    const { error } = await resetPassword(userId, password);
    if (!error) onDone();
    // The services refuse an empty password, and one that breaks their rules. `form.check` marks the empty fields instead.
    else if (form.check()) notStoredWithReason('Error while resetting a password : ', error);
  });
  const field = (value: string, onChangeText: (text: string) => void) =>
    ({ secret: true, autoCapitalize: 'none', autoComplete: 'new-password', value, onChangeText, missing: value === '' }) as const;
  return { form, first: field(password, setPassword), second: field(again, setAgain), reset, resetting };
}
