import { colors } from '@/theme';

type Status = { label: string; /** As filters write it. */ filter: string; color: string };

const statuses: Status[] = [
  { label: 'Not Started', filter: 'Not-Started', color: colors.outline },
  { label: 'In-Progress', filter: 'In-Progress', color: '#317BC8' },
  { label: 'Completed', filter: 'Completed', color: '#388E3C' },
];

/** Any other status reads as not started. */
export const statusOf = (status: number) => statuses[status] ?? statuses[0];

type Priority = { /** Empty without a priority. */ label: string; color: string };

const priorities: Priority[] = [
  { label: '', color: colors.primary },
  { label: 'Low', color: colors.low },
  { label: 'Medium', color: colors.medium },
  { label: 'High', color: colors.high },
];

export const priorityOf = (priority: number) => priorities[priority] ?? priorities[0];
