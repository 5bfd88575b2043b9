import { useRef, useState } from 'react';
import { alertLater } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { getMembers, namedMembersIn } from '@/domain/people/team';
import type { TeamMemberRecord } from '@/domain/people/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLoaded } from '@/services/loading';
import { SearchedList, useSearched } from '../components/SearchedList';
import { BottomSheetEdit } from './BottomSheetEdit';
import { UserCard } from './UserCard';

/** Loads the active or the archived members, the latest first. */
function useMembers(archived: boolean) {
  const shown = useRef<TeamMemberRecord[]>([]);
  return useLoaded(
    archived ? 'archived' : 'active',
    () => getMembers(archived ? 2 : 1),
    (body) => {
      const members = namedMembersIn(body)?.toReversed();
      if (!members) alertLater(100, "you don't have permission", 'error');
      shown.current = members ?? shown.current;
      return shown.current;
    },
    { atOnce: false },
  );
}

type Props = { editAccess: boolean; isSuperAdmin?: boolean };

function MemberTab({ archived, editAccess, isSuperAdmin = false }: Props & { archived: boolean }) {
  const navigation = useStaffNavigation();
  const search = useSearched(useMembers(archived));
  const [user, setUser] = useState<TeamMemberRecord>();
  const menu = useSheet();
  const [moved, setMoved] = useState('');
  const movedSheet = useSheet();
  return (
    <>
      <SearchedList
        {...search}
        nameOf={({ fullName }) => fullName}
        none="No Members Found"
        drawRow={(member) => (
          <UserCard
            user={member}
            onPress={() => navigation.navigate('MemberDetails', { user: member, cameFrom: 'userCard' })}
            onMenu={
              editAccess
                ? () => {
                    setUser(member);
                    menu.open();
                  }
                : undefined
            }
          />
        )}
      />
      {user && (
        <>
          <BottomSheetEdit
            bottomSheetRef={menu}
            user={search.list.data?.find(({ _id }) => _id === user._id) ?? user}
            loading={search.list.loading}
            archived={archived}
            isSuperAdmin={isSuperAdmin}
            fetchData={search.reload}
            tellMoved={({ fullName }) => {
              setMoved(fullName);
              movedSheet.open();
            }}
          />
          <SuccessSheet
            sheetRef={movedSheet}
            duration={Infinity}
            lines={[`${moved} is moved to`, archived ? 'Active successfully' : 'archive successfully']}
          />
        </>
      )}
    </>
  );
}

export const AllUsers = (props: Props) => <MemberTab {...props} archived={false} />;

export const ArchivedUsers = ({ editAccess }: Pick<Props, 'editAccess'>) => <MemberTab editAccess={editAccess} archived />;
