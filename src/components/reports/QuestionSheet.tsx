/*
 * Shows a sheet with an icon, a question and two answer buttons, and runs what belongs to the
 * chosen answer. An answer without `next` closes the sheet immediately. One with `next` first
 * shows its button as busy, then closes the sheet, then acts, about a second after the tap.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon, type IconName } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { useLater } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';

/**
 * The label is both the button's key and the mark of the given answer, so the two labels must
 * differ.
 */
type Answer = { label: string; /** Called after the sheet has closed. */ next?: () => void };

type Props = { control: SheetControl; icon: IconName; question: string; answers: [Answer, Answer] };

/** Asks the user a question between two steps of a daily report. */
export function QuestionSheet({ control, icon, question, answers }: Props) {
  const later = useLater();
  // While this is set, the other button is disabled, so the user can't switch answers during the
  // delay.
  const [given, setGiven] = useState<Answer['label']>();
  const give = ({ label, next }: Answer) => {
    if (!next) return control.close();
    setGiven(label);
    // Two waits in a row: 500 ms with the busy button, then 500 ms for the sheet to go before
    // `next` runs.
    later(500, () => {
      control.close();
      later(500, () => {
        // Cleared before `next`, or a later opening could still show the old answer as busy.
        setGiven(undefined);
        next();
      });
    });
  };
  return (
    <Sheet control={control} height={386}>
      <View style={styles.content}>
        <View style={styles.sign}>
          <Icon name={icon} size={48} color={colors.primaryLight} />
        </View>
        <Text accessibilityRole="header" style={styles.question}>
          {question}
        </Text>
        {answers.map((answer, at) => (
          <Button
            key={answer.label}
            kind={at === 0 ? 'filled' : 'outlined'}
            label={answer.label}
            busy={given === answer.label}
            disabled={given !== undefined && given !== answer.label}
            onPress={() => give(answer)}
          />
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'center', gap: space.m, paddingHorizontal: space.l, paddingBottom: space.l },
  sign: {
    alignSelf: 'center',
    width: 88,
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
  question: { ...type.title, textAlign: 'center', paddingBottom: space.s },
});
