import { CountsCard } from '@/components/reports/CountsCard';
import type { StatusCounts } from '@/domain/reports/counts';
import { type DateValue, formatDate } from '@/services/dates';
import { colors, statusColors } from '@/theme';

/** Shows how many tasks of a report have each status. */
export const StatusCard = ({ date, counts }: { date: DateValue; counts: StatusCounts }) => (
  <CountsCard
    about={formatDate(date, 'Do MMMM YY')}
    rows={[
      [
        { label: 'NOT STARTED', count: counts.notStarted, color: statusColors.notStarted },
        { label: 'IN PROGRESS', count: counts.inProgress, color: statusColors.inProgress },
      ],
      [
        { label: 'DELAYED', count: counts.delayed, color: colors.late },
        { label: 'COMPLETED', count: counts.completed, color: statusColors.completed },
      ],
    ]}
  />
);
