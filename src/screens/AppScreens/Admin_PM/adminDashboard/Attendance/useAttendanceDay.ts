import { useState } from 'react';
import { getAttendanceData, getLatestAttendance } from '@/domain/attendance/requests';
import type { Day } from '@/domain/attendance/rules';
import type { AttendanceEntry } from '@/domain/attendance/types';
import { getCompanySettingDetails, settingsIn } from '@/domain/company/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import { listOf, useLoaded } from '@/services/loading';

type Entries = { data: AttendanceEntry[] };

// Nothing is an answer too: a day not begun, a person's first one.
const today = ({ data }: Entries | { data: 'not found' }): Day | null =>
  data !== 'not found' && data[0]?.isPunchedIn ? data[0] : null;
const latest = ({ data }: Entries) => data[0] ?? null;

const later = { atOnce: false };

/** What the card and its sheet show of a person. What can't be loaded stays as it was. */
export function useAttendanceDay(userId: string) {
  const record = useLoaded(userId, () => getAttendanceData(userId), today, later);
  // A record that isn't found later leaves the day as it was.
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
