import type { Position } from '@/platform/position';
import { settings } from '@/platform/settings';
import type { CompanySettingDetails } from '@/screens/AppScreens/Admin_PM/CompanySetting/types';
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

/** The address of a point, as the maps service has it; empty where it knows none. */
export async function findAddress({ latitude, longitude }: Position): Promise<string> {
  const { address, key } = settings.maps;
  const query = { latlng: `${latitude},${longitude}`, key };
  try {
    const answer = await fetch(url(address || settings.serverAddress, '/maps/api/geocode/json', query));
    const { results } = (await answer.json()) as { results?: { formatted_address: string }[] };
    return results?.[0]?.formatted_address ?? '';
  } catch (error) {
    console.log('Error while finding the address : ', error instanceof Error ? error.message : '');
    return '';
  }
}
