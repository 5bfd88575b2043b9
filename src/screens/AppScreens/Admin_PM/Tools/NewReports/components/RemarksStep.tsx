import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { FormScroll } from '@/components/fields/FormScroll';
import { Picture } from '@/components/Picture';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { colors, radius, space, type } from '@/theme';

type Props = {
  title: string;
  onType?: () => void;
  /** Links. */
  files?: string[];
  onAttach: () => void;
  onCamera?: () => void;
  /** The sheets that the buttons open. */
  children: ReactNode;
} & ComponentProps<typeof StepFoot>;

/** A step of a report in which something can be said and attached. */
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
          {files.map((link, at) => (
            <Picture key={`${at} ${link}`} uri={link} label={`Attachment ${at + 1}`} style={styles.file} />
          ))}
        </View>
      </FormScroll>
      <StepFoot {...ways} />
      {children}
    </Screen>
  );
}

/** The row from which files and photos are attached. */
export const Attachments = ({ onAttach, onCamera }: { onAttach: () => void; onCamera: () => void }) => (
  <View style={styles.attachments}>
    <Text style={styles.label}>Attachments</Text>
    <IconButton icon="paperclip" label="Attach files" onPress={onAttach} />
    <IconButton icon="camera-outline" label="Take a photo" onPress={onCamera} />
  </View>
);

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
  attachments: { flexDirection: 'row', alignItems: 'center' },
  label: { ...type.label, flex: 1 },
  files: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  file: { width: 50, height: 50, borderRadius: radius.field },
});
