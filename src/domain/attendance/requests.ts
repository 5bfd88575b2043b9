import type { CompanySettingDetails } from '@/domain/company/types';
import { constants } from '@/services/constants';
import { getReq, postReq } from '@/services/requests';
import { url } from '@/services/url';
import type { AttendanceEntry, PunchInBody, PunchOutBody } from './types';

const { B2B_BASE } = constants;

/** Today's record, if there is one. */
export const getAttendanceData = (userId: string) =>
  getReq<{ data: AttendanceEntry[] | 'not found' }>(url(B2B_BASE, '/api/get-existing-attendance', { userId }));

export const getLatestAttendance = (userId: string) =>
  getReq<{ data: AttendanceEntry[] }>(url(B2B_BASE, '/api/get-latest-attendance', { userId }));

export const getAttendanceRecords = (userId: string) =>
  getReq<{ data: AttendanceEntry[] }>(url(B2B_BASE, '/api/getSpecificEmployeeLog', { userId }));

export const getCompanySettingDetails = (userId: string) =>
  getReq<{ data: CompanySettingDetails[] }>(url(B2B_BASE, '/api/enterprise/get-company-settings', { userId }));

export const markAttendance = (body: PunchInBody) => postReq(url(B2B_BASE, '/api/punchIn'), body);

export const punchOut = (userId: string, body: PunchOutBody) => postReq(url(B2B_BASE, '/api/punchOut', { userId }), body);
