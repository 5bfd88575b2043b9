export type TaskCounts = {
  allTasksCount: number;
  openTask: number;
  tasksAddedThisWeekCount: number;
  /** Overdue tasks. */
  delayedTaskCount: number;
  /** Both changes are signed percentages compared to the week before. */
  delayedTaskPercentChange: number;
  completedTaskPercentChange: number;
  inProgressCount: number;
  tasksStartedThisWeekCount: number;
  completedTaskCount: number;
};

/** A task on the dashboard. Its kind depends on which of the ids is set. */
export type DashboardTask = {
  taskName?: string;
  observationName?: string;
  timelineId?: string;
  MaterialRequestId?: string;
  observationId?: string;
  taskId?: string;
  taskType: string;
  endDate?: string;
  projectName: { name: string };
};

/** Only the requested list is set. */
export type DashboardTasks = { todayTasks?: DashboardTask[]; upcomingTasks?: DashboardTask[] };

export type LeadCounts = {
  totalCount: number;
  interestedLeadsCount: number;
  followUpLeadsCount: number;
  notInterestedLeadsCount: number;
  noResponseLeadsCount: number;
};

export type PendingApproval = { _id: string; taskName: string; featureName: string; createdAt: string };

export type PendingApprovals = { pendingApprovals: PendingApproval[] };

export type FileStatusCounts = {
  totalFiles: number;
  noProgressCount: number;
  approvedCount: number;
  inDiscussionCount: number;
  inExecutionCount: number;
};

/** Amounts in the company's currency; `boqValue` is the total of the bills of quantities. */
export type AccountsAndFinance = {
  boqValue: number;
  paymentReceived: number;
  expensesMade: number;
  balance: number;
};
