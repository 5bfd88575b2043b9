import { useEffect } from 'react';
import { useLoaded } from '@/services/loading';
import { after } from '@/services/timing';
import { type Profile, getProfile } from './requests';
import type { CompanySettingDetails } from './types';

const none: Partial<CompanySettingDetails> = {};
const read = ({ data }: { data: Profile }) => data.CompanySettingDetails ?? none;

/**
 * The firm's settings, asked for again whenever `toggle` changes; nothing before the first answer is there.
 * `wait` lets what the screen shows first be loaded before.
 */
export function useCompanyDetails(toggle?: boolean, wait?: number) {
  const { data = none, reload } = useLoaded('company', getProfile, read, { atOnce: false });
  useEffect(() => (wait ? after(wait, () => void reload()) : void reload()), [toggle]);
  return data;
}
