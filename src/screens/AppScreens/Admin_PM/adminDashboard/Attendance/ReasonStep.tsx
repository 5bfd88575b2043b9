import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { WaitsFor } from '@/components/buttons/WaitsFor';
import { IconButton } from '@/components/buttons/IconButton';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { TextField } from '@/components/fields/TextField';
import { scaledLines } from '@/components/textScale';
import { reasons } from '@/domain/attendance/rules';
import { colors, radius, space, touch, type } from '@/theme';
import { PositionLine } from './PositionLine';
import { StatusLine } from './StatusLine';
import type { Fix } from './usePosition';

type Props = {
  action: string;
  placeName: string;
  away: boolean;
  fix: Fix;
  reason: string;
  setReason: (reason: string) => void;
  /** Whether the last clock-in or clock-out failed. */
  failed: boolean;
  onBack: () => void;
  onConfirm: () => void;
};

/** The second step: a user who isn't at the chosen place gives a reason. */
export function ReasonStep({ action, placeName, away, fix, reason, setReason, failed, onBack, onConfirm }: Props) {
  const form = useForm();
  return (
    <View style={styles.step}>
      <View style={styles.head}>
        <IconButton icon="arrow-left" label="Back" color={colors.text} onPress={onBack} />
        <Text numberOfLines={scaledLines(1)} accessibilityRole="header" style={styles.title}>
          {placeName}
        </Text>
      </View>
      <FormScroll form={form} style={styles.scroll} contentStyle={styles.form}>
        {fix.state === 'waiting' ? (
          <StatusLine text="Checking whether you are here…" />
        ) : !fix.position ? (
          // The user may well be at the place: browsers give no position to pages without https.
          <PositionLine state={fix.state} />
        ) : away ? (
          <StatusLine icon="map-marker-alert-outline" kind="error" text="You are away from the office/ project." />
        ) : (
          <StatusLine icon="map-marker-check-outline" kind="success" text="You are here, no reason is needed." />
        )}
        <Text style={type.body}>Select Reason :</Text>
        {reasons.map((one) => {
          const selected = one === reason;
          return (
            <Pressable
              key={one}
              accessibilityRole="radio"
              aria-checked={selected}
              onPress={() => setReason(one)}
              style={[styles.chip, selected && styles.selected]}
            >
              <Text style={[styles.chipText, selected && styles.selectedText]}>{one}</Text>
            </Pressable>
          );
        })}
        <TextField
          label="Type your reason"
          value={reason}
          missing={away && reason === ''}
          onChangeText={setReason}
          maxLength={500}
          multiline
        />
      </FormScroll>
      <View style={styles.foot}>
        {failed && <StatusLine icon="alert-circle-outline" kind="error" text={`${action} was not confirmed. Please try again.`} />}
        <WaitsFor form={form} />
        <Button label="Confirm " disabled={away && reason === ''} onPress={onConfirm} style={styles.confirm} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  step: { flexShrink: 1 },
  head: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.xs },
  title: { ...type.title, flex: 1, paddingRight: space.l },
  scroll: { flexGrow: 0, flexShrink: 1 },
  form: { gap: space.s, paddingVertical: space.s },
  chip: {
    minHeight: touch,
    justifyContent: 'center',
    alignSelf: 'flex-start',
    paddingHorizontal: space.l,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.pill,
  },
  selected: { borderColor: colors.selected, backgroundColor: colors.selected },
  chipText: { ...type.body, color: colors.textSoft },
  selectedText: { color: colors.onSelected },
  foot: { gap: space.s, padding: space.l, paddingTop: space.s },
  confirm: { minHeight: 56 },
});
