import type { NotificationRecord } from '@/services/notifications';

/** A project as its client knows it. */
export type ClientProject = { _id: string; name: string };

/** What is new, what waits for the client, and what holds the work up. */
export type PortalCounts = { NewTaskCount?: number; PendingApprovalcount?: number; DependenciesCount?: number };

/** How far a shared timeline has come. */
export type TimelineProgress = {
  timelineDetails: { d: { _id: string; timelineName: string; updatedAt: string }; /** Of 100. */ AvgProgress: number };
  /** The same, as it is shown. */
  percentage: string;
};

/** A task of a shared timeline. */
export type ClientTask = { _id: string; taskName: string; startDate: string; endDate: string; /** With its "%". */ progress: string };

/** What the bell of the portal lists. */
export type ClientUpdate = Pick<NotificationRecord, '_id' | 'notification' | 'featureName' | 'projectId' | 'createdAt' | 'readedBy'>;
