export type TaskCounts = {
  allTasksCount: number;
  openTask: number;
  tasksAddedThisWeekCount: number;
  /** Overdue tasks. */
  delayedTaskCount: number;
  /** Signed percentages against the week before. */
  delayedTaskPercentChange: number;
  completedTaskPercentChange: number;
  inProgressCount: number;
  tasksStartedThisWeekCount: number;
  completedTaskCount: number;
};

/** Which of the ids is set tells the kind of task. */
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

/** Holds the list that was asked for. */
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
