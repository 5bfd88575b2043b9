import { today } from '@/services/days';
import { get, post } from '@/services/operations';

/** Loads the user's clock-in of the last 24 hours, or "not found". The app itself checks whether it was today. */
export const getAttendanceData = (userId: string) => get('/api/get-existing-attendance', { userId });

export const getLatestAttendance = (userId: string) => get('/api/get-latest-attendance', { userId });

export const getAttendanceRecords = (userId: string) => get('/api/getSpecificEmployeeLog', { userId });

export type PunchInBody = Parameters<typeof post<'/api/punchIn'>>[1];

/** The services may run in another time zone, so the app sends when the day began on the phone. */
export const markAttendance = (body: PunchInBody) => post('/api/punchIn', body, { today: today().toISOString() });

/** In this body `date` is the time of the clock-out, not a day. */
export type PunchOutBody = Parameters<typeof post<'/api/punchOut'>>[1];

export const punchOut = (userId: string, body: PunchOutBody) => post('/api/punchOut', body, { userId });
