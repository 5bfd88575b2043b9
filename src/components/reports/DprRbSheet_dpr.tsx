/*
 * Fills a `QuestionSheet` with two answers: the first leads to the screen for updating tasks once
 * the sheet has closed, and the second has no `next`, so it closes the sheet at once without
 * navigating.
 */
import type { SheetControl } from '@/components/overlay/Sheet';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { QuestionSheet } from './QuestionSheet';

/** Asks, before a daily report is made, whether the tasks are up to date. */
export function DprRbSheet_dpr({ ConfirmTodaysTaskStatusRbSheet: sheet }: { ConfirmTodaysTaskStatusRbSheet: SheetControl }) {
  const navigation = useStaffNavigation();
  return (
    <QuestionSheet
      control={sheet}
      icon="clipboard-text-clock-outline"
      question="Did You Update Today’s Tasks on Task Manager?"
      answers={[
        { label: 'No I haven’t, Update Tasks', next: () => navigation.navigate('SelectProjectsToUpdateTasksScreen') },
        { label: 'Yes I have, Generate Report' },
      ]}
    />
  );
}
