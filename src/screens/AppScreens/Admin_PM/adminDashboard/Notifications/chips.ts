import type { NotificationRecord } from '@/services/notifications';

/** A notification without a list of readers counts as unread. */
export const isRead = ({ readedBy }: NotificationRecord, userId: string) => readedBy?.includes(userId) ?? false;

type Chip = { name: string; keeps: (record: NotificationRecord, userId: string) => boolean };

export const chips: Chip[] = [
  { name: 'All', keeps: () => true },
  { name: 'Unread', keeps: (record, userId) => !isRead(record, userId) },
  {
    name: 'Assigned to',
    keeps: ({ receiverId, extraUserIds }, userId) => receiverId === userId || Boolean(extraUserIds?.includes(userId)),
  },
];
export const ALL = 0;
export const UNREAD = 1;
