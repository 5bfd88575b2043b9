import { useState } from 'react';
import { getAttendanceData, getLatestAttendance } from '@/domain/attendance/requests';
import type { Day } from '@/domain/attendance/rules';
import type { AttendanceEntry } from '@/domain/attendance/types';
import { getCompanySettingDetails, settingsIn } from '@/domain/company/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import { listOf, useLoaded } from '@/services/loading';

type Entries = { data: AttendanceEntry[] };

// Null means that the services have no record: the user hasn't clocked in today, or never has.
export const entryOfToday = ({ data }: Entries | { data: 'not found' }): Day | null =>
  data !== 'not found' && data[0]?.isPunchedIn ? data[0] : null;
const latest = ({ data }: Entries) => data[0] ?? null;

const later = { atOnce: false };

/** Loads what the attendance card and its sheet show. If a request fails, its previous data stays. */
export function useAttendanceDay(userId: string) {
  const record = useLoaded(userId, () => getAttendanceData(userId), entryOfToday, later);
  // Keep the known day if a later answer has no record.
  const [day, setDay] = useState<Day>();
  if (record.data && record.data !== day) setDay(record.data);
  return {
    day,
    today: record,
    latest: useLoaded(userId, () => getLatestAttendance(userId), latest, later),
    settings: useLoaded(userId, getCompanySettingDetails, settingsIn, later),
    projects: useLoaded(userId, () => getActiveProjects(userId), listOf<ActiveProject>, later),
  };
}
