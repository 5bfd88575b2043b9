import { Fact } from '@/components/Fact';
import type { RoleRecord } from '@/domain/people/types';
import { useUser } from '@/domain/people/useUser';
import { formatDate } from '@/services/dates';
import { useAppSelector } from '@/store';
import { Card, Facts } from '../components/Card';
import { TransferOwnership } from './TransferOwnership';

type Props = {
  data: RoleRecord;
  /** The number of members with this role, once it is known. */
  count?: number;
  /** Opens the role's menu, and gets the name of the role's creator. If missing, the card has no menu. */
  onMenu?: (fullName: string) => void;
};

export function RoleCard({ data, count, onMenu }: Props) {
  const { roleName, roleType, createdAt, adminId } = data;
  const isStandard = roleType === 'Pre-defined';
  const isOwners = isStandard && roleName === 'Super Admin';
  const fullName = useUser(isStandard ? undefined : adminId)?.fullName ?? '';
  const isSuperAdmin = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data?.isSuperAdmin === true);
  return (
    <Card
      title={roleName}
      beside={isOwners && isSuperAdmin ? <TransferOwnership /> : undefined}
      onMenu={onMenu && !isOwners ? () => onMenu(fullName) : undefined}
    >
      <Facts>
        <Fact numberOfLines={1} label="Users" text={`${count ?? '-'} Members`} />
        <Fact numberOfLines={1} label="Created on" text={isStandard ? '-' : formatDate(createdAt, 'D MMM YYYY')} />
        <Fact numberOfLines={1} label="Created by" text={isStandard ? '-' : fullName} />
      </Facts>
    </Card>
  );
}
