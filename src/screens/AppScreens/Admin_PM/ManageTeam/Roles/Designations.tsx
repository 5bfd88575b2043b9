import { getDesignations, getMembers, namedMembersIn } from '@/domain/people/team';
import type { DesignationRecord } from '@/domain/people/types';
import { useUser } from '@/domain/people/useUser';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { formatDate } from '@/services/dates';
import { listInData, useLoaded } from '@/services/loading';
import { Card, Fact, Facts } from '../components/Card';
import { SearchedList, useSearched } from '../components/SearchedList';
import { countBy } from './counts';

export function Designations() {
  const search = useSearched(useLoaded('designations', getDesignations, listInData<DesignationRecord>, { atOnce: false }));
  const members = useLoaded('members', () => getMembers(1), namedMembersIn, { atOnce: false });
  useReloadOnFocus(members);
  const allDesignationWithNumberOfUsers = countBy(members.data, 'designation');
  return (
    <SearchedList
      {...search}
      nameOf={({ designationName }) => designationName}
      none="No Designations Found"
      drawRow={(data) => <DesignationCard data={data} count={allDesignationWithNumberOfUsers.get(data.designationName) ?? 0} />}
    />
  );
}

const DesignationCard = ({ data, count }: { data: DesignationRecord; count: number }) => (
  <Card title={data.designationName}>
    <Facts>
      <Fact label="Users">{`${count} Member`}</Fact>
      <Fact label="Created on">{formatDate(data.createdAt, 'D MMM YYYY')}</Fact>
      <Fact label="Created by">{useUser(data.userId)?.fullName ?? ''}</Fact>
    </Facts>
  </Card>
);
