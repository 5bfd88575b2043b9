import type Big from 'big.js';
import { sum } from '../../src/domain/money/decimal.ts';
import { getQuotationStatus } from '../../src/domain/quotations/status.ts';
import type { QuoData } from '../../src/domain/quotations/types.ts';
import { type Caller, reachProject } from '../access.ts';
import type { Database, Stored } from '../database.ts';
import { ableApprovers, actorFor } from '../people/actors.ts';
import type { Project } from '../projects/records.ts';
import { refuse } from '../service.ts';
import type { BillOfMaterials, Quotation, StoredWorkOrder } from './records.ts';

export type StoredQuotation = Quotation & Stored;

type Version = Pick<Quotation, 'boqUid' | 'broughtBackAt'> & Pick<Stored, 'createdAt'>;

const turnOf = ({ broughtBackAt, createdAt }: Version) => broughtBackAt ?? createdAt;

/** Returns the current version of each quotation, in the order in which the quotations were created. */
export function currentOnes<T extends Version>(versions: T[]): T[] {
  const current = new Map<string, T>();
  for (const version of versions) {
    const other = current.get(version.boqUid);
    const isOlder = other && turnOf(version) < turnOf(other);
    if (!isOlder) current.set(version.boqUid, version);
  }
  return [...current.values()];
}

/**
 * Returns a quotation with the people who can share it or decide on it now, in place of those who have left the firm.
 * Doesn't change quotations that are approved for execution.
 */
export function withDeciders(caller: Caller, quotation: StoredQuotation): StoredQuotation {
  const status = getQuotationStatus(quotation);
  if (status === 'Approved for Execution') return quotation;
  const initiatorId = actorFor(caller, quotation.initiatorId, 'quotation.view');
  if (status !== 'Approval pending') return { ...quotation, initiatorId };
  const right = 'quotation.approval';
  const approvers = quotation.approvers && ableApprovers(caller, quotation.approvers, right);
  const inTurn = approvers?.find(({ isApproved }) => !isApproved)?.userId;
  const assignToId = inTurn ?? (quotation.assignToId && actorFor(caller, quotation.assignToId, right));
  return { ...quotation, initiatorId, approvers, assignToId };
}

/** Returns all versions of a quotation, the current one last. */
export function versionsOf(caller: Caller, boqUid: string): StoredQuotation[] {
  const versions = caller.database.list<Quotation>('quotations', caller.firm).filter((one) => one.boqUid === boqUid);
  if (versions.length === 0) refuse(404, 'No such quotation');
  reachProject(caller, versions[0].projectId);
  return versions.sort((a, b) => turnOf(a).localeCompare(turnOf(b))).map((version) => withDeciders(caller, version));
}

export const billsOf = ({ database, firm }: Caller) => database.list<BillOfMaterials>('billsOfMaterials', firm);

/** Drafts and declined quotations are no offers. */
const isOffer = (quotation: Quotation) => !['Draft', 'Not approved'].includes(getQuotationStatus(quotation) ?? '');

export const offersAmong = <T extends StoredQuotation>(versions: T[]): T[] => currentOnes(versions).filter(isOffer);

/** Returns the total of the firm's offers, before tax. */
export const worthOfOffers = (versions: StoredQuotation[]): Big => sum(offersAmong(versions).map(({ netTotal }) => netTotal));

export const quotationAnswer = ({ firm: _firm, ...quotation }: StoredQuotation): QuoData => ({
  ...quotation,
  createdTime: quotation.createdAt,
  updatedTime: quotation.updatedAt,
});

/** Returns the project's number, which is part of its work orders' numbers, such as "WO 101-3". */
function projectNumber(database: Database, firm: string, projectId: string): number {
  return 101 + database.list<Project>('projects', firm).findIndex(({ _id }) => _id === projectId);
}

export function nextWorkOrderNo(database: Database, firm: string, projectId: string): string {
  const numbers = () =>
    database
      .list<StoredWorkOrder>('workOrders', firm)
      .flatMap((order) => (order.projectId === projectId ? Number(order.workOrderNo.split('-').at(-1)) : []));
  return `WO ${projectNumber(database, firm, projectId)}-${database.next(`WO ${projectId}`, () => Math.max(0, ...numbers()))}`;
}
