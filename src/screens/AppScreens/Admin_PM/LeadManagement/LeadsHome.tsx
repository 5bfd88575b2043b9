import type { CompanySettingDetails } from '@/domain/company/types';
import { PlainPage } from '@/navigation/PlainPage';

type Props = {
  compDetails?: Partial<CompanySettingDetails>;
  /** Filters the list. */
  searchInputValue?: string;
  featuresList?: string[];
  cameFrom?: string;
};

/** The leads list; not built yet. */
export const LeadsHome = (_given: Props) => <PlainPage />;
