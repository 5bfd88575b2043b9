import AntDesign from '@expo/vector-icons/AntDesign';
import type { ComponentProps, ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors, radius, space, touch, type } from '@/theme';
import { TouchArea } from './TouchArea';

type GoodIconButtonProps = {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  disabled?: boolean;
  /** Required when the content is only an icon. */
  accessibilityLabel?: string;
};

/**
 * A button around any content. Its round grey backing shows through while the button is pressed, so `style` needs a
 * background. For a plain icon use the shorter `IconButton`.
 */
export function GoodIconButton({ children, style, onPress, disabled, accessibilityLabel }: GoodIconButtonProps) {
  return (
    <View style={styles.backing}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={accessibilityLabel}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [style, pressed && styles.faded]}
      >
        <TouchArea />
        {children}
      </Pressable>
    </View>
  );
}

type IconName = ComponentProps<typeof AntDesign>['name'];
type Look = { box: StyleProp<ViewStyle>; icon: string; label?: StyleProp<TextStyle> };

type BaseProps = {
  icon: IconName;
  size: number;
  label?: string;
  accessibilityLabel?: string;
  onPress?: () => void;
  disabled?: boolean;
  look: (pressed: boolean) => Look;
};

function HighlightButton({ icon, size, label, accessibilityLabel, onPress, disabled, look }: BaseProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel ?? label ?? icon}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.row, look(pressed).box]}
    >
      {({ pressed }) => (
        <>
          <TouchArea />
          <AntDesign name={icon} size={size} color={look(pressed).icon} />
          {label !== undefined && <Text style={[styles.label, look(pressed).label]}>{label}</Text>}
        </>
      )}
    </Pressable>
  );
}

/** Scales a label down during a press. The label keeps its place in the layout, so that nothing beside it moves. */
const smaller = (from: number, to: number): TextStyle => ({ transform: [{ scale: to / from }] });

type ColouredProps = {
  icon: IconName;
  onPress?: () => void;
  disabled?: boolean;
  color: string;
  size?: number;
  underlayColor: string;
  backgroundColor: string;
  accessibilityLabel?: string;
};
type Ink = { label?: string; labelColor?: string; /** Keeps the look of icon and label while the button is pressed. */ steady?: boolean };

function ColouredButton({ steady = false, labelColor = colors.primary, size = 16, ...props }: ColouredProps & Ink) {
  const { color, underlayColor, backgroundColor } = props;
  const look = (pressed: boolean) => ({
    box: pressed
      ? { padding: 5, backgroundColor: underlayColor, borderRadius: (size + 10) / 2 }
      : { padding: 5, backgroundColor, borderRadius: radius.field },
    icon: pressed && !steady ? backgroundColor : color,
    label: pressed && !steady ? [styles.whiteLabel, smaller(12, 10)] : { color: labelColor },
  });
  return <HighlightButton {...props} size={size} look={look} />;
}

export const GoodIconButton2 = (props: ColouredProps) => <ColouredButton {...props} />;

export const AnimeButton = (props: ColouredProps & { label: string }) => <ColouredButton {...props} />;

export const AnimeButton2 = (props: ColouredProps & { label: string; labelColor?: string }) => (
  <ColouredButton {...props} steady />
);

type PillProps = { label: string; icon: IconName; onPress?: () => void };

const pill = (size: ViewStyle, labelSize: number, pressedLabelSize: number) => (pressed: boolean) => {
  const color = pressed ? colors.white : colors.primary;
  return {
    box: [styles.pill, size, pressed && styles.pillPressed],
    icon: color,
    label: [{ color, fontSize: labelSize }, pressed && smaller(labelSize, pressedLabelSize)],
  };
};

const largePill = pill({ minHeight: touch, paddingHorizontal: space.l }, 14, 12);
const smallPill = pill({ minHeight: 36, paddingHorizontal: space.m }, 12, 12);

export const ButtonWthActiveEffect = ({ label, icon, onPress }: PillProps) => (
  <HighlightButton label={label} icon={icon} onPress={onPress} size={16} look={largePill} />
);

export const ButtonWthActiveEffect2 = ({ label, icon, onPress }: PillProps) => (
  <HighlightButton label={label} icon={icon} onPress={onPress} size={14} look={smallPill} />
);

const styles = StyleSheet.create({
  backing: { backgroundColor: colors.lightGrey, borderRadius: radius.pill },
  faded: { opacity: 0.7 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.xs },
  label: { ...type.label, fontSize: 12 },
  whiteLabel: { color: colors.white },
  pill: { borderWidth: 1, borderColor: colors.primary, borderRadius: radius.pill, gap: space.s },
  pillPressed: { backgroundColor: colors.primary },
});
