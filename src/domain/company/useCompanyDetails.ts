import { useEffect } from 'react';
import { useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { after } from '@/services/timing';
import { getProfile } from './requests';
import type { CompanySettingDetails } from './types';

const none: Partial<CompanySettingDetails> = {};
/** By user: later screens have a symbol before their amounts from the start. */
const known = new Map<string, Partial<CompanySettingDetails>>();

/**
 * The firm's settings, asked for again whenever `toggle` changes; nothing before the first answer is there.
 * `wait` lets what the screen shows first be loaded before.
 */
export function useCompanyDetails(toggle?: boolean, wait?: number) {
  const userId = useSignedInUserId();
  const read = ({ data: profile }: { data: { CompanySettingDetails?: Partial<CompanySettingDetails> } }) => {
    const details = profile.CompanySettingDetails ?? none;
    known.set(userId, details);
    return details;
  };
  const { data, reload } = useLoaded('company', getProfile, read, { atOnce: false });
  useEffect(() => (wait ? after(wait, () => void reload()) : void reload()), [toggle]);
  return data ?? known.get(userId) ?? none;
}
