import { Fact } from '@/components/Fact';
import { getDesignations, getMembers, namedMembersIn } from '@/domain/people/team';
import type { DesignationRecord } from '@/domain/people/types';
import { useUser } from '@/domain/people/useUser';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { formatDate } from '@/services/dates';
import { listInData, useLoaded } from '@/services/loading';
import { Card, Facts } from '../components/Card';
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
      drawRow={(data) => <DesignationCard data={data} count={members.data && (allDesignationWithNumberOfUsers.get(data.designationName) ?? 0)} />}
    />
  );
}

const DesignationCard = ({ data, count = '-' }: { data: DesignationRecord; count?: number | '-' }) => (
  <Card title={data.designationName}>
    <Facts>
      <Fact numberOfLines={1} label="Users" text={`${count} Member`} />
      <Fact numberOfLines={1} label="Created on" text={formatDate(data.createdAt, 'D MMM YYYY')} />
      <Fact numberOfLines={1} label="Created by" text={useUser(data.userId)?.fullName ?? ''} />
    </Facts>
  </Card>
);
