import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Button } from '@/components/buttons/Button';
import { notStoredOrLate } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { signOf } from '@/domain/files/kinds';
import { approveFiles } from '@/domain/files/requests';
import { awaitedIn, isApproved } from '@/domain/files/reviews';
import type { FileRecord, FileReview } from '@/domain/files/types';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import { useRight, useSignedInUserId } from '@/services/signedInUser';
import { colors, radius, space, tones, touch, type } from '@/theme';
import { Coins } from './CoinIcon';
import { Fact, Facts, FoldingEntry } from './FoldingEntry';

type Props = { data: FileReview; onApproved: () => void };

/** Files that somebody wants approved. Who is asked approves them here. */
export function ApprovalViewCard({ data, onApproved }: Props) {
  const { reviewName, createdAt, dueDate, submitterId, approvers, fileIdsDetails: files } = data;
  const me = useSignedInUserId();
  const mayApprove = useRight('fileManager', 'approval') && files.length > 0 && awaitedIn(data).includes(me);
  const [shown, setShown] = useState<FileRecord>();
  const [approve, approving] = useAction(async () => {
    const { error } = await approveFiles(data);
    if (error) notStoredOrLate('Error while approving files : ', error);
    onApproved();
  });
  return (
    <FoldingEntry
      name={reviewName}
      detail={`Created on ${formatDate(createdAt, 'DD MMM YY')}`}
      badge={
        isApproved(data) ? (
          <Text style={[styles.badge, tones.green]}>Approved</Text>
        ) : (
          <Text style={[styles.badge, tones.violet]}>In-Discussion</Text>
        )
      }
    >
      <View style={styles.files}>
        <Text style={styles.heading}>Files</Text>
        {files.map((file) => (
          <Pressable
            key={file._id}
            accessibilityRole="button"
            style={({ pressed }) => [styles.file, pressed && styles.pressed]}
            onPress={() => setShown(file)}
          >
            <Icon name={signOf(file.fileLink)} size={20} color={colors.primary} />
            <Text numberOfLines={2} style={styles.name}>
              {file.fileName}
            </Text>
          </Pressable>
        ))}
        {files.length === 0 && <Text style={type.body}>In the archive</Text>}
      </View>
      <Facts>
        <Fact label="Submitter">
          <Coins ids={[submitterId]} />
        </Fact>
        <Fact label="Approver">
          <Coins
            ids={approvers.map(({ userId }) => userId)}
            done={approvers.flatMap((one) => (one.isApproved ? one.userId : []))}
          />
        </Fact>
        <Fact label="Due Date">{formatDate(dueDate, 'DD MMM YY')}</Fact>
      </Facts>
      {mayApprove && <Button label="Approve" busy={approving} onPress={() => void approve()} />}
      <FileViewer link={shown?.fileLink} name={shown?.fileName} onClose={() => setShown(undefined)} />
    </FoldingEntry>
  );
}

const styles = StyleSheet.create({
  badge: { ...type.small, paddingHorizontal: space.s, borderRadius: radius.pill, overflow: 'hidden' },
  files: { gap: space.xs },
  heading: { ...type.small, color: colors.textFaint },
  file: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch, borderRadius: radius.card },
  pressed: { backgroundColor: colors.selected },
  name: { ...type.body, flex: 1 },
});
