import { get, post } from '@/services/operations';

/** Today's record, if there is one. */
export const getAttendanceData = (userId: string) => get('/api/get-existing-attendance', { userId });

export const getLatestAttendance = (userId: string) => get('/api/get-latest-attendance', { userId });

export const getAttendanceRecords = (userId: string) => get('/api/getSpecificEmployeeLog', { userId });

export type PunchInBody = Parameters<typeof post<'/api/punchIn'>>[1];

export const markAttendance = (body: PunchInBody) => post('/api/punchIn', body);

/** Here `date` is the moment of clocking out. */
export type PunchOutBody = Parameters<typeof post<'/api/punchOut'>>[1];

export const punchOut = (userId: string, body: PunchOutBody) => post('/api/punchOut', body, { userId });
