import type { AttendanceSettings } from '@/domain/company/types';
import type { Position } from '@/platform/position';
import { localDay } from '@/services/dates';
import type { PunchInBody, PunchOutBody } from './requests';
import type { AttendanceEntry } from './types';

type Degrees = number | string | null | undefined;
/** Records hold coordinates also as texts. */
export type Point = { latitude?: Degrees; longitude?: Degrees };

/** Where somebody says that they are: a project, or a company location, which has no project id. */
export type Place = { projectId?: string; name: string; location: string; city?: string };

const USUAL_RADIUS = 200;
const EARTH = 6_371_000;

const MISSING = ['', 'undefined', 'null'];
const radians = (degrees: Degrees) =>
  MISSING.includes(String(degrees)) ? Number.NaN : (Number(degrees) * Math.PI) / 180;

/** In metres; not a number when a coordinate is missing. */
export function getDistance(one: Point, other: Point): number {
  const [from, to] = [radians(one.latitude), radians(other.latitude)];
  const across = radians(other.longitude) - radians(one.longitude);
  const half = Math.sin((to - from) / 2) ** 2 + Math.cos(from) * Math.cos(to) * Math.sin(across / 2) ** 2;
  // Whole millimetres: exactly 200 m would come out as a hair more or less.
  return Math.round(2 * Math.asin(Math.sqrt(half)) * EARTH * 1000) / 1000;
}

/** How far from a place a firm's people may clock in there, in metres. */
export const radiusOf = (settings: Partial<AttendanceSettings> | undefined) =>
  Number(settings?.attendanceRadius) || USUAL_RADIUS;

/** Who can't be measured is away. */
export const isOutsideRadius = (phone: Point | undefined, place: Point | undefined, radius: number) =>
  !(getDistance(phone ?? {}, place ?? {}) <= radius);

export const placeText = ({ location, city }: Place) =>
  city && !location.includes(city) ? `${location}, ${city}` : location;

export type Punch = {
  place: Place;
  away: boolean;
  /** Of the phone. */
  position?: Position;
  address: string;
  reason: string;
};

const found = ({ place, away, position, address, reason }: Punch) => ({
  location: away ? address : placeText(place),
  latitude: position?.latitude ?? ('' as const),
  longitude: position?.longitude ?? ('' as const),
  reason: away ? reason : '',
});

export function punchInBody(userId: string, punch: Punch, now: Date): PunchInBody {
  const { place, away } = punch;
  const moment = now.toISOString();
  return {
    userId,
    date: moment.slice(0, 10),
    punch_in: moment,
    isPunchedIn: true,
    isCorrectLocation: !away,
    ...found(punch),
    // A company location names no project, unless a reason came with it.
    ...((away || place.projectId !== undefined) && { projectName: place.name, projectId: place.projectId ?? '' }),
  };
}

export function punchOutBody(punch: Punch, now: Date): PunchOutBody {
  const { location, latitude, longitude, reason } = found(punch);
  return {
    date: now.toISOString(),
    punch_out_location: location,
    punch_out_latitude: latitude,
    punch_out_longitude: longitude,
    punch_out_isCorrectLocation: !punch.away,
    punch_out_reason: reason,
  };
}

export type Day = Pick<AttendanceEntry, 'punch_in' | 'punch_out' | 'isPunchedOut'>;
export type DayState = 'not in' | 'in' | 'out';

/** A clock-in counts on its own day only, as the phone's clock has it. */
export function stateOf(day: Day | undefined, today: string): DayState {
  if (!day || localDay(day.punch_in) !== today) return 'not in';
  return day.isPunchedOut ? 'out' : 'in';
}

/** The time since clocking in: 01 : 05 */
export function sinceClockIn(punchIn: string, now: Date): string {
  // The clock of another device may be ahead.
  const minutes = Math.max(0, Math.floor((now.getTime() - Date.parse(punchIn)) / 60_000));
  return [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(' : ');
}

export const reasons = [
  'Client meeting offsite',
  'Fieldwork at client’s location',
  'External project collaboration',
  'Work from home',
  'On the way to project location',
];
