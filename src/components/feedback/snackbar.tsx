import { useEffect, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { systemDialog } from '@/components/overlay/systemDialog';
import { announceOnIphone } from '@/platform/announce';
import { lostAnswers, repeats } from '@/services/loading';
import { isAlreadyStored, isConflict, isDeleted, logFailure, reasonOf, refusalOf, type RequestFailure } from '@/services/requests';
import { after, afterReading } from '@/services/timing';
import { colors, radius, shadow, space, touch, type } from '@/theme';
import { useBottomBarHeight } from './BottomBar';
import { createQueue } from './queue';

export type SnackbarKind = 'success' | 'warning' | 'info' | 'error' | 'not allowed';

type Bar = { text: string; kind: SnackbarKind; atTop: boolean };

const backgrounds: Record<SnackbarKind, string> = {
  success: colors.success,
  warning: '#fdca40',
  info: '#3772ff',
  error: '#df2935',
  'not allowed': colors.black,
};

// A user on a site looks away from the phone: a shorter message about a failure gets lost, and the work seems stored.
const SHORT = 3000;
const PER_LETTER = 60;
const MARGIN = 10;
// A user who presses the button again sooner hasn't read the message yet.
const GLANCE = 500;

/** Returns for how long a message stays: long ones, which say what to do next, take longer to read. */
const readingTime = (text: string) => Math.max(SHORT, text.length * PER_LETTER);

const bars = createQueue<Bar>();

// Adds a message to the queue. A message that equals the last one replaces it, so that the user sees it longer, not twice.
const show = (text: string, kind: SnackbarKind, atTop: boolean) => {
  const last = bars.items().at(-1);
  if (last?.text === text && last.kind === kind && last.atTop === atTop) bars.dropLast();
  bars.add({ text, kind, atTop });
};

/** Shows a message near the bottom of the screen. Several messages appear one after another. */
export function SweetAlert(text: string, kind: SnackbarKind) {
  if (Object.hasOwn(backgrounds, kind)) show(text, kind, false);
}

// These messages appear near the top of the screen.
export const ErrorAlert = (text: string) => show(text, 'error', true);
export const SuccessAlert = (text: string) => show(text, 'success', true);
export const InfoAlert = (text: string) => show(text, 'info', true);

const isTopTaken = () => bars.items()[0]?.atTop ?? false;

/** Returns whether a message is now shown near the top of the screen. */
export const useIsTopTaken = () => useSyncExternalStore(bars.subscribe, isTopTaken, isTopTaken);

/** Shows a message after a delay, since a closing sheet would hide it. It appears even if its screen has unmounted by then. */
export const alertLater = (ms: number, text: string, kind: SnackbarKind) => after(ms, () => SweetAlert(text, kind));

/**
 * Tells the user that the services didn't store what they sent. The form keeps the input, so that the user can send it
 * again. `deleted` is the message for when that can't help: somebody has deleted the record that the input belongs to.
 */
export function notStored(
  what: string,
  error: RequestFailure,
  words = 'Try again later !!!',
  deleted = 'Somebody has deleted this meanwhile',
) {
  logFailure(what, error);
  if (error.mayBeStored) {
    lostAnswers.set(lostAnswers.get() + 1);
    return SweetAlert('No answer. Look whether it is stored before you send it again', 'error');
  }
  if (!isAlreadyStored(error)) return SweetAlert(refusalOf(error) || (isDeleted(error) ? deleted : words), 'error');
  systemDialog({
    title: 'The first one had arrived',
    text: 'Others have worked with it since, so your corrections were not stored. Open it to change it.',
  });
}

/**
 * Like `notStored`, but for a conflict it shows the services' reason, since sending again can't help: for example, a person
 * whom the user has chosen was deleted.
 */
export const notStoredWithReason = (what: string, error: RequestFailure, words?: string) =>
  notStored(what, error, (isConflict(error) && reasonOf(error)) || words);

/**
 * Like `notStored`, for records that colleagues change too. After a conflict it tells the user what somebody else has done, or
 * at least that they have changed the record.
 */
export function notStoredOrConflict(what: string, error: RequestFailure, words?: string, deleted?: string) {
  if (isConflict(error)) SweetAlert(reasonOf(error) || 'Somebody has updated this meanwhile', 'info');
  else notStored(what, error, words, deleted);
}

export function SnackbarHost() {
  const bar = bars.useFirst();
  const barHeight = useBottomBarHeight();
  useEffect(() => {
    if (!bar) return undefined;
    announceOnIphone(bar.text);
    return afterReading(readingTime(bar.text), bars.next);
  }, [bar]);
  // When the user repeats an action, remove the message about its failure: it would contradict the success that may follow.
  useEffect(() => {
    if (bar?.kind !== 'error') return undefined;
    const shownAt = Date.now();
    return repeats.subscribe(() => {
      if (Date.now() - shownAt > GLANCE) bars.drop(bar);
    });
  }, [bar]);
  if (!bar) return null;
  const { text, kind, atTop } = bar;
  return (
    <View pointerEvents="box-none" style={[styles.place, { bottom: barHeight + MARGIN }]}>
      <View pointerEvents="box-none" style={[styles.end, atTop && styles.nearTop]}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          role="alert"
          accessibilityLiveRegion="polite"
          style={[styles.bar, { backgroundColor: backgrounds[kind] }]}
          onPress={bars.next}
        >
          <Text style={[styles.text, kind === 'warning' && styles.onYellow]}>{text}</Text>
          <Pressable accessibilityRole="button" accessibilityLabel="OK" style={styles.button} onPress={bars.next}>
            <Text style={[styles.ok, kind === 'warning' && styles.okOnYellow]}>OK</Text>
          </Pressable>
        </Pressable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // `minHeight` keeps a message in sight above a sheet that leaves little room.
  place: { position: 'absolute', top: 0, left: MARGIN, right: MARGIN, minHeight: 48 },
  end: { flex: 1, justifyContent: 'flex-end' },
  // The message's lower edge is 100 pixels below the top of the screen.
  nearTop: { maxHeight: 100 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingLeft: space.l,
    borderRadius: radius.field,
    boxShadow: shadow,
  },
  text: { ...type.body, flex: 1, paddingVertical: space.m, color: colors.white },
  onYellow: { color: colors.text },
  button: { minWidth: touch, minHeight: touch, alignItems: 'center', justifyContent: 'center', marginHorizontal: space.xs },
  ok: { ...type.label, color: colors.white },
  okOnYellow: { overflow: 'hidden', paddingHorizontal: space.s, borderRadius: radius.pill, backgroundColor: colors.text },
});
