import { type ReactNode, useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import {
  Animated,
  Dimensions,
  Easing,
  PanResponder,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBottomInset } from '@/components/feedback/BottomBar';
import { textScale } from '@/components/textScale';
import { nativeDriver } from '@/platform/animation';
import { useLater } from '@/services/timing';
import { colors, radius, space, touch, type } from '@/theme';
import { Backdrop } from './Backdrop';
import { Overlay } from './Overlay';
import { createSheetControl, type SheetControl } from './sheetControl';

export type { SheetControl } from './sheetControl';

export const useSheet = (): SheetControl => useState(createSheetControl)[0];

type Props = {
  control: SheetControl;
  /** A fixed height. Default: the height of the content, at most 90% of the screen. */
  height?: number;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /** Whether a tap beside the sheet closes it. */
  closesOutside?: boolean;
  /** Whether the user can drag the sheet down by a handle. Without one the content needs its own way to close the sheet. */
  handle?: boolean;
  /** Called after the opening animation, even if the sheet was closed again meanwhile. */
  onOpened?: () => void;
  /** Called when the sheet has disappeared, however it was closed. */
  onClosed?: () => void;
  /** Put text fields into a `FormScroll`, or the keyboard may push them out of the sheet. */
  children: ReactNode;
};

export const TIME = 250;

/** Returns whether a sheet is closed, open or closing. */
export const useSheetPhase = ({ subscribe, phase }: SheetControl) => useSyncExternalStore(subscribe, phase, phase);

/**
 * Closes a sheet or side panel after its animation, and calls `onOpened` and `onClosed`. Returns its phase. The opening and
 * closing animations take `TIME` each.
 */
export function usePhase({ control, onOpened, onClosed }: Pick<Props, 'control' | 'onOpened' | 'onClosed'>) {
  const phase = useSheetPhase(control);
  const later = useLater();

  const opened = useEffectEvent(() => void later(TIME, () => onOpened?.()));
  const closed = useEffectEvent(() => {
    later(TIME, () => {
      control.closed();
      onClosed?.();
    });
  });
  useEffect(() => {
    if (phase === 'open') opened();
    if (phase === 'closing') closed();
  }, [phase]);
  useEffect(() => control.reset, [control]);
  return phase;
}

/** A panel that slides up from the bottom. The user closes it by its handle, the back key or a tap beside it. */
export function Sheet({ control, onOpened, onClosed, ...panel }: Props) {
  const phase = usePhase({ control, onOpened, onClosed });
  const close = () => control.close();
  return (
    <Overlay visible={phase !== 'closed'} onDismiss={close}>
      <Panel closing={phase === 'closing'} onClose={close} {...panel} />
    </Overlay>
  );
}

type PanelProps = Omit<Props, 'control' | 'onOpened' | 'onClosed'> & { closing: boolean; onClose: () => void };

// The sheet closes if the user drags it down this far or releases it at this speed.
const FAR = 80;
const FAST = 0.5;

const slide = (y: Animated.Value, toValue: number) =>
  Animated.timing(y, { toValue, duration: TIME, easing: Easing.out(Easing.cubic), useNativeDriver: nativeDriver }).start();

const dragging = (y: Animated.Value, onClose: () => void) =>
  PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dy }) => dy > 4,
    onPanResponderMove: (_, { dy }) => y.setValue(Math.max(dy, 0)),
    onPanResponderRelease: (_, { dy, vy }) => (dy > FAR || vy > FAST ? onClose() : slide(y, 0)),
    onPanResponderTerminate: () => slide(y, 0),
  });

function Panel({ height, title, titleStyle, style, closesOutside = true, handle = true, ...props }: PanelProps) {
  const { closing, onClose, children } = props;
  const insets = useSafeAreaInsets();
  // How far the sheet is below its final position. It starts off screen and slides up once its height is measured.
  const [y] = useState(() => new Animated.Value(Dimensions.get('window').height));
  const [drag] = useState(() => dragging(y, onClose));
  const [high, setHigh] = useState(0);
  useBottomInset(closing ? 0 : high);

  const isMeasured = high > 0;
  const move = useEffectEvent(() => {
    if (!isMeasured) return;
    if (!closing) y.setValue(high);
    slide(y, closing ? high : 0);
  });
  useEffect(() => move(), [isMeasured, closing]);

  const opacity = y.interpolate({ inputRange: [0, high || 1], outputRange: [1, 0], extrapolate: 'clamp' });
  return (
    <>
      <Backdrop label={closesOutside && !handle ? 'Close sheet' : undefined} opacity={opacity} onPress={closesOutside ? onClose : undefined} />
      <Animated.View
        style={[styles.sheet, style, { height: height && height * textScale(), transform: [{ translateY: y }] }]}
        onLayout={({ nativeEvent }) => setHigh(nativeEvent.layout.height)}
      >
        <View {...(handle && drag.panHandlers)}>
          {handle && (
            <Pressable accessibilityRole="button" accessibilityLabel="Close sheet" style={styles.grip} onPress={onClose}>
              <View style={styles.handle} />
            </Pressable>
          )}
          {title !== undefined && (
            <Text accessibilityRole="header" style={[styles.title, titleStyle]}>
              {title}
            </Text>
          )}
        </View>
        {children}
        <View style={[styles.under, { height: insets.bottom, bottom: -insets.bottom }]} />
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: '90%',
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: colors.white,
  },
  // Extends above the sheet's upper edge, so that a thumb can hit it.
  grip: { alignItems: 'center', justifyContent: 'flex-end', height: touch, marginTop: space.xl - touch, paddingBottom: 10 },
  handle: { width: 32, height: 4, borderRadius: 2, backgroundColor: colors.outline },
  // Not selectable, or dragging the sheet by its title with a mouse would select the text.
  title: { ...type.title, paddingHorizontal: space.l, paddingBottom: space.s, userSelect: 'none' },
  // Covers the system's navigation bar below the sheet.
  under: { position: 'absolute', left: 0, right: 0, backgroundColor: colors.white },
});
