/** A stored file. `isAttachedWhileCreating` marks files that were attached when the task was created. */
export type FileEntry = { link: string; isAttachedWhileCreating?: boolean };

export type Note = { text: string };

/** A point of a snag or QA/QC list: what is wrong, and what was done about it. */
export type IssueListItem = {
  /** Given by the services; undefined for a new point. */
  _id?: string;
  link: string;
  description: string;
  isResolved: boolean;
  resolvedLink: string;
  resolvedDescription: string;
};

/** One item of a checklist. `category` is the kind of its answer: "2" numeric, "3" yes/no, "4" file, "5" short answer. */
export type ChecklistEntry = {
  _id?: string;
  itemName: string;
  assignedTo: string;
  priority: number;
  category: string | number;
  /** The answer, except for files: their links are in `file`. */
  type: string | number;
  form: string;
  file?: string[];
};

export type ProjectName = { _id: string; name: string };

/** A material in a material request. `isFromBOQ` is true if a quotation has it. */
export type RequestedItem = {
  _id: string;
  isFromBOQ: boolean;
  itemName: string;
  itemDes: string;
  /** Older records have `itemDes` under this name. */
  itemdesc?: string;
  unit: string;
  quantity: number | string;
  /** The parts of the material, if each is requested by itself. */
  part: { partName: string; unit: string; quantity: number | string }[];
};

/** A request for more hours than were planned for a task of a timesheet. */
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
  /**
   * In a list of tasks this is the project's id, in a single task the project's record, and in a single material request a
   * list with that record.
   */
  projectId: string | ProjectName | ProjectName[];
  projectName?: string;
  timelineId?: string;
  /** The id of the task that a subtask or an issue belongs to. */
  task_id?: string;
  /** The id of the subtask that an issue belongs to. */
  subTask_id?: string;
  /** The number of a timesheet's task, such as "TSP-1234". */
  taskId?: string;
  MaterialRequestId?: string | number;
  assignedTo?: string;
  assignedBy: string;
  assignedToName?: string;
  assignedByName?: string;
  /** The assignee's id under the name that daily reports use. */
  assignedToId?: string;
  subTaskAssignedTo?: string;
  subTaskAssignedBy?: string;
  /** A material request's assignee. */
  assignee?: { userId: string; name: string };
  /** Lists have the planned days here. A single record has the real ones once the work has begun or ended. */
  startDate?: string;
  endDate?: string;
  plannedDate?: string;
  plannedEndDate?: string;
  /** The days on which the work really began and ended. */
  actualDate?: string;
  actualEndDate?: string;
  /** The start and end of a subtask. */
  subTaskStartData?: string;
  subTaskEndDate?: string;
  /** The end of a material request. */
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
  /** Whether an observation is approved. */
  isApproved?: boolean;
  /** True from the first progress report on: after it the unit of work can't change. */
  isUpdatedFirstTime?: boolean;
  uomType?: string;
  uomTotalWork?: number | string;
  /** The amount of work done. A firm's own services may keep only the percentage. */
  totalWorkDone?: number | string;
  notes: Note[];
  subTaskNotes?: Note[];
  /** The note of a subtask or issue that was added to an existing task. */
  brief?: string;
  fileLink: FileEntry[];
  subTaskFileLink?: FileEntry[];
  checkList?: ChecklistEntry[];
  /** The photos of an observation, or the points of a snag or QA/QC list. */
  images?: (Pick<IssueListItem, 'link'> & Partial<IssueListItem>)[];
  /** Lists leave out the subtasks. */
  subTasks?: TaskRecord[];
  /** The issues on a task. Those on a subtask are in `subTaskDependencies`. */
  dependencies?: TaskRecord[];
  subTaskDependencies?: TaskRecord[];
  /** The feature with the quotation or file to approve. */
  featureName?: 'Quotation' | 'File Manager';
  /** The materials of a material request. */
  items?: RequestedItem[];
  // The fields of a timesheet's task. Hours are numbers or texts; a missing value or the text "undefined" means none.
  timeSheetId?: string;
  phaseId?: string;
  phaseName?: string;
  allocatedHours?: number | string;
  spentHours?: number | string;
  additionalHours?: HoursRequest[];
  /** The task that has to be done before this one. Lists leave it out. */
  predecessorTaskDetails?: TaskRecord;
  isDeleted?: boolean;
  createdAt: string;
  updatedAt: string;
};

/** 0 the tasks assigned to the user, 1 those that the user assigned, 2 all in the projects that the user follows. */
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

/** The route parameters with which every list opens a task. */
export type TaskSpecificTabParams = {
  id: string;
  data: TaskRecord;
  projectId?: TaskRecord['projectId'];
  projectName?: string;
  cameFrom?: string;
};

/** The props of each kind's screen, which shows `initialData` until it has loaded the task itself. */
export type TaskScreenProps = {
  id: string;
  initialData: TaskRecord;
  cameFrom?: string;
  /** Shows or hides a spinner over the screen. */
  setLoading: (loading: boolean) => void;
};

/** A colleague to whom a task can be assigned. */
export type TeamMemberOption = { memberId: string; memberName: string; email?: string };

/** A subtask of a task that the user creates or edits. */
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

/** A subtask that the user adds to an existing task. The form calculates `subTaskNumberOfDays`. */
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

/** An issue that the user raises on a task or a subtask. */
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

/** A task that the user creates or edits. The app sends the fields in this order. */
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

/** An existing task in its editor, which doesn't edit the subtasks. */
export type EditedTask = Omit<CreateTaskObj, 'subTasks' | 'predecessorTaskId'> & { assignedToName: string };

/** A file that the user attached in the older task form. */
export type UploadedAttachment = {
  fileLink: string;
  link: string;
  fileName: string;
  /** For example "2 MB". */
  fileSize: string;
  fileType: string;
  type: 1;
  uuId: string;
};

/**
 * What the older task form sends. Its subtasks and checklist items have an `id` from the form, and `numberOfDays` is a
 * text.
 */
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

/** An entry of a task's log. `logText` is a line, or a line, the kind of its content and the content, joined by "~". */
export type TaskLog = {
  _id: string;
  userName?: string;
  logText: string;
  logCreatedBy: string;
  createdAt: string;
  /** 1 if the app wrote the text; the other entries are notes by users. */
  type?: number;
  isNewAdded?: boolean;
  fileLink?: FileEntry[];
  /** The same files as in `fileLink`: some screens read them from here. */
  updateFileLink?: FileEntry[];
  /** The files of an entry about a request for information. */
  rfiAttachments?: FileEntry[];
  progress?: string | number;
  /** Only for an issue on a subtask: the entry's fields once more, nested as deep as the issue. */
  subTasks?: { subTaskDependencies: Pick<TaskLog, 'userName' | 'progress' | 'updateFileLink'>[] }[];
};

/** A comment on a task. Lists have the latest one last. */
export type TaskComment = {
  _id: string;
  sendedBy: string;
  sendedByName: string;
  text: string;
  fileLink: FileEntry[];
  createdAt: string;
};
export type NewTaskComment = Pick<TaskComment, 'sendedBy' | 'text'> & { fileLink?: FileEntry[]; flag?: 2 };
