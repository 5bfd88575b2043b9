import { type ComponentRef, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { GlobalStyles } from '@/globalStyles';
import { colors, radius, space, touch, type } from '@/theme';

type NativeView = ComponentRef<typeof View>;

type Action = { label: string; icon: IconName; /** Draws a tile of this colour behind the icon. */ color?: string; onPress: () => void };

type Props = { /** What the button does, for screen readers. */ label: string; actions: Action[] };

/** A screen's floating add button. Its menu dims the whole app, and a cross in the button's place closes the menu. */
export function AddIcon({ label, actions }: Props) {
  const button = useRef<NativeView>(null);
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <View ref={button} collapsable={false} style={styles.corner}>
        <Plus label={label} onPress={() => setOpen(true)} />
      </View>
      <Overlay visible={open} onDismiss={close}>
        <Menu actions={actions} measureButton={(found) => button.current?.measureInWindow(found)} onClose={close} />
      </Overlay>
    </>
  );
}

const Plus = ({ label, open = false, onPress }: { label: string; open?: boolean; onPress: () => void }) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-expanded={open}
    style={({ pressed }) => [styles.button, pressed && styles.pressedButton]}
    onPress={onPress}
  >
    <View style={open && styles.turned}>
      <Icon name="plus" size={28} color={colors.white} />
    </View>
  </Pressable>
);

type MenuProps = { actions: Action[]; measureButton: NativeView['measureInWindow']; onClose: () => void };

function Menu({ actions, measureButton, onClose }: MenuProps) {
  const page = useRef<NativeView>(null);
  const [place, setPlace] = useState<{ right: number; bottom: number }>();
  const measure = () =>
    page.current?.measureInWindow((left, top, pageWidth, pageHeight) =>
      measureButton((x, y, width, height) =>
        setPlace({ right: left + pageWidth - x - width, bottom: top + pageHeight - y - height }),
      ),
    );
  return (
    <View ref={page} style={styles.page} onLayout={measure}>
      <Backdrop color="rgba(0,0,0,0.8)" onPress={onClose} />
      <View style={[styles.corner, place ?? styles.unplaced]}>
        {actions.map(({ label, icon, color, onPress }) => (
          <Pressable
            key={label}
            accessibilityRole="button"
            accessibilityLabel={label}
            style={({ pressed }) => [styles.action, pressed && styles.pressed]}
            onPress={() => {
              onClose();
              onPress();
            }}
          >
            <Text style={type.label}>{label}</Text>
            <View style={color !== undefined && [styles.tile, { backgroundColor: color }]}>
              <Icon name={icon} size={20} color={color === undefined ? colors.primary : colors.white} />
            </View>
          </Pressable>
        ))}
        <Plus open label="Close menu" onPress={onClose} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // Keeps the menu off the screen until the button is measured.
  unplaced: { bottom: '-100%' },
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
