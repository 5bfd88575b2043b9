import { priorityColors, statusColors } from '@/theme';

type Status = { label: string; /** The status's name in the filter. */ filter: string; color: string };

const statuses: Status[] = [
  { label: 'Not Started', filter: 'Not-Started', color: statusColors.notStarted },
  { label: 'In-Progress', filter: 'In-Progress', color: statusColors.inProgress },
  { label: 'Completed', filter: 'Completed', color: statusColors.completed },
];

/** Returns "Not Started" for an unknown status. */
export const statusOf = (status: number) => statuses[status] ?? statuses[0];

type Priority = { /** Empty for tasks without a priority. */ label: string; color: string };

const priorities: Priority[] = [
  { label: '', color: priorityColors.none },
  { label: 'Low', color: priorityColors.low },
  { label: 'Medium', color: priorityColors.medium },
  { label: 'High', color: priorityColors.high },
];

export const priorityOf = (priority: number) => priorities[priority] ?? priorities[0];
