import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { SelectField } from '@/components/fields/PickerFields';
import { HtmlView } from '@/components/html/HtmlView';
import { emptyMenuText } from '@/components/lists/ListStates';
import { isSelection } from '@/domain/minutes/material';
import { pointsHtml } from '@/domain/minutes/points';
import type { MomAgenda } from '@/domain/minutes/types';
import { tryAgain } from '@/services/loading';
import { colors, radius, space, type } from '@/theme';
import type { EditorProps } from '../editor';

const answers = [{ name: 'No' }, { name: 'Yes' }];
const nameIn = ({ name = '' }: MomAgenda) => name;

type Props = Pick<EditorProps, 'momDetails' | 'set' | 'allPreviousAgenda'>;

/** Lets the user link an earlier agenda of the project to the minutes. */
export function PreviousAgenda({ momDetails: { agenda, template }, set, allPreviousAgenda }: Props) {
  const [answer, setAnswer] = useState(0);
  const isLinked = agenda.name !== undefined;
  const link = (next: MomAgenda) => set({ agenda: next });
  return (
    <View style={styles.panel}>
      <Text style={type.label}>Do you have any previous meeting agenda?</Text>
      <Chips
        chipsArr={answers}
        selectedIndex={answer}
        setSelectedIndex={(next) => {
          setAnswer(next);
          if (next === 0 && isLinked) link({});
        }}
      />
      {answer === 1 && (
        <SelectField
          label={isLinked ? 'Agenda' : 'Select Agenda'}
          search
          rows={allPreviousAgenda.data ?? []}
          text={nameIn}
          value={isLinked ? agenda : undefined}
          emptyText={emptyMenuText(allPreviousAgenda, 'No Agenda To Show')}
          onOpen={() => tryAgain(allPreviousAgenda)}
          onPick={link}
        />
      )}
      {answer === 1 && isLinked && (
        <View accessibilityLabel="Agenda" style={styles.text}>
          {isSelection(template) ? (
            <Text style={type.body}>{agenda.value}</Text>
          ) : (
            <HtmlView html={pointsHtml({ template: 'Agenda', points: agenda.value ?? '' })} />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  text: { padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.field, backgroundColor: colors.white },
});
