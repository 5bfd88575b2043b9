import { useEffect, useState } from 'react';
import type { CompanySettingDetails } from '@/screens/AppScreens/Admin_PM/CompanySetting/types';
import { logFailure } from '@/services/requests';
import { getProfile } from './requests';

/** The firm's settings, asked for again whenever `toggle` changes; nothing before the first answer is there. */
export function useCompanyDetails(toggle: boolean): Partial<CompanySettingDetails> {
  const [details, setDetails] = useState<Partial<CompanySettingDetails>>({});
  useEffect(() => {
    void getProfile().then(({ data, error }) => {
      if (error) logFailure('Company profile', error);
      else setDetails(data.data.CompanySettingDetails ?? {});
    });
  }, [toggle]);
  return details;
}
