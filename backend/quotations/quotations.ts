import type Big from 'big.js';
import { sum } from '../../src/domain/money/decimal.ts';
import { getQuotationStatus } from '../../src/domain/quotations/status.ts';
import { type Caller, reachProject } from '../access.ts';
import type { Database, Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import { refuse } from '../service.ts';
import type { BillOfMaterials, Quotation, StoredWorkOrder } from './records.ts';

export type StoredQuotation = Quotation & Stored;

/** The last version of each quotation, in the order in which they were begun. */
export const currentOnes = <T extends Pick<Quotation, 'boqUid'>>(versions: T[]): T[] => [
  ...new Map(versions.map((version) => [version.boqUid, version])).values(),
];

/** All versions of a quotation, the current one last. */
export function versionsOf(caller: Caller, boqUid: string): StoredQuotation[] {
  const versions = caller.database.list<Quotation>('quotations', caller.firm).filter((one) => one.boqUid === boqUid);
  if (versions.length === 0) refuse(404, 'No such quotation');
  reachProject(caller, versions[0].projectId);
  return versions;
}

export const billsOf = ({ database, firm }: Caller) => database.list<BillOfMaterials>('billsOfMaterials', firm);

/** Drafts and what was turned down are no offer. */
const isOffer = (quotation: Quotation) => !['Draft', 'Not approved'].includes(getQuotationStatus(quotation) ?? '');

export const offersAmong = <T extends Quotation>(versions: T[]): T[] => currentOnes(versions).filter(isOffer);

/** What a firm has offered, before tax. */
export const worthOfOffers = (versions: Quotation[]): Big => sum(offersAmong(versions).map(({ netTotal }) => netTotal));

export const quotationAnswer = ({ firm: _firm, ...quotation }: StoredQuotation) => ({
  ...quotation,
  createdTime: quotation.createdAt,
  updatedTime: quotation.updatedAt,
});

/** Papers of a project carry its number. */
function projectNumber(database: Database, firm: string, projectId: string): number {
  return 101 + database.list<Project>('projects', firm).findIndex(({ _id }) => _id === projectId);
}

export function nextWorkOrderNo(database: Database, firm: string, projectId: string): string {
  const before = database.list<StoredWorkOrder>('workOrders', firm).filter((order) => order.projectId === projectId);
  return `WO ${projectNumber(database, firm, projectId)}-${before.length + 1}`;
}
