import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { FormScroll } from '@/components/fields/FormScroll';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { colors, radius, space, type } from '@/theme';
import { Attachments, Thumbnails } from './parts';

type Props = {
  title: string;
  onType?: () => void;
  /** Links of the attached files. */
  files?: string[];
  onAttach: () => void;
  onCamera?: () => void;
  /** The sheets that the buttons open. */
  children: ReactNode;
} & ComponentProps<typeof StepFoot>;

/** A step of a report in which the user writes remarks and attaches files. */
export function RemarksStep({ title, onType, files = [], onAttach, onCamera = () => {}, children, ...ways }: Props) {
  const [remarks, setRemarks] = useState('');
  return (
    <Screen title={title}>
      <FormScroll style={styles.form}>
        <Text style={type.heading}>
          Do you want to add remarks? <Text style={styles.optional}>(Optional)</Text>
        </Text>
        <TextInput
          accessibilityLabel="Remarks"
          placeholder="Type here"
          placeholderTextColor={colors.textFaint}
          maxLength={1000}
          multiline
          value={remarks}
          onChangeText={(text) => {
            setRemarks(text);
            onType?.();
          }}
          style={styles.remarks}
        />
        <Attachments onAttach={onAttach} onCamera={onCamera} />
        <View style={styles.files}>
          <Thumbnails links={files} />
        </View>
      </FormScroll>
      <StepFoot {...ways} />
      {children}
    </Screen>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1 },
  optional: { ...type.body, color: colors.textSoft },
  remarks: {
    ...type.body,
    minHeight: 120,
    padding: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    textAlignVertical: 'top',
  },
  files: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});
