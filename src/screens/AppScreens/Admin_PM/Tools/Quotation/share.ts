import type { QuoData, QuotationMember } from '@/domain/quotations/types';

export const approvalKinds = [
  { kind: 1, name: 'Single Approval' },
  { kind: 2, name: 'Hierarchy Approval' },
] as const;
type ApprovalKind = (typeof approvalKinds)[number]['kind'];

/** The user's choices in the form that sends a quotation for approval. */
export type Share = {
  isForClient: boolean;
  kind: ApprovalKind;
  approvers: QuotationMember[];
  watchers: QuotationMember[];
  isLocked: boolean;
};

export const newShare: Share = { isForClient: false, kind: 1, approvers: [], watchers: [], isLocked: true };

const MOST = { 1: 1, 2: 2 } as const;

/** Adds an approver. If there are too many then, drops the one who was chosen first. */
export const AddMe = ({ kind, approvers }: Share, member: QuotationMember) => [...approvers, member].slice(-MOST[kind]);

export const RemoveMe = (members: QuotationMember[], id: string) => members.filter(({ _id }) => _id !== id);

export const FindMe = (members: QuotationMember[], id: string) => members.some(({ _id }) => _id === id);

const idsOf = (members: QuotationMember[]) => members.map(({ _id }) => _id);

/** Returns the quotation as the app sends it for approval. The request's address contains its id. */
export function sharedRecord({ _id, ...record }: QuoData, share: Share, clientId: string): Omit<QuoData, '_id'> {
  const { kind, approvers, isLocked } = share;
  const common = { ...record, watchers: idsOf(share.watchers), isLocked };
  if (share.isForClient) return { ...common, clientId };
  return {
    ...common,
    approverId: '',
    assignToId: approvers[0]?._id ?? '',
    approverType: kind === 2 ? 1 : 2,
    ...(kind === 2 && { approvers: idsOf(approvers).map((userId) => ({ userId, isApproved: false })) }),
  };
}
