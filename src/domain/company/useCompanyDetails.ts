import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { logFailure } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';
import { after } from '@/services/timing';
import { companies, getProfile } from './requests';
import type { CompanySettingDetails } from './types';

const none: Partial<CompanySettingDetails> = {};

async function load() {
  const { error } = await getProfile();
  if (error) logFailure('Error while loading : ', error);
}

/**
 * The firm's settings, asked for again whenever `toggle` changes; nothing before the first answer is there.
 * `wait` lets what the screen shows first be loaded before.
 */
export function useCompanyDetails(toggle?: boolean, wait?: number) {
  const userId = useSignedInUserId();
  const known = useSyncExternalStore(companies.subscribe, companies.get, companies.get);
  const loadCompany = useEffectEvent(() => (wait ? after(wait, () => void load()) : void load()));
  useEffect(() => loadCompany(), [toggle]);
  return known[userId] ?? none;
}
