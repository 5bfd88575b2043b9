import { StyleSheet, View } from 'react-native';
import type { Country } from '@/services/places';
import { useLater } from '@/services/timing';
import { FormField } from '../../form/FormField';
import { raised, Suggestions } from '@/components/fields/Suggestions';

type Props = {
  value: string;
  missing: boolean;
  onChangeText: (text: string) => void;
  suggestions: Country[];
  onPick: (country: Country) => void;
  /** Called when the user has finished typing: close the suggestions and keep the text. */
  onDone: () => void;
};

export function CountryField({ value, missing, onChangeText, suggestions, onPick, onDone }: Props) {
  const later = useLater();
  return (
    <View style={styles.over}>
      <FormField
        label="Country*"
        maxLength={32}
        value={value}
        missing={missing}
        onChangeText={onChangeText}
        onSubmitEditing={onDone}
        // A press on a suggestion blurs the field too. The delay keeps the suggestions until the press has hit one.
        onBlur={() => later(300, onDone)}
      />
      <Suggestions rows={suggestions} text={({ name }) => name} onPick={onPick} />
    </View>
  );
}

const styles = StyleSheet.create({ over: raised() });
