import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { ADD_BUTTON_PADDING } from '@/components/buttons/AddButton';
import { getMyCompanies } from '@/domain/company/requests';
import type { CompanyData } from '@/domain/company/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { latestFirst, useLoaded } from '@/services/loading';
import { space } from '@/theme';
import { CompanyCard } from './components/CompanyCard';

const readCompanies = ({ data }: { data: CompanyData[] }) => latestFirst(data);

/** Lists the companies that the user has added to their profile, the newest first. */
export function AllCompany({ id }: { id: string }) {
  const companies = useLoaded(id, () => getMyCompanies(id), readCompanies, { atOnce: false });
  useReloadOnFocus(companies);
  return (
    <LoadedList
      list={companies}
      empty={<EmptyState icon="domain" title="No Company Added" />}
      style={{ gap: space.m, padding: space.m, paddingBottom: ADD_BUTTON_PADDING }}
      drawRow={(company) => <CompanyCard item={company} onDeleted={() => void companies.reload()} />}
    />
  );
}
