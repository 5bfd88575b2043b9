export const issuePriorities = ['Low', 'Medium', 'High'] as const;
export type IssuePriority = (typeof issuePriorities)[number];
