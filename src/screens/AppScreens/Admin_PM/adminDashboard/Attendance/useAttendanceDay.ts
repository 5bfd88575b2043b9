import { getAttendanceData, getCompanySettingDetails, getLatestAttendance } from '@/domain/attendance/requests';
import type { Day } from '@/domain/attendance/rules';
import type { AttendanceEntry } from '@/domain/attendance/types';
import type { CompanySettingDetails } from '@/domain/company/types';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import { listOf, useLoaded } from '@/services/loading';

type Entries = { data: AttendanceEntry[] };

const today = ({ data }: Entries | { data: 'not found' }) =>
  data !== 'not found' && data[0]?.isPunchedIn ? data[0] : undefined;
const latest = ({ data }: Entries) => data[0];
const locations = ({ data }: { data: CompanySettingDetails[] }) => listOf(data[0]?.companyLocation);

const later = { atOnce: false };

/** What the card and its sheet show of a person. What can't be loaded stays as it was. */
export const useAttendanceDay = (userId: string) => ({
  today: useLoaded<Day>(userId, () => getAttendanceData(userId), today, later),
  latest: useLoaded(userId, () => getLatestAttendance(userId), latest, later),
  locations: useLoaded(userId, () => getCompanySettingDetails(userId), locations, later),
  projects: useLoaded(userId, () => getActiveProjects(userId), listOf<ActiveProject>, later),
});
