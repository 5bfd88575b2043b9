import { randomUUID } from 'expo-crypto';
import { useEffect, useEffectEvent } from 'react';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { localDay } from '@/services/dates';
import { useAppDispatch, useAppSelector } from '@/store';
import { beginReport } from '@/store/dpr/actions';
import type { BegunReport } from '@/store/dpr/types';

const newReport = (): BegunReport => ({
  allUpdatedTasksArr: {},
  allProjectsForMaterialRequestArr: [],
  materialRequestIdsObj: {},
  reportId: randomUUID(),
});

/**
 * Begins a report; or goes on with the day's, where the system ended the app in the middle of it: its tasks are updated
 * already, and would be in no report.
 */
export function useKeptReport() {
  const dispatch = useAppDispatch();
  const [kept, keep] = useKept<{ day: string; report?: BegunReport }>(useKeptForm('report'), 'begun', { day: '' });
  const { allUpdatedTasksArr, allProjectsForMaterialRequestArr, materialRequestIdsObj, reportId } = useAppSelector(
    ({ dprReducer }) => dprReducer,
  );
  const begin = useEffectEvent(() => {
    // One that was left half made, perhaps days ago, isn't part of this one.
    dispatch(beginReport(kept.report && kept.day === localDay(new Date()) ? kept.report : newReport()));
  });
  useEffect(() => begin(), [dispatch]);
  useEffect(() => {
    const report = { allUpdatedTasksArr, allProjectsForMaterialRequestArr, materialRequestIdsObj, reportId };
    keep({ day: localDay(new Date()), report });
  }, [keep, allUpdatedTasksArr, allProjectsForMaterialRequestArr, materialRequestIdsObj, reportId]);
}
