import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { GlobalStyles } from '@/globalStyles';
import { listenToBackKey } from '@/platform/backKey';
import { colors, radius, space, touch, type } from '@/theme';

type Action = { label: string; icon: IconName; /** Of a tile around the icon. */ color?: string; onPress: () => void };

type Props = { /** What the button does, for those who don't see it. */ label: string; actions: Action[] };

/** A screen's floating add button. Its menu dims the screen, which has to reach as far as the button's parent. */
export function AddIcon({ label: name, actions }: Props) {
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      {open && <Layer onClose={close} />}
      <View style={styles.corner}>
        {open &&
          actions.map(({ label, icon, color, onPress }) => (
            <Pressable
              key={label}
              accessibilityRole="button"
              accessibilityLabel={label}
              style={({ pressed }) => [styles.action, pressed && styles.pressed]}
              onPress={() => {
                close();
                onPress();
              }}
            >
              <Text style={type.label}>{label}</Text>
              <View style={color !== undefined && [styles.tile, { backgroundColor: color }]}>
                <Icon name={icon} size={20} color={color === undefined ? colors.primary : colors.white} />
              </View>
            </Pressable>
          ))}
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={name}
          aria-expanded={open}
          style={({ pressed }) => [styles.button, pressed && styles.pressedButton]}
          onPress={() => setOpen(!open)}
        >
          <View style={open && styles.turned}>
            <Icon name="plus" size={28} color={colors.white} />
          </View>
        </Pressable>
      </View>
    </>
  );
}

/** The back key, too, closes the menu and not the screen. */
function Layer({ onClose }: { onClose: () => void }) {
  useFocusEffect(() =>
    listenToBackKey(() => {
      onClose();
      return true;
    }),
  );
  return <Pressable accessibilityRole="button" accessibilityLabel="Close menu" style={styles.layer} onPress={onClose} />;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: colors.backdrop },
  corner: { position: 'absolute', right: space.l, bottom: space.l, alignItems: 'flex-end', gap: space.m, pointerEvents: 'box-none' },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: touch,
    paddingHorizontal: space.l,
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
  tile: { padding: space.xs + 2, marginRight: space.xs - space.m, borderRadius: radius.card },
  pressed: { backgroundColor: colors.selected },
  button: {
    ...GlobalStyles.iosElevation,
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sheet,
    backgroundColor: colors.primary,
  },
  pressedButton: { backgroundColor: colors.primaryLight },
  turned: { transform: [{ rotate: '45deg' }] },
});
