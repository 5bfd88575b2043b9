import { randomUUID } from 'expo-crypto';
import { useEffect, useEffectEvent } from 'react';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { localDay } from '@/services/dates';
import { reopened } from '@/services/saveId';
import { useAppDispatch, useAppSelector } from '@/store';
import { beginReport } from '@/store/dpr/actions';
import type { BegunReport } from '@/store/dpr/types';

const newReport = (): BegunReport => ({
  allUpdatedTasksArr: {},
  allProjectsForMaterialRequestArr: [],
  materialRequestIdsObj: {},
  reportId: randomUUID(),
});

const continued = (report: BegunReport): BegunReport => ({
  ...report,
  reportId: reopened(report.reportId),
  allProjectsForMaterialRequestArr: report.allProjectsForMaterialRequestArr.map((one) => ({ ...one, saveId: reopened(one.saveId) })),
});

/**
 * Starts a daily report. If the system ended the app during today's report, continues that one: its tasks are already
 * updated and would otherwise be missing from every report.
 */
export function useKeptReport() {
  const dispatch = useAppDispatch();
  const [kept, keep] = useKept<{ day: string; report?: BegunReport }>(useKeptForm('report'), 'begun', { day: '' });
  const { allUpdatedTasksArr, allProjectsForMaterialRequestArr, materialRequestIdsObj, reportId } = useAppSelector(
    ({ dprReducer }) => dprReducer,
  );
  const begin = useEffectEvent(() => {
    // Drop an unfinished report of an earlier day.
    dispatch(beginReport(kept.report && kept.day === localDay(new Date()) ? continued(kept.report) : newReport()));
  });
  useEffect(() => begin(), [dispatch]);
  useEffect(() => {
    const report = { allUpdatedTasksArr, allProjectsForMaterialRequestArr, materialRequestIdsObj, reportId };
    keep({ day: localDay(new Date()), report });
  }, [keep, allUpdatedTasksArr, allProjectsForMaterialRequestArr, materialRequestIdsObj, reportId]);
}
