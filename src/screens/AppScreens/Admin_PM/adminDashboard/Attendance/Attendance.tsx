import dayjs from 'dayjs';
import { useRef } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { useSheet } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { isLargeText, wrapIfLargeText } from '@/components/textScale';
import { type Day, type DayState, radiusOf, sinceClockIn, stateOf } from '@/domain/attendance/rules';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useArrival } from '@/navigation/useArrival';
import { isPositionOn } from '@/platform/position';
import { useNow } from '@/services/clock';
import { localDay } from '@/services/dates';
import { useAction } from '@/services/loading';
import { useAppSelector } from '@/store';
import { card, colors, fonts, radius, space, touch, type } from '@/theme';
import { PunchSheet } from './PunchSheet';
import { useAttendanceDay } from './useAttendanceDay';

const looks: Record<DayState | 'unknown', { label: string; color: string; icon: IconName; ink: string }> = {
  'not in': { label: 'Clock In', color: colors.blue, icon: 'clock-outline', ink: colors.textSoft },
  in: { label: 'Clock Out', color: '#DD2E44', icon: 'clock-check-outline', ink: colors.success },
  out: { label: 'Clock Out', color: colors.line, icon: 'clock-outline', ink: colors.textSoft },
  unknown: { label: 'Try again', color: colors.primary, icon: 'cloud-off-outline', ink: colors.textSoft },
};

const latestOf = (...moments: (string | undefined)[]) => moments.filter(Boolean).sort().at(-1);

/** Today's attendance, with the button that clocks in and out. */
export function Attendance() {
  const navigation = useStaffNavigation();
  const user = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data);
  const userId = user?._id ?? '';
  const sheet = useSheet();
  const punched = useRef<Day>(undefined);
  const { day, today, latest, settings, projects } = useAttendanceDay(userId);
  const state = stateOf(day, useNow(localDay));
  // Until today's record is there, "Clock In" would mislead somebody who has clocked in already.
  const missing = !day && today.data === undefined;
  const unknown = missing && today.failed;
  const awaited = missing && !unknown;
  // The list of places opens whole: a row that came later would push the others away under the user's finger. And the firm's
  // own radius decides who is away.
  const hasPlaces = [settings, latest].every(({ data, failed }) => data !== undefined || failed);
  const { label, color, icon, ink } = looks[unknown ? 'unknown' : state];
  const lastClockIn = latestOf(latest.data?.punch_in, day?.punch_in);

  // Listen to the tab that holds this page: switching between the pages within it loads nothing.
  useArrival(navigation.getParent(), () => {
    void today.reload();
    void settings.reload();
    void latest.reload();
  });

  const [pressClock] = useAction(async () => {
    if (!(await isPositionOn())) return systemDialog({ title: 'Please turn ON your Location' });
    sheet.open();
    void projects.reload();
    void settings.reload();
    if (state === 'in') void today.reload();
  });

  const onClosed = () => {
    // The services may have stored a clock-in or clock-out whose answer was lost.
    if (!punched.current) return void today.reload();
    // Show the punch that was just sent, even if the signal is too weak to load it.
    today.setData(punched.current);
    punched.current = undefined;
    void today.reload();
  };

  return (
    <View style={styles.card}>
      <View style={styles.face}>
        <Icon name={icon} size={32} color={ink} />
        <View style={styles.texts}>
          {state === 'in' && day ? (
            <>
              <Elapsed since={day.punch_in} />
              <Text style={styles.soft}>Since Clocking In</Text>
            </>
          ) : (
            <>
              <Text numberOfLines={1} style={styles.soft}>
                {user?.fullName?.split(' ')[0]}
              </Text>
              <Text style={missing ? type.body : type.title}>
                {unknown ? 'Attendance could not be loaded' : awaited ? 'Loading …' : 'Not Clocked In'}
              </Text>
              {!missing && state === 'not in' && lastClockIn && (
                <Text style={styles.soft}>{`Since ${dayjs(lastClockIn).format('DD MMM, YY')}`}</Text>
              )}
            </>
          )}
        </View>
        <Pressable
          accessibilityRole="button"
          aria-busy={awaited}
          disabled={awaited || state === 'out'}
          onPress={() => void (unknown ? today.reload() : pressClock())}
          style={({ pressed }) => [styles.button, { backgroundColor: color }, pressed && styles.pressed]}
        >
          {awaited ? (
            <ActivityIndicator color={colors.white} accessibilityLabel="Loading" />
          ) : (
            <Text style={[styles.label, state === 'out' && styles.disabled]}>{label}</Text>
          )}
        </Pressable>
      </View>
      <View style={styles.row}>
        <View style={styles.chips}>
          {state !== 'not in' && <Chip text={`Clock In: ${time(day?.punch_in)}`} />}
          {state === 'out' && <Chip text={`Clock Out: ${time(day?.punch_out)}`} />}
        </View>
        <Pressable
          accessibilityRole="link"
          onPress={() => navigation.navigate('Attendance_Records')}
          style={({ pressed }) => [styles.link, pressed && styles.pressed]}
        >
          <Text style={styles.linkText}>See All Records</Text>
        </Pressable>
      </View>
      <PunchSheet
        control={sheet}
        userId={userId}
        day={state === 'in' ? day : undefined}
        projects={hasPlaces ? projects : { ...projects, data: undefined }}
        locations={settings.data?.companyLocation ?? []}
        radius={radiusOf(settings.data)}
        recentProjectId={latest.data?.projectId}
        onPunched={(now) => (punched.current = now)}
        onClosed={onClosed}
      />
    </View>
  );
}

const time = (moment?: string) => dayjs(moment).format('hh:mm a');

const Elapsed = ({ since }: { since: string }) => (
  <Text style={type.title}>{`${useNow((now) => sinceClockIn(since, now))} Hrs`}</Text>
);

const Chip = ({ text }: { text: string }) => (
  <View style={styles.chip}>
    <Text style={styles.chipText}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: space.m,
    paddingTop: space.m,
    paddingBottom: space.s,
    ...card,
    backgroundColor: colors.white,
  },
  // This part has the same height in every state, so that nothing below it moves.
  face: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 68, ...wrapIfLargeText() },
  texts: { flex: 1, minWidth: isLargeText() ? '70%' : 0 },
  soft: { ...type.body, color: colors.textSoft },
  button: { minWidth: 96, minHeight: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.m, borderRadius: radius.field },
  pressed: { opacity: 0.8 },
  label: { ...type.heading, fontFamily: fonts.bold, color: colors.white },
  disabled: { color: colors.textFaint },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: touch, ...wrapIfLargeText() },
  chips: { gap: space.xs, alignItems: 'flex-start' },
  chip: {
    minHeight: 20,
    justifyContent: 'center',
    paddingHorizontal: space.s,
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
  chipText: { ...type.small, color: colors.onSelected },
  link: { minHeight: touch, justifyContent: 'center' },
  linkText: { ...type.label, color: colors.primary },
});
