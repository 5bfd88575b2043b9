import { StyleSheet } from 'react-native';
import { SheetOption } from '@/components/buttons/SheetOption';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { notifyMemberArchived } from '@/domain/people/notices';
import { editMember } from '@/domain/people/team';
import type { TeamMemberRecord } from '@/domain/people/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useAction } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { space } from '@/theme';

type Props = {
  bottomSheetRef: SheetControl;
  user: TeamMemberRecord;
  /** The list of members is loading: until then it shows a member without what the user has just changed. */
  loading: boolean;
  archived: boolean;
  isSuperAdmin: boolean;
  fetchData: () => Promise<void>;
  /** Called once this sheet has closed, to report that the member was archived or activated. */
  tellMoved: (user: TeamMemberRecord) => void;
};

/** Options for a member: edit, reset the password, archive or activate. */
export function BottomSheetEdit({ bottomSheetRef, user, loading, archived, isSuperAdmin, fetchData, tellMoved }: Props) {
  const navigation = useStaffNavigation();
  const later = useLater();
  const me = useSignedInUserId();

  const [move, moving] = useAction(async () => {
    const { error } = await editMember(user._id, !archived);
    if (error) return notStoredWithReason('Error while archiving a member : ', error);
    void fetchData();
    bottomSheetRef.close();
    later(500, () => tellMoved(user));
    if (!archived) void notifyMemberArchived(user);
  });

  return (
    <Sheet control={bottomSheetRef} title={user.fullName} style={styles.sheet}>
      <SheetOption
        icon="pencil-outline"
        label="Edit Member"
        busy={loading}
        onPress={() => {
          bottomSheetRef.close();
          navigation.navigate('MemberDetails', { user });
        }}
      />
      {isSuperAdmin && !archived && (
        <SheetOption
          icon="lock-reset"
          label="Reset Password"
          onPress={() => {
            bottomSheetRef.close();
            later(500, () => navigation.navigate('ResetPasswordScreen', { user }));
          }}
        />
      )}
      {user._id !== me && (
        <SheetOption
          icon={archived ? 'account-reactivate-outline' : 'archive-outline'}
          label={archived ? 'Activate  Member' : 'Archive Member'}
          busy={moving}
          onPress={() => void move()}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({ sheet: { paddingBottom: space.l } });
