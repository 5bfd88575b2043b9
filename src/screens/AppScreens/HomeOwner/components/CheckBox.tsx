import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { touch } from '@/theme';
import { Tick } from './kit';

type Props = {
  size: number;
  /** How it begins. */
  value?: boolean;
  disabled?: boolean;
  /** For those who don't see what it stands beside. */
  label: string;
};

/** Keeps its tick to itself. */
export function CheckBox({ size, value = false, disabled = false, label }: Props) {
  const [checked, setChecked] = useState(value);
  // A thumb finds it, though it takes no more room than it shows.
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
