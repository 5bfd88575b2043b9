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
 * Returns the firm's settings, empty until they are loaded. Loads them again whenever `toggle` changes. `wait` delays the
 * request by this many milliseconds, so that the content that the screen shows first can load before.
 */
export function useCompanyDetails(toggle?: boolean, wait?: number) {
  const userId = useSignedInUserId();
  const known = useSyncExternalStore(companies.subscribe, companies.get, companies.get);
  const loadCompany = useEffectEvent(() => (wait ? after(wait, () => void load()) : void load()));
  useEffect(() => loadCompany(), [toggle]);
  return known[userId] ?? none;
}

/** Returns the firm's currency symbol for the amounts that its clients see. It is empty until the settings are loaded. */
export function useClientCurrency() {
  const company = useCompanyDetails();
  return company === none ? '' : company.currencySymbol || '₹';
}
