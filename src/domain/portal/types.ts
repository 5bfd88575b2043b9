import type { NotificationRecord } from '@/services/notifications';

/** What a client sees of a project. */
export type ClientProject = { _id: string; name: string };

/** How many tasks are new, how many approvals wait for the client, and how many issues are open. */
export type PortalCounts = { NewTaskCount?: number; PendingApprovalcount?: number; DependenciesCount?: number };

/** The progress of a timeline that is shared with the client. */
export type TimelineProgress = {
  timelineDetails: { d: { _id: string; timelineName: string; updatedAt: string }; /** In percent. */ AvgProgress: number };
  /** `AvgProgress` with "%". */
  percentage: string;
};

/** A task of a timeline that is shared with the client. */
export type ClientTask = { _id: string; taskName: string; startDate: string; endDate: string; /** In percent, with "%". */ progress: string };

/** A notification in the clients' portal. */
export type ClientUpdate = Pick<NotificationRecord, '_id' | 'notification' | 'featureName' | 'projectId' | 'createdAt' | 'readedBy'>;
