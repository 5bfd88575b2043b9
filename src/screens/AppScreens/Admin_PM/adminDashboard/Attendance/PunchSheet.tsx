import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { Loader2 } from '@/components/feedback/Loader';
import { Icon } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { notifyClockIn, notifyClockOut } from '@/domain/attendance/notices';
import { getAttendanceData, markAttendance, punchOut } from '@/domain/attendance/requests';
import { type Day, isOutsideRadius, type Place, type Point, punchInBody, punchOutBody, stateOf } from '@/domain/attendance/rules';
import type { CompanyLocation } from '@/domain/company/types';
import { getProjectToEdit } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import type { Position } from '@/platform/position';
import { localDay } from '@/services/dates';
import { type Loaded, useAction, useLatest } from '@/services/loading';
import { findAddress } from '@/services/places';
import { isTemporary, logFailure, readAnswer } from '@/services/requests';
import { afterReading, useLater } from '@/services/timing';
import { space, type } from '@/theme';
import { PlaceStep } from './PlaceStep';
import { ReasonStep } from './ReasonStep';
import { entryOfToday } from './useAttendanceDay';
import { usePosition } from './usePosition';

type Props = {
  userId: string;
  /** The day that the user clocks out of; undefined for a clock-in. */
  day: Day | undefined;
  projects: Loaded<ActiveProject[]>;
  locations: CompanyLocation[];
  /** In metres. A user who is farther from the chosen place counts as away. */
  radius: number;
  recentProjectId: string | undefined;
  /** Called once the clock-in or clock-out is stored, with the updated day. */
  onPunched: (day: Day) => void;
};

/** Asks for the user's place, and for a reason if the phone isn't there, then clocks the user in or out. */
export function PunchSheet({ control, onClosed, ...steps }: Props & { control: SheetControl; onClosed: () => void }) {
  const [reason, setReason] = useState('');
  const [isUnsure, setIsUnsure] = useState(false);
  const close = () => {
    setReason('');
    onClosed();
  };
  return (
    // Users tap beside a field to close the keyboard. That must not close the sheet and lose the reason they typed.
    <Sheet control={control} closesOutside={reason === ''} onClosed={close}>
      <Steps
        {...steps}
        reason={reason}
        setReason={setReason}
        isUnsure={isUnsure}
        setIsUnsure={setIsUnsure}
        onRead={() => control.close()}
      />
    </Sheet>
  );
}

type Choice = { place: Place; point: Point };
type StepsProps = Props & {
  reason: string;
  setReason: (reason: string) => void;
  /** Whether the last clock-in may be stored, though no answer came. */
  isUnsure: boolean;
  setIsUnsure: (isUnsure: boolean) => void;
  /** Called once the user has had time to read the success message. */
  onRead: () => void;
};

// The steps in the sheet. The sheet mounts this component each time it opens, so its state always starts empty.
function Steps({ userId, day: today, projects, locations, radius, recentProjectId, reason, setReason, ...told }: StepsProps) {
  const { isUnsure, setIsUnsure, onPunched, onRead } = told;
  // Keep the day from the opening, so that neither midnight nor a late answer turns a clock-out into a clock-in.
  const [day] = useState(today);
  const fix = usePosition();
  const { position } = fix;
  const [address, setAddress] = useState('');
  const [measuring, setMeasuring] = useState<string>();
  const [choice, setChoice] = useState<Choice>();
  const [failed, setFailed] = useState(false);
  const [done, setDone] = useState<'Clocked In' | 'Clocked Out'>();
  const askPoint = useLatest();
  const whenRead = useLater(afterReading);
  const away = isOutsideRadius(position, choice?.point, radius);

  const [punch, punching] = useAction(async (place: Place, isFar: boolean) => {
    setFailed(false);
    const now = new Date();
    const sent = { place, away: isFar, position, address, reason };
    const send = () => (day ? punchOut(userId, punchOutBody(sent, now)) : markAttendance(punchInBody(userId, sent, now)));
    // A firm's own services would store a second clock-in beside one whose answer was lost.
    const known = !day && isUnsure ? readAnswer(await getAttendanceData(userId), entryOfToday) : undefined;
    const stored = known?.data && stateOf(known.data, localDay(now)) === 'in' ? known.data : undefined;
    const error = known?.error ?? (stored ? undefined : (await send()).error);
    if (error) {
      setIsUnsure(isUnsure || (!day && isTemporary(error)));
      setFailed(true);
      return logFailure(`Error while clocking ${day ? 'out' : 'in'} : `, error);
    }
    setIsUnsure(false);
    const moment = stored?.punch_in ?? now.toISOString();
    onPunched(day ? { ...day, isPunchedOut: true, punch_out: moment } : { punch_in: moment, isPunchedOut: false });
    setReason('');
    setDone(day ? 'Clocked Out' : 'Clocked In');
    whenRead(2000, onRead);
    void (day ? notifyClockOut() : notifyClockIn());
  });

  const choose = (place: Place, point: Point) => {
    // Drop a late answer about a project that the user had pressed before.
    askPoint();
    setMeasuring(undefined);
    Keyboard.dismiss();
    setReason('');
    setFailed(false);
    if (isOutsideRadius(position, point, radius)) setChoice({ place, point });
    else void punch(place, false);
  };

  const chooseProject = async ({ _id, name, location, city }: ActiveProject) => {
    const current = askPoint();
    setMeasuring(_id);
    const { data, error } = await getProjectToEdit(_id);
    if (!current()) return;
    if (error) logFailure('Error while loading the project : ', error);
    choose({ projectId: _id, name, location, city }, data?.projects?.[0] ?? {});
  };

  const chooseLocation = ({ locationName, location, city, latitude, longitude }: CompanyLocation) =>
    choose({ name: locationName, location, city }, { latitude, longitude });

  // The position can arrive after the user has chosen a place.
  const punchIfNear = useEffectEvent((choice: Choice, position: Position) => {
    if (done) return;
    if (!isOutsideRadius(position, choice.point, radius)) void punch(choice.place, false);
    else void findAddress(position).then((found) => found && setAddress(found));
  });
  useEffect(() => {
    if (choice && position) punchIfNear(choice, position);
  }, [choice, position]);

  const action = day ? 'Clock Out' : 'Clock In';
  if (done) {
    return (
      <View style={styles.done}>
        <Icon name="check-circle" size={72} color="#32AA71" />
        <Text style={type.body}>You have been successfully</Text>
        <Text style={type.title}>{done}</Text>
      </View>
    );
  }
  return (
    <>
      <PlaceStep
        hidden={choice !== undefined}
        action={action}
        fix={fix}
        failed={failed}
        projects={projects}
        locations={locations}
        recentProjectId={recentProjectId}
        measuring={measuring}
        onProject={(project) => void chooseProject(project)}
        onLocation={chooseLocation}
        onElsewhere={() => choose({ name: 'Elsewhere', location: '' }, {})}
      />
      {choice && (
        <ReasonStep
          action={action}
          placeName={choice.place.name}
          away={away}
          fix={fix}
          reason={reason}
          setReason={setReason}
          failed={failed}
          onBack={() => {
            setChoice(undefined);
            setReason('');
            setFailed(false);
          }}
          onConfirm={() => void punch(choice.place, away)}
        />
      )}
      <Loader2 loading={punching} />
    </>
  );
}

const styles = StyleSheet.create({
  done: { alignItems: 'center', gap: space.xs, paddingTop: space.l, paddingBottom: space.xxl },
});
