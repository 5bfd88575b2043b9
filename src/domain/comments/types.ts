export type AdminCommentRecord = { text: string; featureName: string; createdBy: string; createdAt: string };
