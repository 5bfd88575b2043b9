import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { FullPage } from '@/components/overlay/FullPage';
import { Screen } from '@/components/Screen';
import { TaskField } from '@/components/tasks/form/TaskField';
import { markAnswered, sendReply } from '@/domain/rfi/requests';
import type { RfiRecord } from '@/domain/rfi/types';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { radius, space, tones, type } from '@/theme';
import { UpdateFiles } from '../components/UpdateFiles';

type Props = { isOpen: boolean; onClose: () => void; rfi: RfiRecord; onAnswered: () => void; /** It was deleted meanwhile. */ onRefused: () => void };

/** The answer to a question. Its text stays while this is closed. */
export function RfiUpdateModal({ isOpen, onClose, ...form }: Props) {
  const [text, setText] = useState('');
  /** The answer is stored, the question still counts as open. */
  const [unmarked, setUnmarked] = useState(false);
  return (
    <FullPage visible={isOpen} onDismiss={onClose}>
      <Screen title="Update RFI" onBack={onClose}>
        <Form {...form} text={text} setText={setText} unmarked={unmarked} setUnmarked={setUnmarked} />
      </Screen>
    </FullPage>
  );
}

type FormProps = Pick<Props, 'rfi' | 'onAnswered' | 'onRefused'> & {
  text: string;
  setText: (text: string) => void;
  unmarked: boolean;
  setUnmarked: (unmarked: boolean) => void;
};

function Form({ rfi, onAnswered, onRefused, text, setText, unmarked, setUnmarked }: FormProps) {
  const [links, setLinks] = useState<string[]>([]);
  const [uploads, setUploads] = useState(0);

  const [updateTaskFunction, sending] = useAction(async () => {
    if (!unmarked) {
      const { error } = await sendReply({
        text,
        userId: signedInUserId() ?? '',
        replyDate: formatDate(new Date(), 'ddd MMM DD YYYY HH:mm:ss [GMT]ZZ'),
        attachedFiles: links.map((link) => ({ link })),
        rfiId: rfi._id,
      });
      if (error?.response) onRefused();
      if (error) return notStored('Error while answering an RFI : ', error);
    }
    const { error } = await markAnswered(rfi._id);
    setUnmarked(error !== undefined);
    if (error) return logFailure('Error while marking an RFI as answered : ', error);
    setText('');
    onAnswered();
  });

  return (
    <>
      <FormScroll>
        {unmarked && (
          <Text accessibilityLiveRegion="polite" style={styles.unmarked}>
            Your response is saved, but the RFI is not marked as answered yet. Please press Update again.
          </Text>
        )}
        <TaskField label="Response" placeholder="Type here" editable={!unmarked} value={text} onChangeText={setText} />
        <View pointerEvents={unmarked ? 'none' : 'auto'} style={unmarked && styles.locked}>
          <UpdateFiles
            title="Add Attachments"
            links={links}
            onChange={setLinks}
            onUploading={(running) => setUploads((count) => count + (running ? 1 : -1))}
          />
        </View>
      </FormScroll>
      <FormFoot label="Update" busy={sending} disabled={uploads > 0} onPress={() => void updateTaskFunction()} />
    </>
  );
}

const styles = StyleSheet.create({
  unmarked: { ...type.body, ...tones.red, padding: space.m, borderRadius: radius.card, overflow: 'hidden' },
  locked: { opacity: 0.5 },
});
