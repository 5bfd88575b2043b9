/*
 * Shows short messages one after another, from a queue that lives outside React so that any code
 * can add to it. The alert functions append a bar, `change` tells the subscribers, and
 * `SnackbarHost` draws the first bar of the queue. A bar leaves after `SHORT` milliseconds or when
 * the user presses OK, and the next one takes its place.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { Dimensions, Pressable, StyleSheet, Text, View } from 'react-native';
import { after } from '@/services/timing';
import { colors, radius, space, touch, type } from '@/theme';

export type SnackbarKind = 'success' | 'warning' | 'info' | 'error' | 'not allowed';

type Bar = { text: string; background: string; bottom: number };

const backgrounds: Record<SnackbarKind, string> = {
  success: '#1A5D1A',
  warning: '#fdca40',
  info: '#3772ff',
  error: '#df2935',
  'not allowed': '#000',
};

const SHORT = 1500;
const NEAR_BOTTOM = 10;
/**
 * Like `NEAR_BOTTOM`, a distance from the lower edge: a window 800 high gives 700.
 */
const NEAR_TOP = Dimensions.get('window').height - 100;

/**
 * Replaced and never altered in place. The first entry is the one on display.
 */
let bars: readonly Bar[] = [];
const listeners = new Set<() => void>();
const change = (next: readonly Bar[]) => {
  // Must come before the listeners run, as they read the queue through `first`.
  bars = next;
  listeners.forEach((listener) => listener());
};
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
/**
 * Returns the same object until the head changes, which `useSyncExternalStore` needs to avoid
 * rendering endlessly.
 */
const first = () => bars.at(0);
const show = (text: string, background: string, bottom: number) => change([...bars, { text, background, bottom }]);

export function SweetAlert(text: string, kind: SnackbarKind) {
  // A kind without a background, possible in untyped data, shows nothing.
  if (Object.hasOwn(backgrounds, kind)) show(text, backgrounds[kind], NEAR_BOTTOM);
}
export const ErrorAlert = (text: string) => show(text, backgrounds.error, NEAR_TOP);
export const SuccessAlert = (text: string) => show(text, backgrounds.success, NEAR_TOP);
export const InfoAlert = (text: string) => show(text, backgrounds.info, NEAR_TOP);

/** For a bar that a closing sheet would hide. It comes also when the screen has gone meanwhile. */
export const alertLater = (ms: number, text: string, kind: SnackbarKind) => after(ms, () => SweetAlert(text, kind));

export function SnackbarHost() {
  const bar = useSyncExternalStore(subscribe, first, first);
  const next = () => change(bars.slice(1));
  // Each new head starts its own timer, so three queued bars take about 4.5 seconds. Two bars with
  // equal text are still different objects, so the second gets its full time. What `after` returns
  // is the effect's cleanup, which runs when the head changes.
  useEffect(() => (bar ? after(SHORT, next) : undefined), [bar]);
  if (!bar) return null;
  return (
    <View style={[styles.bar, { backgroundColor: bar.background, bottom: bar.bottom }]} accessibilityRole="alert">
      <Text style={styles.text}>{bar.text}</Text>
      <Pressable accessibilityRole="button" style={styles.button} onPress={next}>
        <Text style={styles.ok}>OK</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: space.s,
    right: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingLeft: space.l,
    borderRadius: radius.field,
  },
  text: { ...type.body, flex: 1, color: colors.white },
  button: { minWidth: touch, minHeight: touch, paddingHorizontal: space.m, justifyContent: 'center' },
  ok: { ...type.label, color: '#FFF' },
});
