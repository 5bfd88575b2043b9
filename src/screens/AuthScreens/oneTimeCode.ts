import { useEffect, useState } from 'react';
import { sendCode, verifyCode } from '@/domain/people/requests';
import { refusalOf } from '@/services/requests';
import { after } from '@/services/timing';

/** Mails a one-time code to the address. Returns "unknown" if no account has this address. */
export async function mailCode(email: string): Promise<'sent' | 'unknown' | 'failed'> {
  const { error } = await sendCode(email);
  if (!error) return 'sent';
  const said = error.response?.data;
  return said === 'email not exists' || said === 'emailnotexists' ? 'unknown' : 'failed';
}

/** Returns an error message if the typed code is wrong, and undefined if it is right. */
export async function faultInCode(email: string, code: string): Promise<string | undefined> {
  const { data, error } = await verifyCode(email, code);
  if (data?.message === 'Success') return undefined;
  return (error && refusalOf(error)) || 'Please Enter Valid Otp !!!';
}

const WAIT = 30;

/** Returns the seconds until the user may request another code, and a function that restarts the countdown. */
export function useCountdown(): [left: number, restart: () => void] {
  const [left, setLeft] = useState(WAIT);
  useEffect(() => (left > 0 ? after(1000, () => setLeft(left - 1)) : undefined), [left]);
  return [left, () => setLeft(WAIT)];
}
