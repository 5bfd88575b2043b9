import { useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/Button';
import { space, type } from '@/theme';
import { Dialog } from './Dialog';

type DialogButton = { label: string; onPress?: () => void; kind?: 'cancel' | 'danger' };
type Question = { title: string; text?: string; buttons?: DialogButton[] };

let questions: readonly Question[] = [];
const listeners = new Set<() => void>();
const change = (next: readonly Question[]) => {
  questions = next;
  listeners.forEach((listener) => listener());
};
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
const first = () => questions.at(0);

/** Asks over everything else. Each button closes the dialog first; the back key presses the cancel button. */
export function systemDialog(question: Question) {
  change([...questions, question]);
}

export function SystemDialogHost() {
  const question = useSyncExternalStore(subscribe, first, first);
  if (!question) return null;
  const buttons = question.buttons ?? [{ label: 'OK' }];
  const press = (button?: DialogButton) => {
    change(questions.slice(1));
    button?.onPress?.();
  };
  return (
    <Dialog visible title={question.title} onDismiss={() => press(buttons.find(({ kind }) => kind === 'cancel'))}>
      {question.text !== undefined && <Text style={styles.text}>{question.text}</Text>}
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
  text: type.body,
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: space.s, paddingTop: space.xl },
});
