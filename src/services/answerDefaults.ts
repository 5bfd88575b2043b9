import type { Answer, Gets, Posts } from './operations';

/** Default values for the fields of `T`. The default of a list can contain one entry: the defaults of each row. */
type Defaults<T> = T extends readonly (infer Row)[] ? [] | [Defaults<Row>] : T extends object ? { [Field in keyof T]?: Defaults<T[Field]> } : T;
type Answers = { [Path in keyof Gets]?: Defaults<Answer<Gets[Path]>> } & { [Path in keyof Posts]?: Defaults<Answer<Posts[Path]>> };

/** Defaults for the fields that a service may leave out of its answer, by request path. */
const answers: Answers = {
  '/get-profiles-by-userids': { data: [{ fullName: '' }] },
  '/api/enterprise/get-company-settings': {
    data: [{ companyLocation: [{ locationName: '' }], holidays: [{ event: '', date: '', day: '' }], workTiming: [{ startTime: '', endTime: '' }] }],
  },
  '/api/file-manager/get-files': [{ fileDetails: [{ fileName: '', fileType: '', fileVersion: '', status: 0, feedBack: [] }] }],
  '/api/file/get-archive-folder-files': [{ fileName: '', fileLink: '' }],
  '/api/file/get-default-folders': [{ folderName: '-', projectId: { _id: '', name: '' } }],
  '/api/file/get-file-transmittor': [{ transmitTo: [], notify: [] }],
  '/api/file/get-folder-files': [{ fileName: '', fileLink: '' }],
  '/api/file/get-issueByStatus': [{ createdAt: '' }],
  '/api/file/get-reviews': [{ approvers: [], fileIdsDetails: [] }],
  '/api/main-quotation/get-all-boq-projectId': [{ BOQName: '', approvers: [] }],
  '/api/main-quotation/get-boq-by-boqUid': [{ BOQName: '', approvers: [], categories: [] }],
  '/api/mom2/get-mom': [{ title: '', points: '', shareWith: [], attachments: [], agenda: {}, items: [{ boqItem: '' }] }],
  '/api/mom2/get-mom-dashboard': [{ items: [] }],
  '/api/mom2/get-specific-mom': { title: '', points: '', shareWith: [], items: [{ boqItem: '' }] },
  '/api/my-companies': { data: [{ companyName: '' }] },
  '/api/newdashboard/admin-task-sidebar': { todayTasks: [{ projectName: { name: '' } }], upcomingTasks: [{ projectName: { name: '' } }] },
  '/api/newdashboard/get-admin-comments-app': [{ createdAt: '' }],
  '/api/notifications/get-notifications': [{ featureName: '' }],
  '/api/notifications/get-notifications-By-ProjectID': [{ featureName: '' }],
  '/api/projects/get-all-projects-app': [{ name: '' }],
  '/api/projects/getProjects': { projects: [{ clientId: '' }] },
  '/api/timelines2/get-all-type-tasks-by-id': { checkList: [], dependencies: [], subTasks: [], fileLink: [], images: [] },
  '/api/timelines2/get-client-task-app': [{ timelineDetails: { d: { timelineName: '' } } }],
  '/api/timelines2/get-observations': [{ images: [] }],
  '/api/timelines2/get-project-timeline-tasks': [
    { tasks: [{ dependencies: [], progress: '0%' }], timelineDetails: { timelineName: '', startDate: '', endDate: '' } },
  ],
  '/api/timelines2/get-projects-by-userId': [{ projectName: '', tasksArray: [] }],
  '/api/timelines2/get-rfi-logs': [{ logText: '', userName: '', rfiAttachments: [] }],
  '/api/timelines2/get-task-comments': [{ fileLink: [] }],
  '/api/timelines2/get-task-logs': [{ logText: '', userName: '', fileLink: [] }],
  '/api/timelines2/get-timeline': { timlineTasks: [{ dependencies: [], subTasks: [] }] },
  '/api/timelines2/get-timelines': [{ timelineName: '' }],
  '/api/vendor/get-all-vendors': [{ name: '' }],
  '/api/vendor/get-boq-po': [{ noOfItems: 0, poIssued: 0 }],
  '/api/vendorAssign/get-specific-po': { item: [{ itemsName: '', unit: '' }] },
  '/rooms/createRoom': { roomName: '', removedMembers: [] },
  '/rooms/getAllMessagesOfRoom': [{ text: '', fileLink: [], attachedMom: [], attachedQuotation: [] }],
  '/rooms/getRoomData': { roomName: '', memberDetails: [{ fullName: '' }], removedMembers: [] },
  '/rooms/get-room-by-projectId': [{ roomName: '', removedMembers: [] }],
  '/user/get-invoices': { data: [{ invoiceNumber: '' }] },
  '/rooms/unread-message-count-by-userId-app': [{ latestMessage: {} }],
};
const paths = Object.keys(answers) as (keyof Answers)[];

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/**
 * Removes the null fields of an answer, so that the app treats them as missing, and the null entries of its lists, which stand
 * for deleted records. Only `data` at the top of an answer stays null: that means that there is no such record.
 */
export function dropNulls(answer: unknown, isWhole = true) {
  if (!isRecord(answer)) return;
  for (const [field, value] of Object.entries(answer)) {
    if (value !== null) dropNulls(value, false);
    else if (!Array.isArray(answer) && !(isWhole && field === 'data')) delete answer[field];
  }
  if (Array.isArray(answer)) for (let at = answer.length - 1; at >= 0; at--) if (answer[at] === null) answer.splice(at, 1);
}

function filled(found: unknown, least: unknown, isNested = false): unknown {
  if (typeof least === 'string' && typeof found === 'number') return String(found);
  // Some services return a person's record where others return the id.
  if (typeof least === 'string' && isRecord(found) && '_id' in found) return found._id;
  if (!isRecord(least)) return found ?? least;
  if (Array.isArray(least)) {
    // Older records have a text where newer ones have a list.
    const rows = isNested && !Array.isArray(found) ? [] : (found ?? []);
    return Array.isArray(rows) && least.length > 0 ? rows.map((row) => filled(row, least[0], true)) : rows;
  }
  const record = found ?? {};
  if (!isRecord(record)) return record;
  for (const [field, its] of Object.entries(least)) {
    // The login page of a Wi-Fi can answer instead of the services. So an answer without an `_id` gets no defaults for
    // missing fields: it may not be a record at all.
    if (isNested || field in record || '_id' in record) record[field] = filled(record[field], its, true);
  }
  return record;
}

/** Returns an answer with defaults for the fields that it lacks. An answer that is no object stays as it is. */
export function withDefaults(address: string, answer: unknown): unknown {
  const path = isRecord(answer) && paths.find((one) => address.endsWith(one));
  return path ? filled(answer, answers[path]) : answer;
}
