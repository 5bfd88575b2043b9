/** A stored file; those attached while a task was created also say so. */
export type FileEntry = { link: string; isAttachedWhileCreating?: boolean };

export type Note = { text: string };

/** A point of a snag or QA/QC list: what is wrong, and what was done about it. */
export type IssueListItem = {
  /** Given by the service. */
  _id?: string;
  link: string;
  description: string;
  isResolved: boolean;
  resolvedLink: string;
  resolvedDescription: string;
};

/** One item of a checklist. `category` asks for an answer: "2" numeric, "3" yes/no, "4" file, "5" short answer. */
export type ChecklistEntry = {
  _id?: string;
  itemName: string;
  assignedTo: string;
  priority: number;
  category: string | number;
  /** The answer; a file item's stands in `file`. */
  type: string | number;
  form: string;
  /** Links. */
  file?: string[];
};

export type ProjectName = { _id: string; name: string };

/** A material that somebody asked for; `isFromBOQ` when a quotation has it. */
export type RequestedItem = {
  _id: string;
  isFromBOQ: boolean;
  itemName: string;
  itemDes: string;
  /** The same in older records. */
  itemdesc?: string;
  unit: string;
  quantity: number | string;
  /** What it is made of, when each is asked for by itself. */
  part: { partName: string; unit: string; quantity: number | string }[];
};

/** Somebody needs more hours for a timesheet's task than were planned. */
export type HoursRequest = { hours: number | string; note: string; createdAt?: string };

/**
 * A work item of any kind. `taskType` names the kind, and the kind decides which of the names and dates are set.
 * Dates are ISO texts, people are user ids.
 */
export type TaskRecord = {
  _id: string;
  taskType: string;
  newTaskType?: 'Task' | 'Issue';
  taskName?: string;
  subTaskName?: string;
  /** The name of an issue. */
  dependencyName?: string;
  observationName?: string;
  /** One item is answered with its project's record, a material request with a list of it; lists with its id. */
  projectId: string | ProjectName | ProjectName[];
  projectName?: string;
  timelineId?: string;
  /** The task that a subtask or an issue belongs to. */
  task_id?: string;
  /** The subtask that an issue belongs to. */
  subTask_id?: string;
  /** A timesheet's number. */
  taskId?: string;
  MaterialRequestId?: string | number;
  assignedTo?: string;
  assignedBy: string;
  assignedToName?: string;
  assignedByName?: string;
  /** The assignee as daily reports list it. */
  assignedToId?: string;
  subTaskAssignedTo?: string;
  subTaskAssignedBy?: string;
  /** A material request's assignee. */
  assignee?: { userId: string; name: string };
  /** In lists the planned days. Of one item the real ones, once work has begun or ended. */
  startDate?: string;
  endDate?: string;
  plannedDate?: string;
  plannedEndDate?: string;
  /** Lists have the real days here. */
  actualDate?: string;
  actualEndDate?: string;
  /** A subtask's dates. */
  subTaskStartData?: string;
  subTaskEndDate?: string;
  /** A material request's end. */
  dueDate?: string;
  /** 0 not started, 1 in progress, 2 completed, 3 rejected. */
  status: number;
  /** A whole percentage, with or without "%". */
  progress: string | number;
  /** 0 none, 1 low, 2 medium, 3 high. */
  priority: number;
  holdTask?: boolean;
  holdReason?: 'Internal Hold' | 'Client Hold' | '';
  holdReasonNote?: string;
  /** Of an observation. */
  isApproved?: boolean;
  /** Once the unit of work is chosen, it stays. */
  isUpdatedFirstTime?: boolean;
  uomType?: string;
  uomTotalWork?: number | string;
  notes: Note[];
  subTaskNotes?: Note[];
  /** The note of what was added to a task's tree. */
  brief?: string;
  fileLink: FileEntry[];
  subTaskFileLink?: FileEntry[];
  checkList?: ChecklistEntry[];
  /** Photos of an observation, or the points of a list. */
  images?: (Pick<IssueListItem, 'link'> & Partial<IssueListItem>)[];
  /** Only in the record of one item. */
  subTasks?: TaskRecord[];
  /** Issues on a task, and on a subtask. */
  dependencies?: TaskRecord[];
  subTaskDependencies?: TaskRecord[];
  /** Where that lies which an approval is asked for. */
  featureName?: 'Quotation' | 'File Manager';
  /** Of a material request. */
  items?: RequestedItem[];
  // Of a timesheet's task. Hours are numbers or their texts; "undefined" and nothing stand for none.
  timeSheetId?: string;
  phaseId?: string;
  phaseName?: string;
  allocatedHours?: number | string;
  spentHours?: number | string;
  additionalHours?: HoursRequest[];
  /** What has to be done before; only in the record of one item. */
  predecessorTaskDetails?: TaskRecord;
  isDeleted?: boolean;
  createdAt: string;
  updatedAt: string;
};

/** 0 the user's own tasks, 1 those that the user assigned, 2 all of the projects that the user follows. */
export type TaskListFlag = 0 | 1 | 2;

/** A project with its tasks of every kind. */
export type ProjectTaskGroup = {
  _id: string;
  name: string;
  projectId: string;
  projectName: string;
  tasksArray: TaskRecord[];
};

/** A project's tasks, a list for each kind. */
export type ProjectTasksByKind = Partial<
  Record<
    | 'todoTasks'
    | 'dependencyTasks'
    | 'subTaskDependencyTasks'
    | 'materialRequestsTasks'
    | 'subTasks'
    | 'approvalTasks'
    | 'timesheetTasks'
    | 'timelineTasks'
    | 'observationTasks'
    | 'snagListTasks'
    | 'qaqcTasks',
    TaskRecord[]
  >
>;

/** How every list opens a task. */
export type TaskSpecificTabParams = {
  id: string;
  data: TaskRecord;
  projectId?: TaskRecord['projectId'];
  projectName?: string;
  cameFrom?: string;
};

/** What each kind's screen is given. It shows `initialData` until it has loaded the task itself. */
export type TaskScreenProps = {
  id: string;
  initialData: TaskRecord;
  cameFrom?: string;
  /** Covers the screen with a spinner. */
  setLoading: (loading: boolean) => void;
};

/** Somebody whom a task can be given to. */
export type TeamMemberOption = { memberId: string; memberName: string; email?: string };

/** A subtask of a task that is being created or edited. */
export type SubtaskEntry = {
  _id?: string;
  subTaskName: string;
  subTaskAssignedTo: string;
  subTaskAssignedBy: string;
  subTaskNotes: Note[];
  subTaskFileLink: FileEntry[];
  subTaskfileName: string[];
  subTaskStartData: Date | string;
  subTaskEndDate: Date | string;
  subTaskNumberOfDays: number;
  checkList: ChecklistEntry[];
  priority: number;
  subTaskPredecessorTaskId: string;
  notes: Note[];
  assignedToName?: string;
};

/** A subtask that is added to a task which exists; the number of its days is worked out. */
export type NewSubTask = Pick<
  SubtaskEntry,
  | 'subTaskName'
  | 'subTaskAssignedBy'
  | 'subTaskAssignedTo'
  | 'subTaskFileLink'
  | 'subTaskStartData'
  | 'subTaskEndDate'
  | 'subTaskNumberOfDays'
> & { brief: string };

/** An issue that is raised on a task or a subtask. */
export type IssueRequest = {
  dependencyName: string;
  assignedBy: string;
  assignedTo: string;
  brief?: string;
  notes?: Note[];
  fileLink: FileEntry[];
  startDate: Date | string;
  endDate: Date | string;
  priority?: number;
};

/** A task while somebody creates or edits it; it is posted in this order. */
export type CreateTaskObj = {
  taskName: string;
  assignedBy: string;
  assignedTo: string;
  notes: Note[];
  fileLink: FileEntry[];
  startDate: Date | string;
  endDate: Date | string;
  numberOfDays: number;
  subTasks: SubtaskEntry[];
  checkList: ChecklistEntry[];
  priority: number;
  predecessorTaskId: string;
  projectId: string;
};

/** The same for a task that exists; its subtasks are not edited with it. */
export type EditedTask = Omit<CreateTaskObj, 'subTasks' | 'predecessorTaskId'> & { assignedToName: string };

/** A file as the older form attaches it. */
export type UploadedAttachment = {
  fileLink: string;
  link: string;
  fileName: string;
  /** "2 MB" */
  fileSize: string;
  fileType: string;
  type: 1;
  uuId: string;
};

/** What the older form sends of a task: its entries have ids of its own, and days are counted in a text. */
export type OldChecklistEntry = ChecklistEntry & { id: string };
export type OldSubtask = Omit<SubtaskEntry, 'subTaskFileLink' | 'subTaskStartData' | 'subTaskEndDate' | 'checkList'> & {
  subTaskFileLink: UploadedAttachment[];
  subTaskStartData: Date;
  subTaskEndDate: Date;
  checkList: OldChecklistEntry[];
  id: string;
};
export type OldTask = Omit<
  CreateTaskObj,
  'fileLink' | 'startDate' | 'endDate' | 'numberOfDays' | 'subTasks' | 'checkList'
> & {
  fileLink: UploadedAttachment[];
  startDate: Date;
  endDate: Date;
  numberOfDays: string;
  subTasks: OldSubtask[];
  checkList: OldChecklistEntry[];
};

/** An entry of a task's log. `logText`: a line, or a line, its kind and its content joined by "~". */
export type TaskLog = {
  _id: string;
  userName?: string;
  logText: string;
  logCreatedBy: string;
  createdAt: string;
  /** 1 for a change that the app described; other entries are notes. */
  type?: number;
  isNewAdded?: boolean;
  fileLink?: FileEntry[];
  /** The same files, where some screens look for them. */
  updateFileLink?: FileEntry[];
  /** The files of an RFI's entry. */
  rfiAttachments?: FileEntry[];
  progress?: string | number;
  /** Of an issue on a subtask: the entry once more, as deep as the issue lies. */
  subTasks?: { subTaskDependencies: Pick<TaskLog, 'userName' | 'progress' | 'updateFileLink'>[] }[];
};

/** What somebody said about a task; the latest comes last. */
export type TaskComment = {
  _id: string;
  sendedBy: string;
  sendedByName: string;
  text: string;
  fileLink: FileEntry[];
  createdAt: string;
};
export type NewTaskComment = Pick<TaskComment, 'sendedBy' | 'text'> & { fileLink?: FileEntry[]; flag?: 2 };
