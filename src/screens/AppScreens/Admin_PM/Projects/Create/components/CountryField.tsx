import { StyleSheet, View } from 'react-native';
import type { Country } from '@/services/places';
import { useLater } from '@/services/timing';
import { FormField } from '../../form/FormField';
import { Suggestions } from '@/components/fields/Suggestions';

type Props = {
  value: string;
  missing: boolean;
  onChangeText: (text: string) => void;
  suggestions: Country[];
  onPick: (country: Country) => void;
  /** The typed text is to stay as it is. */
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
        // A press on the list takes the cursor away too, and must still find its row.
        onBlur={() => later(300, onDone)}
      />
      <Suggestions rows={suggestions} text={({ name }) => name} onPick={onPick} />
    </View>
  );
}

const styles = StyleSheet.create({ over: { zIndex: 1 } });
