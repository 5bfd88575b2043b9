import type { FileEntry, IssueListItem, Note, TaskRecord } from '@/domain/tasks/types';

/** The request that raises an issue outside a task. */
export type SiteIssueRequest = {
  projectId: string;
  userId: string;
  priority: number;
  taskName: string;
  endDate: string;
  assignedTo: string;
  assignedBy: string;
  /** Only for a single issue, like `fileLink`. */
  notes?: Note[];
  fileLink?: (FileEntry & { description: string })[];
  /** Only for a list: its points. */
  images?: IssueListItem[];
};

export type IssueItemsUpdateRequest = { images: IssueListItem[]; progress: string; status: number };

/** The fields of a list that its `IssueItemsUpdateRequest` changes, as the services return them. */
export type ListStanding = Pick<TaskRecord, 'images' | 'progress' | 'status'>;

export type IssueListReportData = {
  companyLogo?: string;
  projectName?: string;
  taskName?: string;
  assignedTo?: string;
  dueDate?: Date | string;
  issuedBy?: string;
  list: IssueListItem[];
};
