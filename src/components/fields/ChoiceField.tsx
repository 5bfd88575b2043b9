import { Pressable } from 'react-native';
import { TaskField } from './TaskField';

type Props = {
  label: string;
  /** Empty until something is chosen. */
  value?: string;
  /** For screen readers, where the label alone doesn't say what is chosen. */
  spoken?: string;
  missing?: boolean;
  onPress: () => void;
};

/** A field that is filled from a list: a press opens that. */
export const ChoiceField = ({ label, value = '', spoken, missing, onPress }: Props) => (
  <Pressable accessibilityRole="button" accessibilityLabel={spoken ?? (value ? `${label}: ${value}` : label)} onPress={onPress}>
    <TaskField inButton label={label} value={value} missing={missing} icon="chevron-down" />
  </Pressable>
);
