import { StyleSheet, Text, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { FormFoot } from '@/components/buttons/FormFoot';
import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { FullPage } from '@/components/overlay/FullPage';
import { Screen } from '@/components/Screen';
import { markAnswered, sendReply } from '@/domain/rfi/requests';
import type { RfiRecord, RfiReply } from '@/domain/rfi/types';
import { useUnsent } from '@/navigation/useLeaving';
import { sharp } from '@/platform/pickedFile';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import type { RequestFailure } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { radius, space, tagColors, type } from '@/theme';
import { UpdateFiles } from '../components/UpdateFiles';

type Props = {
  isOpen: boolean;
  onClose: () => void;
  draft: AnswerDraft;
  setDraft: (change: (draft: AnswerDraft) => AnswerDraft) => void;
  rfi: RfiRecord;
  /** Called once the answer is stored. The RFI still counts as open then. */
  onStored: (reply: RfiReply) => void;
  onAnswered: () => void;
  /** Called if the services refuse the answer: somebody has answered or deleted the RFI meanwhile. */
  onRefused: () => void;
};

type AnswerDraft = { text: string; links: string[] };
export const blankAnswer: AnswerDraft = { text: '', links: [] };

/** Answers an RFI: stores the answer, then marks the RFI as answered. */
export function RfiUpdateModal({ isOpen, onClose, draft: { text, links }, setDraft, rfi, onStored, onAnswered, onRefused }: Props) {
  const [isUploading, onUploading] = useUploading();
  const stored = rfi.status === 2 ? undefined : rfi.reply?.[0];

  const failed = (what: string, error: RequestFailure) => {
    if (error.response) onRefused();
    notStoredOrConflict(what, error);
  };
  const [updateTaskFunction, sending] = useAction(async () => {
    if (!stored) {
      const reply = {
        text,
        userId: signedInUserId() ?? '',
        replyDate: formatDate(new Date(), 'ddd MMM DD YYYY HH:mm:ss [GMT]ZZ'),
        attachedFiles: links.map((link) => ({ link })),
        rfiId: rfi._id,
      };
      const { error } = await sendReply(reply);
      if (error) return failed('Error while answering an RFI : ', error);
      onStored(reply);
      setDraft(() => blankAnswer);
    }
    const { error } = await markAnswered(rfi._id);
    if (error) failed('Error while marking an RFI as answered : ', error);
    else onAnswered();
  });
  useUnsent(text !== '' || links.length > 0 || isUploading, sending);

  return (
    <FullPage visible={isOpen} onDismiss={onClose}>
      <Screen title="Update RFI" onBack={onClose}>
        <FormScroll>
          {stored && !sending && (
            <Text accessibilityLiveRegion="polite" style={styles.unmarked}>
              Your response is saved, but the RFI is not marked as answered yet. Please press Update again.
            </Text>
          )}
          <TaskField
            label="Response"
            placeholder="Type here"
            editable={!stored}
            value={stored?.text ?? text}
            onChangeText={(typed) => setDraft((latest) => ({ ...latest, text: typed }))}
          />
          <View pointerEvents={stored ? 'none' : 'auto'} style={stored && styles.locked}>
            <UpdateFiles
              size={sharp}
              title="Add Attachments"
              links={stored?.attachedFiles.map(({ link }) => link) ?? links}
              onChange={(change) => setDraft((latest) => ({ ...latest, links: change(latest.links) }))}
              uploading={isUploading}
              onUploading={onUploading}
            />
          </View>
        </FormScroll>
        <FormFoot label="Update" busy={sending} uploading={isUploading} onPress={() => void updateTaskFunction()} />
      </Screen>
    </FullPage>
  );
}

const styles = StyleSheet.create({
  unmarked: { ...type.body, ...tagColors.red, padding: space.m, borderRadius: radius.card, overflow: 'hidden' },
  locked: { opacity: 0.5 },
});
