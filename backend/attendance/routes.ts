import { z } from 'zod';
import type { AttendanceEntry } from '../../src/domain/attendance/types.ts';
import { DAY, dayOf } from '../../src/services/days.ts';
import type { Caller } from '../access.ts';
import { id, ignored, moment, shortText } from '../schemas.ts';
import { checkSelf, refuse, route } from '../service.ts';

const HALF_DAY = 4 * 60 * 60 * 1000;

const coordinate = z.union([z.number(), z.literal('')]);
/** The time of a punch. Phone clocks differ a little from the services' clock, but a punch of another day is refused. */
const punchTime = moment.refine((punch) => Math.abs(Date.parse(punch) - Date.now()) < DAY, 'is not today');

const ownQuery = z.object({ userId: id });

const entriesOf = ({ database, firm, user }: Caller) =>
  database.list<AttendanceEntry>('attendance', firm).filter(({ userId }) => userId === user._id);

/**
 * Returns the user's latest entry of the past 24 hours. Midnight differs from phone to phone, so the app decides whether
 * the entry belongs to today.
 */
const todayOf = (caller: Caller) =>
  entriesOf(caller).findLast(({ punch_in }) => Date.now() - Date.parse(punch_in) < DAY);

export const attendanceRoutes = [
  route('GET', '/api/get-existing-attendance', {
    query: ownQuery,
    run(call): { data: AttendanceEntry[] | 'not found' } {
      checkSelf(call, call.query.userId);
      const today = todayOf(call);
      return { data: today ? [today] : 'not found' };
    },
  }),

  route('GET', '/api/get-latest-attendance', {
    query: ownQuery,
    run(call): { data: AttendanceEntry[] } {
      checkSelf(call, call.query.userId);
      return { data: entriesOf(call).slice(-1) };
    },
  }),

  route('GET', '/api/getSpecificEmployeeLog', {
    query: ownQuery,
    run(call): { data: AttendanceEntry[] } {
      checkSelf(call, call.query.userId);
      return { data: entriesOf(call).toReversed() };
    },
  }),

  route('POST', '/api/punchIn', {
    // The midnight at which the day began on the phone. Without it this machine's midnight counts.
    query: z.object({ today: moment.optional() }),
    body: z.object({
      userId: id,
      date: ignored,
      location: shortText,
      punch_in: punchTime,
      isCorrectLocation: z.boolean(),
      reason: shortText,
      longitude: coordinate,
      latitude: coordinate,
      projectName: shortText.optional(),
      projectId: shortText.optional(),
      isPunchedIn: z.literal(true),
    }),
    run(call) {
      const { database, firm, body } = call;
      checkSelf(call, body.userId);
      // The user has clocked in already, and pressed again after a lost answer: keep the first time.
      const since = call.query.today ? Date.parse(call.query.today) : dayOf(body.punch_in);
      if (entriesOf(call).some((entry) => !entry.isPunchedOut && Date.parse(entry.punch_in) >= since)) return;
      database.add<Omit<AttendanceEntry, '_id'>>('attendance', firm, {
        ...body,
        date: body.punch_in.slice(0, 10),
        isPunchedOut: false,
        status: 1,
        managerComment: '',
      });
    },
  }),

  route('POST', '/api/punchOut', {
    query: ownQuery,
    body: z.object({
      date: punchTime,
      punch_out_location: shortText,
      punch_out_latitude: coordinate,
      punch_out_longitude: coordinate,
      punch_out_isCorrectLocation: z.boolean(),
      punch_out_reason: shortText,
    }),
    run(call) {
      checkSelf(call, call.query.userId);
      const { date: punch_out, ...place } = call.body;
      const today = todayOf(call);
      if (!today) return refuse(409, 'You have not clocked in today');
      if (today.isPunchedOut) return;
      const worked = Date.parse(punch_out) - Date.parse(today.punch_in);
      call.database.change<AttendanceEntry>('attendance', today._id, {
        ...place,
        punch_out,
        isPunchedOut: true,
        status: worked < HALF_DAY ? 2 : 1,
      });
    },
  }),
];
