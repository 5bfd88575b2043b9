import type { Share } from '@/components/RingChart';
import type { AccountsAndFinance, FileStatusCounts, LeadCounts, TaskCounts } from '@/domain/dashboard/types';
import { normalizeBudget } from '@/domain/money/lakhs';
import { colors } from '@/theme';

export const money = (symbol: string | undefined, amount?: number) =>
  symbol ? `${symbol} ${normalizeBudget(amount)}` : normalizeBudget(amount);

// Multiply before dividing: 58 / 200 * 100 gives 28.999…
const percentOf = (count: number, total: number) => (total > 0 ? (count * 100) / total : 0);

type Trend = { rises: boolean; text: string };
export type Counter = { caption: string; count?: number; trend?: Trend };

const added = (count: number | undefined, text: string): Trend | undefined =>
  count === undefined ? undefined : { rises: true, text: `${count} ${text}` };

function changed(percent: number | undefined, more: string, less: string): Trend | undefined {
  if (percent === undefined) return undefined;
  const rises = percent >= 0;
  return { rises, text: `${Math.round(Math.abs(percent))}% ${rises ? more : less}` };
}

/** Returns the task counters. A number that isn't loaded yet is undefined. */
export const taskCounters = (counts: Partial<TaskCounts>): Record<'open' | 'overdue' | 'inProgress' | 'completed', Counter> => ({
  open: {
    caption: 'OPEN TASKS',
    count: counts.openTask,
    trend: added(counts.tasksAddedThisWeekCount, 'Added this week'),
  },
  overdue: {
    caption: 'OVERDUE TASK',
    count: counts.delayedTaskCount,
    trend: changed(counts.delayedTaskPercentChange, 'More vs Last Week', 'Less vs Last Week'),
  },
  inProgress: {
    caption: 'IN-PROGRESS',
    count: counts.inProgressCount,
    trend: added(counts.tasksStartedThisWeekCount, 'Started this Week'),
  },
  completed: {
    caption: 'COMPLETED ',
    count: counts.completedTaskCount,
    trend: changed(counts.completedTaskPercentChange, 'Done vs last week', 'Done vs last week'),
  },
});

export function leadShares(counts: Partial<LeadCounts>) {
  const row = (label: string, color: string, count = 0) => ({
    label,
    color,
    count,
    share: Math.round(percentOf(count, counts.totalCount ?? 0)),
  });
  return [
    row('Interested', colors.chartBlue, counts.interestedLeadsCount),
    row('Follow up', colors.chartGreen, counts.followUpLeadsCount),
    row('Not Interested', '#ADB0B6', counts.notInterestedLeadsCount),
    row('No Response', '#C55468', counts.noResponseLeadsCount),
  ];
}

/** Returns the sections of the ring for files, in percent. */
export function fileShares(counts: Partial<FileStatusCounts>): Share[] {
  const row = (label: string, color: string, count: number | undefined): Share => {
    const share = Math.floor(percentOf(count ?? 0, counts.totalFiles ?? 0));
    return { label: count === undefined ? label : `${label} (${count})`, color, value: share, text: `${share}%` };
  };
  return [
    row('No Progress', colors.chartGreen, counts.noProgressCount),
    row('Approved', colors.chartBlue, counts.approvedCount),
    row('In-Discussion', '#D7D8DA', counts.inDiscussionCount),
    row('In-Execution', '#ACB8FF', counts.inExecutionCount),
  ];
}

/**
 * Returns the sections of the ring for accounts, in percent of what the projects are worth, or of all three amounts
 * together if that is more. Negative amounts get no section.
 */
export function accountShares(accounts: Partial<AccountsAndFinance>, symbol?: string): Share[] {
  const { boqValue = 0, paymentReceived = 0, expensesMade = 0, balance = 0 } = accounts;
  const drawn = [paymentReceived, expensesMade, balance].reduce((sum, amount) => sum + Math.max(amount, 0), 0);
  const whole = boqValue > 0 ? Math.max(boqValue, drawn) : 0;
  const row = (label: string, color: string, amount: number, shown: number): Share => ({
    label,
    color,
    value: percentOf(Math.max(amount, 0), whole),
    text: money(symbol, shown),
  });
  return [
    row('Amount Received', '#3B5998', paymentReceived, Math.abs(paymentReceived)),
    row('Total Expense', colors.chartBlue, expensesMade, Math.abs(expensesMade)),
    row('Balance Amount', '#46494E', balance, balance),
  ];
}
