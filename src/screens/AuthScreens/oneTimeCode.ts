import { useEffect, useState } from 'react';
import { sendCode, verifyCode } from '@/domain/people/requests';
import { after } from '@/services/timing';

/** Mails a one-time code to the address; "unknown" when no account has it. */
export async function mailCode(email: string): Promise<'sent' | 'unknown' | 'failed'> {
  const { error } = await sendCode(email);
  if (!error) return 'sent';
  const said = error.response?.data;
  return said === 'email not exists' || said === 'emailnotexists' ? 'unknown' : 'failed';
}

export const isRightCode = async (email: string, code: string) =>
  (await verifyCode(email, code)).data?.message === 'Success';

const WAIT = 30;

/** The seconds until another code may be asked for. */
export function useCountdown(): [left: number, restart: () => void] {
  const [left, setLeft] = useState(WAIT);
  useEffect(() => (left > 0 ? after(1000, () => setLeft(left - 1)) : undefined), [left]);
  return [left, () => setLeft(WAIT)];
}
