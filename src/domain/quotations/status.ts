import { responsibleUserOf } from '../approvals.ts';
import { itemsOf } from './totals.ts';
import type { QuoData } from './types.ts';

type QuotationStatus =
  | 'Draft'
  | 'Sent to client'
  | 'Part Approved'
  | 'Approved for Execution'
  | 'Approval pending'
  | 'Approved internally'
  | 'Not approved'
  | 'Published';

type Standing = Pick<
  QuoData,
  'isDraft' | 'clientId' | 'isApproved' | 'isApprovedByTM' | 'approvers' | 'approverId' | 'assignToId' | 'initiatorId'
>;

const byClient = new Map<unknown, QuotationStatus>([
  [0, 'Sent to client'],
  [1, 'Part Approved'],
  [2, 'Approved for Execution'],
]);
const byTeam = new Map<unknown, QuotationStatus>([
  [0, 'Approval pending'],
  [1, 'Approved internally'],
  [2, 'Not approved'],
  [3, 'Approved for Execution'],
]);

export const isPublished = ({ isDraft }: Pick<QuoData, 'isDraft'>) => isDraft === false || isDraft === 'false';

/** Returns undefined when a quotation has a client, but no known `isApproved`. */
export function getQuotationStatus(record: Partial<Standing>): QuotationStatus | undefined {
  if (record.isDraft === true || record.isDraft === 'true') return 'Draft';
  if (record.clientId) return byClient.get(record.isApproved);
  return byTeam.get(record.isApprovedByTM) ?? 'Published';
}

/** Whether a quotation is approved for execution. A firm's own services may still list it as sent to the client then. */
export const isCarriedOut = (record: Partial<Standing>) =>
  record.isApprovedByTM === 3 || getQuotationStatus(record) === 'Approved for Execution';

/** Whether the client can approve the quotation's items. */
export const isWithClient = (record: Partial<Standing>) =>
  !isCarriedOut(record) && ['Sent to client', 'Part Approved'].includes(getQuotationStatus(record) ?? '');

/** Whether the client reads what colleagues write about a quotation. They still do once it is carried out. */
export const isReadByClient = (record: Partial<Standing>) => Boolean(record.clientId) && getQuotationStatus(record) !== 'Draft';

/**
 * Whether the marks on the items tell what the client has approved, also while a colleague decides. Once a quotation is carried
 * out, all its items can be marked.
 */
export const showsApprovals = (record: Partial<Standing>) =>
  !isCarriedOut(record) && (getQuotationStatus(record) ?? 'Draft') !== 'Draft';

/** Returns the items that the client has approved, as far as their marks tell. */
export const approvedItems = (quotation: QuoData) =>
  showsApprovals(quotation) ? itemsOf(quotation.categories).filter(({ isApproved }) => isApproved) : [];

/** Returns a user's full name, or "-" if there is no such user. */
type NameOf = (userId: string | undefined) => Promise<string>;

/** Returns a quotation's status line: the status and the user responsible. */
export async function getQuotationStatusMessage(record: Standing, myId: string | undefined, nameOf: NameOf): Promise<string> {
  const { approvers = [], initiatorId } = record;
  const person = async (id: string | undefined) => (id !== undefined && id === myId ? 'You' : nameOf(id));
  const holder = () => person(responsibleUserOf(approvers, [record.approverId, record.assignToId, initiatorId]));
  const [first, second] = approvers;
  /** Once the first approver has approved, the status line names the second approver, then the first. */
  const afterFirst = async (words: string) => {
    if (first?.isApproved !== true) return `${words} ${await holder()}`;
    const [holding, approver] = await Promise.all([person(second?.userId), nameOf(first.userId)]);
    return `${words} ${holding} \n (Approved by ${approver})`;
  };
  /** The author can approve a quotation inside the firm while it stays with the client. */
  const approvedMeanwhile = async () =>
    record.approverId && record.isApprovedByTM === 1 ? `Approved Internally by ${await holder()} \n (Sent to Client)` : undefined;

  switch (getQuotationStatus(record)) {
    case 'Draft':
      return 'Draft';
    case 'Published':
      return `Published by ${await person(initiatorId)}`;
    case 'Sent to client':
      return (await approvedMeanwhile()) ?? 'Sent to Client';
    case 'Approved for Execution':
      // A colleague can approve a quotation that is with the client.
      return `Approved for Execution by ${record.clientId && record.isApprovedByTM !== 3 ? 'Client' : await holder()}`;
    case 'Approval pending':
      return afterFirst('Approval Pending with');
    case 'Approved internally':
      return `Approved Internally by ${second?.isApproved === true ? await person(second.userId) : await holder()}`;
    case 'Not approved':
      return afterFirst('Not Approved by');
    default:
      return (await approvedMeanwhile()) ?? `Approval Pending with ${await holder()}`;
  }
}
