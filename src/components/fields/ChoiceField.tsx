import { Pressable } from 'react-native';
import { TaskField } from './TaskField';

type Props = {
  label: string;
  /** The chosen text; empty until the user has chosen. */
  value?: string;
  /** What screen readers say, where the label alone doesn't tell what is chosen. */
  spoken?: string;
  missing?: boolean;
  onPress: () => void;
};

/** A field that opens a list when pressed, from which the user fills it. */
export const ChoiceField = ({ label, value = '', spoken, missing, onPress }: Props) => (
  <Pressable accessibilityRole="button" accessibilityLabel={spoken ?? (value ? `${label}: ${value}` : label)} onPress={onPress}>
    <TaskField inButton label={label} value={value} missing={missing} icon="chevron-down" />
  </Pressable>
);
