import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { createQueue } from '@/components/feedback/queue';
import { colors, space, type } from '@/theme';
import { Dialog } from './Dialog';

type DialogButton = { label: string; onPress?: () => void; kind?: 'cancel' | 'danger' };
type Question = { title: string; text?: string; buttons?: DialogButton[] };

const questions = createQueue<Question>();

/**
 * Shows a question above everything else and returns a function that withdraws it. The dialog closes before a button's
 * `onPress` runs. The back key presses the cancel button, or the only one.
 */
export function systemDialog(question: Question): () => void {
  questions.add(question);
  return () => questions.drop(question);
}

/** Asks the user to confirm an action that loses something or can't be undone. */
export const askBefore = (question: Pick<Question, 'title' | 'text'>, label: string, act: () => void, cancelLabel = 'Cancel') =>
  systemDialog({ ...question, buttons: [{ label: cancelLabel, kind: 'cancel' }, { label, kind: 'danger', onPress: act }] });

export function SystemDialogHost() {
  const question = questions.useFirst();
  if (!question) return null;
  const { title, text, buttons = [{ label: 'OK' }] } = question;
  const press = ({ onPress }: DialogButton) => {
    questions.next();
    onPress?.();
  };
  const way = buttons.length === 1 ? buttons[0] : buttons.find(({ kind }) => kind === 'cancel');
  return (
    <Dialog visible title={title} closesOutside={false} onDismiss={way && (() => press(way))}>
      {text !== undefined && <Text style={styles.text}>{text}</Text>}
      <View style={styles.buttons}>
        {buttons.map((button) => (
          <Button
            key={button.label}
            label={button.label}
            kind={button.kind === 'danger' ? 'danger' : 'text'}
            onPress={() => press(button)}
          />
        ))}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  text: { ...type.body, color: colors.textSoft },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
