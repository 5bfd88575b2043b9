import type { FileEntry, IssueListItem, Note, TaskRecord } from '@/domain/tasks/types';

/** What is sent when somebody raises an issue outside a task. */
export type SiteIssueRequest = {
  projectId: string;
  userId: string;
  priority: number;
  taskName: string;
  endDate: string;
  assignedTo: string;
  assignedBy: string;
  /** Of an issue. */
  notes?: Note[];
  fileLink?: (FileEntry & { description: string })[];
  /** Of a list. */
  images?: IssueListItem[];
};

export type IssueItemsUpdateRequest = { images: IssueListItem[]; progress: string; status: number };

/** What a list's task becomes by such an update. */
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
