/** What can be raised outside a task, as the services number it. A list needs a point. */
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

/** The two lists once they are stored. Each place spells them in its own way. */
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
