import type { AttendanceSettings } from '@/domain/company/types';
import type { Position } from '@/platform/position';
import { localDay } from '@/services/dates';
import type { PunchInBody, PunchOutBody } from './requests';
import type { AttendanceEntry } from './types';

type Degrees = number | string | null | undefined;
/** A position. Some records store its coordinates as strings. */
export type Point = { latitude?: Degrees; longitude?: Degrees };

/** The place that a user chooses to clock in or out at: a project, or a company location, which has no project id. */
export type Place = { projectId?: string; name: string; location: string; city?: string };

const USUAL_RADIUS = 200;
const EARTH = 6_371_000;

const MISSING = ['', 'undefined', 'null'];
const radians = (degrees: Degrees) =>
  MISSING.includes(String(degrees)) ? Number.NaN : (Number(degrees) * Math.PI) / 180;

/** Returns the distance in metres, or NaN if a coordinate is missing. */
export function getDistance(one: Point, other: Point): number {
  const [from, to] = [radians(one.latitude), radians(other.latitude)];
  const across = radians(other.longitude) - radians(one.longitude);
  const half = Math.sin((to - from) / 2) ** 2 + Math.cos(from) * Math.cos(to) * Math.sin(across / 2) ** 2;
  // Round to millimetres: an exact 200 m would otherwise come out slightly above or below.
  return Math.round(2 * Math.asin(Math.sqrt(half)) * EARTH * 1000) / 1000;
}

/** Returns how many metres away from a place a firm's staff may clock in there. */
export const radiusOf = (settings: Partial<AttendanceSettings> | undefined) =>
  Number(settings?.attendanceRadius) || USUAL_RADIUS;

/** Without a position the user counts as outside the radius. */
export const isOutsideRadius = (phone: Point | undefined, place: Point | undefined, radius: number) =>
  !(getDistance(phone ?? {}, place ?? {}) <= radius);

export const placeText = ({ location, city }: Place) =>
  city && !location.includes(city) ? `${location}, ${city}` : location;

export type Punch = {
  place: Place;
  away: boolean;
  /** The phone's position, if it is known. */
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
    // At a company location the body has no project fields, unless the user clocks in from outside its radius.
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

/** Returns whether the user is clocked in. A clock-in counts until midnight on the phone. */
export function stateOf(day: Day | undefined, today: string): DayState {
  if (!day || localDay(day.punch_in) !== today) return 'not in';
  return day.isPunchedOut ? 'out' : 'in';
}

/** Returns the hours and minutes since the clock-in, such as "01 : 05". */
export function sinceClockIn(punchIn: string, now: Date): string {
  // If the user clocked in on a device whose clock is ahead, the difference would be negative.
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
