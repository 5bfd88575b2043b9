import { useEffect } from 'react';
import type { CompanySettingDetails } from '@/screens/AppScreens/Admin_PM/CompanySetting/types';
import { useLoaded } from '@/services/loading';
import { type Profile, getProfile } from './requests';

const none: Partial<CompanySettingDetails> = {};
const read = ({ data }: { data: Profile }) => data.CompanySettingDetails ?? none;

/** The firm's settings, asked for again whenever `toggle` changes; nothing before the first answer is there. */
export function useCompanyDetails(toggle?: boolean) {
  const { data = none, reload } = useLoaded('company', getProfile, read, { atOnce: false });
  useEffect(() => void reload(), [toggle]);
  return data;
}
