import { z } from 'zod';
import { staffRoute } from '../projects/access.ts';
import { type Call, checkSelf, type Route, refuse } from '../service.ts';

/** One person's day; the field names are the app's. */
type Attendance = {
  userId: string;
  /** The day of the punch in, in UTC. */
  date: string;
  punch_in: string;
  punch_out?: string;
  isPunchedIn: boolean;
  isPunchedOut: boolean;
  /** 1 present, 2 half a day. */
  status: number;
  managerComment: string;
  projectId?: string;
  [field: string]: unknown;
};

const HALF_DAY = 4 * 60 * 60 * 1000;
const DAY = 24 * 60 * 60 * 1000;

const text = z.string().max(500);
const coordinate = z.union([z.number(), z.literal('')]);
/** Phones' clocks differ a little; another day's punch is none. */
const now = z.iso.datetime().refine((moment) => Math.abs(Date.parse(moment) - Date.now()) < DAY, 'is not today');

const ownQuery = z.object({ userId: z.string() });

const entriesOf = ({ database, firm, user }: Pick<Call<unknown, unknown>, 'database' | 'firm' | 'user'>) =>
  database.list<Attendance>('attendance', firm).filter(({ userId }) => userId === user._id);

const isToday = ({ date }: Attendance) => date === new Date().toISOString().slice(0, 10);

export const attendanceRoutes: Route[] = [
  staffRoute('GET', '/api/get-existing-attendance', {
    query: ownQuery,
    run(call) {
      checkSelf(call, call.query.userId);
      const today = entriesOf(call).findLast(isToday);
      return { data: today ? [today] : 'not found' };
    },
  }),

  staffRoute('GET', '/api/get-latest-attendance', {
    query: ownQuery,
    run(call) {
      checkSelf(call, call.query.userId);
      return { data: entriesOf(call).slice(-1) };
    },
  }),

  staffRoute('GET', '/api/getSpecificEmployeeLog', {
    query: ownQuery,
    run(call) {
      checkSelf(call, call.query.userId);
      return { data: entriesOf(call).toReversed() };
    },
  }),

  staffRoute('POST', '/api/punchIn', {
    body: z.object({
      userId: z.string(),
      location: text,
      punch_in: now,
      isCorrectLocation: z.boolean(),
      reason: text,
      longitude: coordinate,
      latitude: coordinate,
      projectName: text.optional(),
      projectId: text.optional(),
      isPunchedIn: z.literal(true),
    }),
    run(call) {
      const { database, firm, body } = call;
      checkSelf(call, body.userId);
      const date = body.punch_in.slice(0, 10);
      if (entriesOf(call).some((entry) => entry.date === date)) return refuse(409, 'You have clocked in today');
      database.add<Attendance>('attendance', firm, {
        ...body,
        date,
        isPunchedOut: false,
        status: 1,
        managerComment: '',
      });
    },
  }),

  staffRoute('POST', '/api/punchOut', {
    query: ownQuery,
    body: z.object({
      date: now,
      punch_out_location: text,
      punch_out_latitude: coordinate,
      punch_out_longitude: coordinate,
      punch_out_isCorrectLocation: z.boolean(),
      punch_out_reason: text,
    }),
    run(call) {
      checkSelf(call, call.query.userId);
      const { date: punch_out, ...place } = call.body;
      const today = entriesOf(call).findLast((entry) => isToday(entry) && !entry.isPunchedOut);
      if (!today) return refuse(409, 'You have not clocked in today');
      const worked = Date.parse(punch_out) - Date.parse(today.punch_in);
      call.database.change<Attendance>('attendance', today._id, {
        ...place,
        punch_out,
        isPunchedOut: true,
        status: worked < HALF_DAY ? 2 : 1,
      });
    },
  }),
];
