import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { type FileState, getStatus, isAwaitingApprovalBy } from '@/domain/drawings/status';
import type { FileObj } from '@/domain/drawings/types';
import { convertDateToDayMonthYear } from '@/services/dates';
import { useSignedInUserId } from '@/services/signedInUser';
import { textScale } from '@/components/textScale';
import { space, tag, type } from '@/theme';
import { EntryLine, type Sign } from './EntryLine';
import { fileSign } from './fileSign';
import type { FileActions } from './useFileActions';

type Chip = { text: string; color: string; backgroundColor: string };

const green = { color: '#26AD74', backgroundColor: '#EAFAF4' };

const chips: Record<FileState, Chip | undefined> = {
  Approved: { text: 'Approved', ...green },
  selfApproved: { text: 'Self Approved', ...green },
  pending: { text: 'Approval Pending', color: '#FF5D8F', backgroundColor: '#FFE5ED' },
  inExecution: { text: 'In Execution', color: '#43A6DD', backgroundColor: '#E9F5FB' },
  '': undefined,
};

type Props = { file: FileObj; /** The id of the list entry that holds the file. */ id: string; actions: FileActions; sign?: Sign };

/** A file with its state. A user who was asked to approve the file can do so here. */
export function FileCard({ file, id, actions, sign }: Props) {
  const userId = useSignedInUserId();
  const state = getStatus(file);
  const isAsked = isAwaitingApprovalBy(file, userId);
  const chip = state === 'pending' && file.approvalRequestTo === userId ? undefined : chips[state];
  const count = file.feedBack.length;
  const chosen = { id, file };
  return (
    <EntryLine
      name={file.fileName}
      // The whole name: drawings often differ only at the end of their names, and nobody should approve the wrong one.
      shown={file.fileName}
      detail={`Uploaded at:${convertDateToDayMonthYear(file.createdDateTime)}`}
      sign={sign ?? fileSign(file.fileType)}
      onOpen={() => actions.preview(file)}
      onMenu={() => actions.openMenu(chosen)}
    >
      {chip && <Text style={[styles.chip, chip]}>{chip.text}</Text>}
      {isAsked && (
        <View style={styles.pair}>
          <IconButton
            icon="check-circle"
            label={`Approve ${file.fileName}`}
            color="#26AB75"
            size={27}
            busy={actions.approving === file._id}
            onPress={() => actions.approve(chosen)}
          />
          <IconButton
            icon={count > 0 ? 'comment-text-outline' : 'message-plus'}
            label={`Feedback on ${file.fileName}`}
            color="#0077B6"
            badge={count}
            onPress={() => actions.openFeedback(chosen)}
          />
        </View>
      )}
    </EntryLine>
  );
}

const styles = StyleSheet.create({
  chip: { ...tag, ...type.label, fontSize: 12, marginBottom: textScale() > 1 ? space.s : 0, paddingVertical: 2 },
  pair: { flexDirection: 'row' },
});
