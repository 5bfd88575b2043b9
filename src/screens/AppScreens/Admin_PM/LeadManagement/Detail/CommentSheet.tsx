import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { GoodIconButton } from '@/components/buttons/pressableButtonKit';
import { ErrorAlert, notStored, SuccessAlert } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { Icon } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { addComment } from '@/domain/leads/requests';
import type { CommentEntry } from '@/domain/leads/types';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useUnsent } from '@/navigation/useLeaving';
import { useCloseStored } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { userIdParam } from '@/services/signedInUser';
import { after } from '@/services/timing';
import { colors, space, type } from '@/theme';

type Props = { control: SheetControl; leadId: string; onAdded: () => void };

/** Adds a comment to a lead's history. Keeps the text until it is sent, also when the user closes the sheet or the system ends the app. */
export function CommentSheet({ control, leadId, onAdded }: Props) {
  const closeStored = useCloseStored();
  const kept = useKeptForm(`lead comment ${leadId}`);
  const [text, setText] = useKept(kept, 'text', '');
  /** The comment as it was last sent. A retry sends exactly this one, so that the services store it only once. */
  const [sent, setSent] = useKept<CommentEntry | undefined>(kept, 'sent', undefined);
  const [addCommentToRemarks, adding] = useAction(async () => {
    if (text === '') return void after(300, () => ErrorAlert('Please Enter Comment!!!'));
    const comment: CommentEntry =
      sent?.text === text ? sent : { createdDate: new Date().toISOString(), isComment: true, text, senderId: userIdParam().userId };
    setSent(comment);
    const { error } = await addComment(leadId, comment);
    if (error) return notStored('Error while adding a comment : ', error);
    setSent(undefined);
    onAdded();
    setText((latest) => (latest === text ? '' : latest));
    closeStored(() => control.close());
    after(300, () => SuccessAlert('Comment Added Successfully!'));
  });
  useUnsent(text !== '', adding);
  return (
    <Sheet control={control}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={type.heading}>
          ADD COMMENT
        </Text>
        <GoodIconButton accessibilityLabel="Close" style={styles.close} onPress={() => control.close()}>
          <Icon name="close" size={20} color={colors.text} />
        </GoodIconButton>
      </View>
      <FormScroll>
        <TaskField label="Text Here" multiline autoFocus height={80} value={text} onChangeText={setText} />
        <Button label="Submit" busy={adding} onPress={() => void addCommentToRemarks()} />
      </FormScroll>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: space.l },
  close: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
});
