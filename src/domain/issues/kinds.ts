/**
 * The kinds of issues that a user can raise outside a task; `type` is their number in the services. The app shows
 * `withoutPoint` if a list has no point yet.
 */
export const issueKinds = {
  Issue: { type: 1, action: 'Raise Issue', withoutPoint: undefined },
  'Snag List': {
    type: 2,
    action: 'Raise Issue(Snag List)',
    withoutPoint: 'Atleast 1 Item/description Required In Snaglist.',
  },
  'QC/QA': {
    type: 3,
    action: 'Raise Issue(QA/QC)',
    withoutPoint: 'Atleast 1 Item/description Required In QC/QA.',
  },
} as const;

export type IssueKind = keyof typeof issueKinds;

/** The two kinds of lists, with the names that stored tasks and notifications use for them. */
export const listKinds = {
  snaglist: {
    title: 'SnagList',
    type: 'Snaglist',
    action: 'Update Issue(SNAG)',
  },
  qaqc: {
    title: 'QC/QA',
    type: 'QA/QC',
    action: 'Update Issue(QA/QC)',
  },
} as const;

export type ListKind = (typeof listKinds)[keyof typeof listKinds];
