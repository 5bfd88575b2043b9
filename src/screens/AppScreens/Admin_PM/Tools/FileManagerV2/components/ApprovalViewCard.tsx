import { StyleSheet, Text } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { approveFiles } from '@/domain/files/requests';
import { awaitedApprovers, isApproved } from '@/domain/files/reviews';
import type { FileReview } from '@/domain/files/types';
import { announce } from '@/platform/announce';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import { useRight, useSignedInUserId } from '@/services/signedInUser';
import { tag, tagColors } from '@/theme';
import { Coins } from './CoinIcon';
import { FilesToOpen } from './FilesToOpen';
import { Fact, Facts, FoldingEntry } from './FoldingEntry';

type Props = {
  data: FileReview;
  /** Shows the user's approval at once: the reload may fail. */
  showReview: (review: FileReview) => void;
  /** Loads the list again. The button stays busy until then. */
  reload: () => Promise<void>;
};

/** A request to approve files. It has an "Approve" button while it waits for the signed-in user. */
export function ApprovalViewCard({ data, showReview, reload }: Props) {
  const { reviewName, createdAt, dueDate, submitterId, submitterName, approvers, fileIdsDetails: files } = data;
  const me = useSignedInUserId();
  const mayApprove = useRight('fileManager', 'approval') && files.length > 0 && awaitedApprovers(data).includes(me);
  const [approve, approving] = useAction(async () => {
    const { error } = await approveFiles(data);
    if (error) {
      notStoredOrConflict('Error while approving files : ', error);
    } else {
      showReview({ ...data, approvers: approvers.map((one) => (one.userId === me ? { ...one, isApproved: true } : one)) });
      announce('Approved');
    }
    await reload();
  });
  return (
    <FoldingEntry
      name={reviewName}
      detail={`Created on ${formatDate(createdAt, 'DD MMM YY')}`}
      badge={
        // A firm's own services may not say who has to approve.
        approvers.length === 0 ? undefined : isApproved(data) ? (
          <Text style={[styles.badge, tagColors.green]}>Approved</Text>
        ) : (
          <Text style={[styles.badge, tagColors.violet]}>In-Discussion</Text>
        )
      }
    >
      <FilesToOpen files={files} />
      <Facts>
        {/* A firm's own services may give only the submitter's name. */}
        <Fact label="Submitter">{submitterId ? <Coins ids={[submitterId]} /> : submitterName}</Fact>
        <Fact label="Approver">
          <Coins
            ids={approvers.map(({ userId }) => userId)}
            done={approvers.flatMap((one) => (one.isApproved ? one.userId : []))}
          />
        </Fact>
        <Fact label="Due Date">{formatDate(dueDate, 'DD MMM YY')}</Fact>
      </Facts>
      {mayApprove && <Button label="Approve" busy={approving} onPress={() => void approve()} />}
    </FoldingEntry>
  );
}

const styles = StyleSheet.create({
  badge: tag,
});
