import { rounded } from '../../src/domain/money/decimal.ts';
import { calculateTotal2, categorySum, itemsOf, mapItems, markedAsOrdered, totalsOf } from '../../src/domain/quotations/totals.ts';
import type { QuotationCategory, QuotationItem } from '../../src/domain/quotations/types.ts';
import type { Credit } from '../accounts/records.ts';
import type { Comment } from '../comments/records.ts';
import type { Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import { quotationTask } from '../quotations/approvals.ts';
import { nextWorkOrderNo } from '../quotations/quotations.ts';
import type { BillOfMaterials, MasterItem, Quotation, QuotationLog, StoredWorkOrder } from '../quotations/records.ts';
import type { Task } from '../tasks/records.ts';
import { atMostNow, day } from './days.ts';
import { FIRM } from './people.ts';
import { type Random, seededRandom } from './random.ts';
import { type Kind, portalSite } from './sites.ts';
import type { Crew, Person, Planned, Tools } from './tools.ts';
import { extras, type Trade, trades, type Work } from './trades.ts';

type Order = StoredWorkOrder & Stored;
/** A work order with the bills of materials of its items. `trades` has the same order as its categories. */
export type Ordered = { workOrder: Order; bills: Map<string, BillOfMaterials>; trades: Trade[] };

type People = Crew & { client: Person; approvers: Person[] };
type Standing = Partial<Quotation>;

const asked = (people: Person[], flags: boolean[]): Standing => ({
  approvers: people.map(({ _id }, at) => ({ userId: _id, isApproved: flags[at] })),
  assignToId: people[flags.indexOf(false)]._id,
  approverType: 1,
  isApprovedByTM: 0,
});

/** The fields of a quotation in each state that it can be in. */
const standings = {
  draft: () => ({ isDraft: true }),
  published: () => ({ isApprovedByTM: 4 }),
  pending: ({ approvers }) => ({ assignToId: approvers[0]._id, approverType: 2, isApprovedByTM: 0 }),
  firstTurn: ({ approvers }) => asked(approvers, [false, false]),
  secondTurn: ({ approvers }) => asked(approvers, [true, false]),
  approved: ({ approvers }) => ({ assignToId: approvers[0]._id, approverId: approvers[0]._id, approverType: 2, isApprovedByTM: 1 }),
  declined: ({ approvers }) => ({ assignToId: approvers[0]._id, approverId: approvers[0]._id, approverType: 2, isApprovedByTM: 2 }),
  execution: ({ approvers }) => ({ assignToId: approvers[0]._id, approverId: approvers[0]._id, approverType: 2, isApprovedByTM: 3 }),
  withClient: ({ client }) => ({ clientId: client._id, isApproved: 0 }),
  partApproved: ({ client }) => ({ clientId: client._id, isApproved: 1 }),
  byClient: ({ client }) => ({ clientId: client._id, isApproved: 2 }),
} satisfies Record<string, (people: People) => Standing>;

type State = keyof typeof standings;

const isOrdered = (state: State) => state === 'execution' || state === 'byClient';

/** The states of the second quotations: the running projects take them in turn. */
const turns: State[] = ['byClient', 'partApproved', 'approved', 'pending', 'draft', 'declined', 'secondTurn', 'published', 'withClient', 'firstTurn'];

function makeItem(random: Random, link: Tools['link'], work: Work, size: number): QuotationItem {
  const { name, text, unit, price, image, related, more } = work;
  return {
    _id: random.id(),
    _uid: random.id(),
    itemUid: random.id(),
    itemName: name,
    itemdesc: `<p>${text}</p>`,
    unit,
    quantity: Math.max(1, Math.round(work.quantity * size)),
    price,
    subItems: [],
    isAdditionalInfo: more !== undefined,
    ...more,
    ...(image && { image: link(image) }),
    ...(related && {
      relatedTo: [
        {
          itemUid: random.id(),
          itemName: related[0],
          itemdesc: `<p>${related[1]}</p>`,
          unit: related[2],
          relatedToQuantity: Math.max(1, Math.round(related[3] * size)),
          rate: related[4],
        },
      ],
    }),
  };
}

function makeCategory(random: Random, link: Tools['link'], { name, groups }: Trade, size: number): QuotationCategory {
  const _id = random.id();
  return {
    _id,
    categoryName: name,
    catergoryData: Object.entries(groups).map(([group, works], at) => ({
      _uid: `${_id}${at}`,
      name: group,
      item: works.map((work) => makeItem(random, link, work, size)),
    })),
  };
}

/** Returns the categories as if the client had approved every second item. */
function halfApproved(categories: QuotationCategory[]) {
  const approved = new Set(itemsOf(categories).filter((_, at) => at % 2 === 0));
  return mapItems(categories, (item) => (approved.has(item) ? { ...item, isApproved: 1 } : item));
}

function billOf(random: Random, projectId: string, item: QuotationItem, materials: NonNullable<Work['materials']>): BillOfMaterials {
  return {
    projectId,
    itemId: String(item._id),
    itemUid: String(item.itemUid),
    quantity: item.quantity,
    costPrice: item.price,
    part: materials.map(([partName, unit, share, costPrice]) => {
      const quantity = Math.ceil(Number(item.quantity) * share);
      return { _id: random.id(), itemUid: random.id(), partName, unit, quantity, costPrice };
    }),
  };
}

/**
 * Returns the discount and charges of a quotation, which vary by `turn`. Completed projects have none, so that their
 * payments add up to the exact total.
 */
function extrasOf(turn: number, categories: QuotationCategory[]): Partial<Quotation> {
  const [first] = categories;
  const share = { type: 'by percentage', amount: 5, total: Number(categorySum(first).toFixed()) };
  const discounts = [{ category: [share], lumpsum: '' }, { category: [], lumpsum: 15000 }, { category: [], lumpsum: '' }];
  return {
    discount: discounts[turn % discounts.length],
    packagingCharges: { amount: turn % 2 ? 4500 : '' },
    transportationCharges: { amount: 12000 },
    loadingUnloadingCharges: { amount: turn % 3 ? 6000 : '' },
  };
}

const baseWorth: Record<Kind, number> = { home: 0, office: 0, cafe: 0, clinic: 0 };
for (const kind of Object.keys(trades) as Kind[]) {
  const works = trades[kind].flatMap(({ groups }) => Object.values(groups).flat());
  baseWorth[kind] = works.reduce((sum, { quantity, price, related }) => sum + quantity * price + (related ? related[3] * related[4] : 0), 0);
}

type Plan = { name: string; BOQName: string; trades: Trade[]; size: number; state: State; from: number; versions: number; isSettled: boolean };

/** Adds all versions of a quotation. Returns its work order if it is approved for execution. */
function addQuotation(tools: Tools, project: Project & Stored, people: People, turn: number, plan: Plan): Ordered | undefined {
  const { database, random, link } = tools;
  const at = (offset: number) => {
    const moment = atMostNow(day(offset, random.between(10, 17), random.between(0, 59)));
    return { _id: random.id(), createdAt: moment, updatedAt: moment };
  };
  const boqUid = random.id();
  const projectId = project._id;
  const categories = plan.trades.map((trade) => makeCategory(random, link, trade, plan.size));
  const common = {
    boqUid,
    projectId,
    quotationName: plan.name,
    BOQName: plan.BOQName,
    initiatorId: people.manager._id,
    isDraft: false,
    clientId: '',
    assignToId: '',
    approverId: '',
    approvers: [],
    watchers: [people.designer._id],
    isLocked: true,
    designFee: { designFeeRoom: 4500 },
    ...(plan.isSettled ? {} : extrasOf(turn, categories)),
  };
  const log = (standing: Standing, offset: number) =>
    database.add<QuotationLog>('quotationLogs', FIRM, {
      ...at(offset),
      boqUid,
      projectId,
      BOQName: plan.BOQName,
      isDraft: false,
      clientId: '',
      ...standing,
    });

  log({ isDraft: true }, plan.from);
  for (let version = 1; version < plan.versions; version++) {
    // The earlier versions were more expensive, and declined.
    const dearer = mapItems(categories, (item) => ({ ...item, price: Math.round(Number(item.price) * 1.06) }));
    const declined = standings.declined(people);
    const record = { ...common, ...declined, categories: dearer, versionName: `V${version}` };
    database.add<Quotation>('quotations', FIRM, { ...at(plan.from), ...record, ...totalsOf(record) });
    log(declined, plan.from + 1);
  }
  const standing = standings[plan.state](people);
  const record = {
    ...common,
    ...standing,
    categories: isOrdered(plan.state) ? markedAsOrdered(categories) : plan.state === 'partApproved' ? halfApproved(categories) : categories,
    versionName: `V${plan.versions}`,
  };
  const quotation = database.add<Quotation>('quotations', FIRM, { ...at(plan.from + 3), ...record, ...totalsOf(record) });
  if (plan.state !== 'draft') log(standing, plan.from + 4);
  if (plan.state === 'partApproved') addTalk(tools, quotation, people);
  if (quotation.isApprovedByTM === 0 && quotation.assignToId) {
    database.add<Task>('tasks', FIRM, { ...at(plan.from + 4), ...quotationTask(quotation, quotation.assignToId, people.manager._id) });
  }

  const bills = new Map<string, BillOfMaterials>();
  const works = plan.trades.flatMap(({ groups }) => Object.values(groups).flat());
  for (const [index, item] of itemsOf(categories).entries()) {
    const { materials } = works[index];
    if (!materials) continue;
    const bill = database.add('billsOfMaterials', FIRM, { ...at(plan.from), ...billOf(random, projectId, item, materials) });
    bills.set(bill.itemUid, bill);
  }
  if (!isOrdered(plan.state)) return undefined;
  const workOrder = database.add<StoredWorkOrder>('workOrders', FIRM, {
    ...at(plan.from + 5),
    projectId,
    quotationId: quotation._id,
    boqUid,
    categories: quotation.categories ?? [],
    isDraft: false,
    workOrderValue: calculateTotal2(quotation.categories),
    workOrderNo: nextWorkOrderNo(database, FIRM, projectId),
  });
  addCredits(tools, workOrder, Number(quotation.netTotal), plan.from, project.status === 2 ? stages.slice(0, 2) : stages);
  return { workOrder, bills, trades: plan.trades };
}

const MAIN = 'Interior works';
const whole: Record<Kind, string> = { home: 'Whole home', office: 'Whole office', cafe: 'Whole café', clinic: 'Whole clinic' };

/** Returns a project's number, which the numbers of its documents contain. */
export const codeOf = (turn: number) => String(101 + turn);

/** The client's payments in the course of the work: [purpose, share of the total, days after the quotation] */
const stages: [string, number, number][] = [
  ['Advance', 0.4, 6],
  ['Carcass on site', 0.4, 65],
  ['Handover', 0.2, 105],
];

function addCredits({ database, random }: Tools, { _id, projectId }: Order, total: number, from: number, due: typeof stages) {
  let open = total;
  for (const [description, share, after] of due) {
    if (from + after > 0) break;
    const credit = description === 'Handover' ? open : Math.round(total * share);
    open = Number(rounded(open - credit, 2));
    const moment = atMostNow(day(from + after, 12));
    database.add<Credit>('credits', FIRM, { _id: random.id(), createdAt: moment, updatedAt: moment, projectId, woId: _id, description, credit });
  }
}

/** Adds the client's comments on an item and on the whole quotation, with the answers. */
function addTalk({ database, random }: Tools, { boqUid, projectId, categories }: Quotation, { client, manager }: People) {
  const open = itemsOf(categories).find(({ isApproved }) => !isApproved);
  const say = (ago: number, by: Person, text: string, about: Partial<Comment>) => {
    const moment = atMostNow(day(-ago, 16, 20));
    database.add<Comment>('comments', FIRM, {
      _id: random.id(),
      createdAt: moment,
      updatedAt: moment,
      projectId,
      featureName: 'Quotation',
      createdBy: by._id,
      text,
      ...about,
    });
  };
  const ofItem = { itemUid: open?._uid };
  say(6, client, 'Does this come in oak, too?', ofItem);
  say(5, manager, 'It does, at the same price. We bring a sample on Thursday.', ofItem);
  say(4, client, 'We would like to have all of it before the monsoon.', { boqUid });
}

/**
 * Adds the quotation for all works, and in running projects a second one for additional works. Returns the first one's work
 * order.
 */
export function addQuotations(tools: Tools, planned: Planned, project: Project & Stored, crew: Crew, client: Person, turn: number) {
  const { team } = tools;
  const kind = planned.site[1];
  const people = { ...crew, client, approvers: turn % 2 ? [team.vikram, team.asha] : [team.asha, team.vikram] };
  const isRunning = planned.status === 1;
  const isNew = planned.start > -10;
  const isShown = project.name === portalSite;
  const main = addQuotation(tools, project, people, turn, {
    name: MAIN,
    BOQName: whole[kind],
    trades: trades[kind],
    size: (Number(project.budget) * 0.94) / baseWorth[kind],
    state: isNew ? (planned.start === 0 ? 'firstTurn' : 'withClient') : isShown ? 'byClient' : 'execution',
    from: planned.start + 1,
    versions: isRunning ? 2 : 1,
    isSettled: !isRunning,
  });
  if (isRunning) {
    const [name, trade] = extras[kind];
    const from = Math.max(planned.start + 1, -12);
    addQuotation(tools, project, people, turn, {
      name,
      BOQName: trade.name,
      trades: [trade],
      size: 1,
      state: isShown ? 'partApproved' : turns[turn % turns.length],
      from,
      versions: 1,
      isSettled: false,
    });
  }
  return main;
}

/** Items that people often request and that no quotation contains. */
const master: [name: string, description: string, parts: [string, string][]][] = [
  ['Wood glue', 'Waterproof, 20 kg', []],
  ['Insulation tape', 'Black, 18 mm', []],
  ['Switch boxes', 'Metal, 6 modules', []],
  ['Spacers', '2 mm, pack of 250', []],
  ['Site protection', 'For floors and lifts', [['Corrugated sheet, 1 × 50 m', 'nos'], ['Masking tape, 48 mm', 'nos']]],
  ['Cleaning', 'After the painters', [['Debris bags', 'nos'], ['Floor cleaner, 5 l', 'nos']]],
  ['Silicone sealant', 'Clear, 280 ml', []],
  ['Wall plugs and screws', '8 mm, box of 100', []],
];

export function addItemMaster({ database }: Pick<Tools, 'database'>) {
  const random = seededRandom('item master');
  for (const [itemName, itemdesc, parts] of master) {
    const part = parts.map(([partName, unit]) => ({ partName, unit }));
    database.add<MasterItem>('itemMaster', FIRM, { _id: random.id(), createdAt: day(-300), updatedAt: day(-300), itemName, itemdesc, part });
  }
}
