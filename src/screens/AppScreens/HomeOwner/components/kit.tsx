import { LinearGradient } from 'expo-linear-gradient';
import type { ComponentProps, ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, TextInput, type TextInputProps, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon, type IconName } from '@/components/Icon';
import { ScreenHeader } from '@/components/ScreenHeader';
import { isLargeText } from '@/components/textScale';
import { colors, fonts, radius, shadow, space, touch, type } from '@/theme';

export const accent = '#49B7CF';
/** A dark colour that matches the accent and keeps small text readable. */
export const ink = '#3B5998';

type GroundProps = { /** Only a light tint. */ faint?: boolean; style?: StyleProp<ViewStyle>; children?: ReactNode };

const strong = [accent, ink] as const;
const faintly = [`${accent}20`, `${ink}20`] as const;

/** A background that fades from one colour of the home owner's portal to the other, beginning at the top left. */
export const Gradient = ({ faint = false, ...view }: GroundProps) => (
  <LinearGradient {...view} colors={faint ? faintly : strong} start={{ x: 0, y: 0 }} end={{ x: 1, y: faint ? 0 : 1 }} />
);

type ButtonProps = { label: string; onPress?: () => void; style?: StyleProp<ViewStyle> };

export const GradientButton = ({ label, onPress, style }: ButtonProps) => (
  <Pressable accessibilityRole="button" style={({ pressed }) => [style, pressed && styles.pressed]} onPress={onPress}>
    <Gradient style={styles.button}>
      <Text style={[type.label, styles.white]}>{label}</Text>
    </Gradient>
  </Pressable>
);

export const OutlinedButton = ({ label, onPress, style }: ButtonProps) => (
  <Pressable accessibilityRole="button" style={({ pressed }) => [style, pressed && styles.pressed]} onPress={onPress}>
    <View style={[styles.button, styles.outlined]}>
      <Text style={[type.label, styles.ink]}>{label}</Text>
    </View>
  </Pressable>
);

type FloatingProps = { icon: IconName; label: string; onPress?: () => void; /** The height of the bar below the button. */ above?: number; badge?: number };

/** A round button over the lower right corner of a list. */
export const FloatingButton = ({ icon, label, onPress = () => {}, above = 0, badge = 0 }: FloatingProps) => (
  <View style={[styles.floating, { bottom: above + space.l }]}>
    <Gradient style={styles.round}>
      <IconButton icon={icon} label={label} size={28} color={colors.white} style={styles.round} onPress={onPress} />
    </Gradient>
    {badge > 0 && (
      <View pointerEvents="none" style={styles.badge}>
        <Text style={styles.badgeText}>{badge}</Text>
      </View>
    )}
  </View>
);

type PillProps = ButtonProps & Pick<ComponentProps<typeof Pressable>, 'accessibilityRole' | 'aria-checked'> & {
  color?: string;
  /** Black text with a grey outline. */
  plain?: boolean;
  small?: boolean;
};

/** An outlined button with round ends. */
export const Pill = ({ label, color = ink, plain = false, small = false, style, ...press }: PillProps) => (
  <Pressable accessibilityRole="button" {...press} style={({ pressed }) => [styles.pillPlace, style, pressed && styles.pressed]}>
    <View style={[styles.pill, small && styles.tight, { borderColor: plain ? colors.grey : color }]}>
      <Text numberOfLines={1} style={[small ? styles.tiny : type.small, { color: plain ? colors.black : color }]}>
        {label}
      </Text>
    </View>
  </Pressable>
);

/** The number of new entries. Sample content: always 5. */
export const Count = () => (
  <Gradient style={styles.count}>
    <Text style={styles.countText}>5</Text>
  </Gradient>
);

type FieldProps = Omit<TextInputProps, 'style'> & { /** Name for screen readers. */ label: string; icon?: IconName };

/** A text field of one line. The caller shows the visible label, if any. */
export const Field = ({ label, icon, ...input }: FieldProps) => (
  <View style={styles.field}>
    {icon && <Icon name={icon} size={20} />}
    <TextInput accessibilityLabel={label} placeholderTextColor={colors.textFaint} {...input} style={styles.input} />
  </View>
);

/** Only draws the box. The component that uses it tells screen readers whether it is checked. */
export const Tick = ({ size, checked }: { size: number; checked: boolean }) => (
  <View style={[styles.tick, { width: size, height: size }, checked && styles.ticked]}>
    {checked && <Icon name="check" size={size} color={colors.white} />}
  </View>
);

/** A screen with a back button, opened from another screen. */
export const PortalScreen = ({ children, color, ...header }: ComponentProps<typeof ScreenHeader> & { color?: string; children: ReactNode }) => (
  <View style={[styles.page, { backgroundColor: color }]}>
    <View style={styles.header}>
      <ScreenHeader {...header} />
    </View>
    <View style={styles.page}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  button: { minHeight: touch, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.l, borderRadius: radius.field },
  white: { color: colors.white },
  ink: { color: ink },
  outlined: { borderWidth: 1, borderColor: ink },
  floating: { position: 'absolute', right: space.l, borderRadius: radius.pill, boxShadow: shadow },
  round: { width: 56, height: 56, borderRadius: radius.pill },
  badge: {
    position: 'absolute',
    top: -2,
    right: -2,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: colors.badge,
  },
  badgeText: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 16, color: colors.white },
  pillPlace: { minHeight: touch, justifyContent: 'center' },
  pill: { alignItems: 'center', paddingHorizontal: 10, paddingVertical: 6, borderWidth: 1, borderRadius: 20 },
  tight: { paddingHorizontal: 2 },
  tiny: { fontFamily: fonts.medium, fontSize: 10, lineHeight: 12 },
  count: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  countText: { fontFamily: fonts.medium, fontSize: 10, lineHeight: 14, color: colors.white },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.lightGrey,
    borderRadius: radius.field,
    backgroundColor: colors.white,
  },
  input: { ...type.body, lineHeight: undefined, flex: 1, minWidth: 0, height: touch, paddingVertical: 0 },
  tick: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: '#BFBFBF', borderRadius: 4, backgroundColor: colors.white },
  ticked: { backgroundColor: '#BFBFBF' },
  page: { flex: 1, backgroundColor: colors.white },
  header: { height: isLargeText() ? undefined : '8%', minHeight: 56, justifyContent: 'center', backgroundColor: colors.white },
});
