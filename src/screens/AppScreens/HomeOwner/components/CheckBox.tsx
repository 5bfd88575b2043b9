import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { touch } from '@/theme';
import { Tick } from './kit';

type Props = {
  size: number;
  /** Whether the box is checked at first. */
  value?: boolean;
  disabled?: boolean;
  /** Name for screen readers. */
  label: string;
};

/** A checkbox that keeps its own state. The caller isn't told about changes. */
export function CheckBox({ size, value = false, disabled = false, label }: Props) {
  const [checked, setChecked] = useState(value);
  // A negative margin makes the pressable area large enough for a thumb, without taking more space than the visible box.
  const margin = (size - touch) / 2;
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={checked}
      disabled={disabled}
      style={[styles.place, { margin }]}
      onPress={() => setChecked(!checked)}
    >
      <Tick size={size} checked={checked} />
    </Pressable>
  );
}

const styles = StyleSheet.create({ place: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' } });
