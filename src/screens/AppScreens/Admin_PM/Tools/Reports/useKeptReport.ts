import { randomUUID } from 'expo-crypto';
import { useEffect, useEffectEvent } from 'react';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { localDay } from '@/services/dates';
import { useAppDispatch, useAppSelector } from '@/store';
import { beginReport } from '@/store/dpr/actions';
import type { BegunReport } from '@/store/dpr/types';

/** The name of the form that keeps the report, with its requests for material. */
export const REPORT = 'report';

const newReport = (): BegunReport => ({
  allUpdatedTasksArr: {},
  allProjectsForMaterialRequestArr: [],
  materialRequestIdsObj: {},
  reportId: randomUUID(),
});

/**
 * Starts a daily report. If the system ended the app during today's report, continues that one: its tasks are already
 * updated and would otherwise be missing from every report.
 */
export function useKeptReport() {
  const dispatch = useAppDispatch();
  const [kept, keep] = useKept<{ day: string; report?: BegunReport }>(useKeptForm(REPORT), 'begun', { day: '' });
  const { allUpdatedTasksArr, allProjectsForMaterialRequestArr, materialRequestIdsObj, reportId } = useAppSelector(
    ({ dprReducer }) => dprReducer,
  );
  const begin = useEffectEvent(() => {
    // Drop an unfinished report of an earlier day.
    dispatch(beginReport(kept.report && kept.day === localDay(new Date()) ? kept.report : newReport()));
  });
  useEffect(() => begin(), [dispatch]);
  useEffect(() => {
    const report = { allUpdatedTasksArr, allProjectsForMaterialRequestArr, materialRequestIdsObj, reportId };
    keep({ day: localDay(new Date()), report });
  }, [keep, allUpdatedTasksArr, allProjectsForMaterialRequestArr, materialRequestIdsObj, reportId]);
}
