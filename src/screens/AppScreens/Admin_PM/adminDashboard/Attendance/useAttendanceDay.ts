import { useState } from 'react';
import type { CompanyLocation } from '@/screens/AppScreens/Admin_PM/CompanySetting/types';
import { useLatest } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { getAttendanceData, getCompanySettingDetails, getLatestAttendance } from './requests';
import type { Day } from './rules';
import type { AttendanceEntry } from './types';

/** What the card shows of a person. What can't be loaded stays as it was. */
export function useAttendanceDay(userId: string) {
  const [day, setDay] = useState<Day>();
  const [latest, setLatest] = useState<AttendanceEntry>();
  const [locations, setLocations] = useState<CompanyLocation[]>([]);
  const askDay = useLatest();

  const getDay = async () => {
    const current = askDay();
    const { data, error } = await getAttendanceData(userId);
    if (!current()) return;
    if (error) return logFailure('Error while loading attendance : ', error);
    const [entry] = data.data === 'not found' ? [] : data.data;
    if (entry?.isPunchedIn) setDay(entry);
  };

  const getLocations = async () => {
    const { data, error } = await getCompanySettingDetails(userId);
    if (error) return logFailure('Error while loading the company settings : ', error);
    const found = data.data[0]?.companyLocation;
    if (Array.isArray(found)) setLocations(found);
  };

  const getLatest = async () => {
    const { data, error } = await getLatestAttendance(userId);
    if (error) logFailure('Error while loading the latest attendance : ', error);
    else setLatest(data.data[0]);
  };

  return { day, setDay, latest, locations, getDay, getLocations, getLatest };
}
