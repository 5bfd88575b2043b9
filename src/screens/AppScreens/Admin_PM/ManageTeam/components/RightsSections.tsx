import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Switch } from 'react-native-paper';
import { Icon } from '@/components/Icon';
import { UnseenText } from '@/components/UnseenText';
import { featureLabel, flagHint, flagLabel, isLockedSwitch, type RightsMap } from '@/domain/people/rights';
import { card, colors, space, touch, type } from '@/theme';

type Props = {
  map: RightsMap;
  /** The open section. Without `setOpen` all sections are open. */
  open?: string;
  setOpen?: (feature: string) => void;
  /** If missing, the rights can only be read. */
  onSwitch?: (feature: string, flag: string) => void;
  /** Shows ticks and crosses instead of switches. */
  ticks?: boolean;
};

/** Shows rights: a section for each feature, with a row for each flag. */
export function RightsSections({ map, open, setOpen, onSwitch, ticks = false }: Props) {
  const features = Object.keys(map).filter((feature) => feature !== 'userDirectory');
  return features.map((feature) => {
    const isOpen = !setOpen || open === feature;
    const title = featureLabel(feature);
    return (
      <View key={feature} style={styles.section}>
        {setOpen ? (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={title}
            aria-expanded={isOpen}
            style={({ pressed }) => [styles.head, pressed && styles.pressed]}
            onPress={() => setOpen(isOpen ? '' : feature)}
          >
            <Text style={styles.title}>{title}</Text>
            <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
          </Pressable>
        ) : (
          <View style={styles.head}>
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
          </View>
        )}
        {isOpen &&
          Object.entries(map[feature] ?? {}).map(([flag, value]) => (
            <Flag
              key={flag}
              label={flagLabel(flag)}
              hint={flagHint(feature, flag)}
              value={value === true}
              ticks={ticks}
              onSwitch={onSwitch && !isLockedSwitch(feature, flag) ? () => onSwitch(feature, flag) : undefined}
            />
          ))}
      </View>
    );
  });
}

type FlagProps = { label: string; hint: string; value: boolean; ticks: boolean; onSwitch?: () => void };

function Flag({ label, hint, value, ticks, onSwitch }: FlagProps) {
  const text = (
    <View style={styles.text}>
      <Text style={type.body}>{label}</Text>
      {hint !== '' && <Text style={type.small}>{hint}</Text>}
    </View>
  );
  if (ticks) {
    return (
      <View accessible style={styles.flag}>
        {text}
        <UnseenText>{value ? 'allowed' : 'not allowed'}</UnseenText>
        <Icon name={value ? 'check-circle' : 'close'} color={value ? colors.success : colors.error} />
      </View>
    );
  }
  return (
    <Pressable accessible={false} tabIndex={-1} disabled={!onSwitch} style={styles.flag} onPress={onSwitch}>
      {text}
      <View pointerEvents="none" style={!onSwitch && styles.locked}>
        <Switch accessibilityLabel={label} value={value} disabled={!onSwitch} color={colors.primaryLight} onValueChange={onSwitch} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  section: { ...card, backgroundColor: colors.white, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 52, paddingHorizontal: space.m },
  pressed: { backgroundColor: colors.selected },
  title: { ...type.label, flex: 1 },
  flag: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: touch, paddingHorizontal: space.m, paddingBottom: space.s },
  text: { flex: 1 },
  // Browsers draw the knob of a disabled switch in full colour.
  locked: { opacity: 0.5 },
});
