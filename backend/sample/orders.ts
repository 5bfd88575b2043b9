import { rounded, sum, times } from '../../src/domain/money/decimal.ts';
import { getGrandTotal, getNetTotal } from '../../src/domain/orders/rules.ts';
import { itemsOf } from '../../src/domain/quotations/totals.ts';
import type { QuotationCategory } from '../../src/domain/quotations/types.ts';
import type { Debit } from '../accounts/records.ts';
import type { Stored } from '../database.ts';
import { textOf } from '../mail/html.ts';
import { nextRequestId } from '../material/numbers.ts';
import type { Issue, MaterialOrder, Receipt } from '../material/records.ts';
import type { Feedback, OrderItem, OrderLog, PurchaseOrder } from '../orders/records.ts';
import type { Project } from '../projects/records.ts';
import type { Task } from '../tasks/records.ts';
import { atMostNow, day } from './days.ts';
import { FIRM } from './people.ts';
import { codeOf, type Ordered } from './quotations.ts';
import type { Random } from './random.ts';
import type { Crew, Person, Planned, Tools } from './tools.ts';
import type { Vendors } from './vendors.ts';

type State = 'draft' | 'pending' | 'buyersTurn' | 'firstTurn' | 'secondTurn' | 'approved' | 'declined' | 'cancelled' | 'issued' | 'arriving' | 'delivered';

/** Returns the state of an order that was written `age` days ago. */
function stateOf(age: number, turn: number): State | undefined {
  if (age < -14) return undefined;
  if (age < 0) return 'draft';
  if (age < 5) return (['secondTurn', 'firstTurn', 'pending', 'buyersTurn'] as const)[turn % 4];
  if (age < 9) return (['approved', 'declined', 'approved', 'cancelled'] as const)[turn % 4];
  if (age < 13) return 'issued';
  return age < 20 ? 'arriving' : 'delivered';
}

const isIssued = (state: State) => ['issued', 'arriving', 'delivered'].includes(state);

const stateFields = (state: State, writer: Person, approver: Person, second: Person): Partial<PurchaseOrder> => {
  const sent = { isDraft: false, isSendForApproval: true, assignedTo: approver._id };
  const two = (first: boolean) => ({
    approvers: [approver, second].map(({ _id }, at) => ({ userId: _id, sequence: at + 1, isApproved: at === 0 && first })),
  });
  if (state === 'draft') return { isDraft: true, poStatus: 0 };
  if (state === 'pending' || state === 'buyersTurn') return { ...sent, poStatus: 0 };
  if (state === 'firstTurn') return { ...sent, ...two(false), poStatus: 0 };
  if (state === 'secondTurn') return { ...sent, ...two(true), assignedTo: second._id, poStatus: 0 };
  const decided = { ...sent, isSendForApproval: false, approvedBy: approver._id };
  if (state === 'declined') return { ...decided, poStatus: 2 };
  if (state === 'cancelled') return { ...decided, poStatus: 2, isDecline: true, approvedBy: writer._id };
  return { ...decided, poStatus: state === 'approved' ? 1 : 3, isApproved: true };
};

/** Returns the order's items for a category: the materials to buy, and the works that the vendor does as a whole. */
function itemsToOrder(random: Random, category: QuotationCategory, { bills }: Ordered): OrderItem[] {
  const share = random.pick([1, 1, 0.8, 0.6]);
  const line = (name: string, text: string, unit: string, quoted: number, boqRate: number, rate: number) => {
    const quantity = Math.ceil(quoted * share);
    const margin = Math.round((boqRate - rate) * quantity);
    return { itemName: name, itemsName: `${name}: ${text}`, unit, ActualQuantity: quoted, boqRate, quantity, vendor_rate: rate, GST: 18, margin };
  };
  return itemsOf([category]).flatMap((item) => {
    const bill = bills.get(String(item.itemUid));
    const [name, unit, price] = [String(item.itemName), String(item.unit), Number(item.price)];
    if (bill) {
      return bill.part.map(({ _id, itemUid, partName, unit: partUnit, quantity, costPrice }) => ({
        itemId: _id,
        itemUid,
        ...line(partName, name, partUnit, quantity, costPrice, Math.round((costPrice * random.between(90, 99)) / 100)),
      }));
    }
    const text = textOf(String(item.itemdesc));
    const rate = Math.round((price * random.between(60, 68)) / 100);
    return [{ itemId: String(item._id), itemUid: String(item.itemUid), ...line(name, text, unit, Number(item.quantity), price, rate) }];
  });
}

const talk = ['Please deliver before 10, the lift is ours until then.', 'Two boxes were open, all pieces are there.', 'The driver calls half an hour ahead.'];

/** Adds purchase orders for a work order, one for each category, with their requests, deliveries and payments. */
export function addOrders(tools: Tools, planned: Planned, project: Project & Stored, crew: Crew, ordered: Ordered, vendors: Vendors, turn: number) {
  const { database, random, link, team } = tools;
  const { manager, engineer, buyer } = crew;
  const second = turn % 2 ? team.vikram : team.asha;
  const projectId = project._id;
  const { workOrder, trades } = ordered;
  const every = Math.floor((planned.days - 40) / trades.length);
  const at = (offset: number) => {
    const moment = atMostNow(day(offset, random.between(10, 17), random.between(0, 59)));
    return { _id: random.id(), createdAt: moment, updatedAt: moment };
  };

  function addOrder(category: QuotationCategory, vendorName: string, index: number) {
    const written = planned.start + 10 + index * every;
    // Projects on hold have no orders from the last 40 days.
    const state = planned.status === 2 && written > -40 ? undefined : stateOf(-written, turn + index);
    const vendor = vendors.get(vendorName);
    if (!state || !vendor) return;
    // The buyer approves what the manager orders. Otherwise the manager approves.
    const [writer, approver] = state === 'buyersTurn' ? [manager, buyer] : [buyer, manager];
    const item = itemsToOrder(random, category, ordered);
    const transportationCost = { insurance: 0, labour: 1500, packaging: turn % 2 ? 800 : 0, transportation: random.between(3, 9) * 500 };
    const additionalCost = Number(sum(Object.values(transportationCost)).toFixed());
    const grandTotal = Number(rounded(getGrandTotal(item, [], additionalCost), 2));
    const number = `${codeOf(turn)}-${String(index + 1).padStart(2, '0')}`;
    const moment = at(Math.min(written, 0));
    const order = database.add<PurchaseOrder>('purchaseOrders', FIRM, {
      ...moment,
      projectId,
      vendorId: { _id: vendor._id, name: vendor.name, companyName: vendor.companyName },
      po_number: `PR ${number}`,
      ...(isIssued(state) && { newPOId: `PO ${number}` }),
      companyId: writer._id,
      ...stateFields(state, writer, approver, second),
      item,
      additionalInfo: [],
      additionalCost,
      subTotal: Number(rounded(getNetTotal(item, []), 2)),
      grandTotal,
      po_amount: grandTotal,
      transportationCost,
      termsCondition: vendor.termsConditions,
      paymentTerms: {
        templateItems: vendor.paymentTerms?.templateItems?.map((term) => ({
          ...term,
          amount: Number(rounded(times(grandTotal, term.margin, '0.01'), 0)),
        })),
      },
      clientName: project.gstBillTo,
      deliveryDetails: `${project.location}, ${project.city}`,
      deliveryDate: day(written + 12, 11),
      paymentStatus: state === 'delivered' ? 2 : state === 'arriving' ? 1 : 0,
    });

    const { createdAt, updatedAt } = moment;
    const log = (logText: string, offset: number, who?: Person) =>
      database.add<OrderLog>('orderLogs', FIRM, {
        ...at(offset),
        // Log entries of the first day get the order's own time, so that none is older than the order.
        ...(offset === written && { createdAt, updatedAt }),
        projectId,
        poId: order._id,
        logText,
        assignedTo: who?._id,
      });
    log('was created by', written, writer);
    if (state !== 'draft') log('was sent for approval to', written, approver);
    if (state === 'approved' || isIssued(state)) log('was Approved', written + 2, approver);
    if (state === 'declined') log('was not Approved', written + 2, approver);
    if (state === 'cancelled') log('was cancelled by', written + 2, writer);
    if (isIssued(state)) log('was issued by', written + 3, writer);
    if (state === 'arriving') {
      const text = talk[(turn + index) % talk.length];
      database.add<Feedback>('orderFeedback', FIRM, { ...at(written + 4), projectId, poId: order._id, text, userId: engineer._id, vendorId: vendor._id });
      log(`Feedback was added by~${text}`, written + 4, engineer);
    }

    addRequest(order, category, written - 3, state);
    if (state === 'arriving' || state === 'delivered') deliver(order, written + 12, state === 'delivered' ? 1 : 0.5);
    pay(order, written, state);
  }

  /** Adds the engineer's material request that led to the order. */
  function addRequest(order: PurchaseOrder & Stored, category: QuotationCategory, offset: number, state: State) {
    const asked = at(Math.min(offset, -1));
    for (const { itemUid, itemName, unit = '', quantity } of order.item) {
      const request = { itemUid, orderedBy: engineer._id, materialName: itemName, unit, total: quantity };
      database.add<MaterialOrder>('materialOrders', FIRM, { ...asked, _id: random.id(), ...request });
    }
    if (planned.status !== 1) return;
    const isOpen = !isIssued(state);
    const ordersOf = new Map(order.item.map(({ itemUid, quantity }) => [itemUid, Number(quantity)]));
    database.add<Task>('tasks', FIRM, {
      ...asked,
      _id: random.id(),
      taskType: 'Material Request',
      newTaskType: 'Task',
      MaterialRequestId: nextRequestId(database, FIRM),
      projectId,
      name: `Material for ${category.categoryName.toLowerCase()}`,
      assignedTo: buyer._id,
      assignedBy: engineer._id,
      startDate: asked.createdAt,
      endDate: order.deliveryDate ?? asked.createdAt,
      status: isOpen ? 1 : 2,
      progress: isOpen ? '50%' : '100%',
      startedAt: order.createdAt,
      completedAt: isOpen ? undefined : order.createdAt,
      priority: 2,
      notes: [],
      fileLink: [],
      checkList: [],
      items: itemsOf([category]).map((one) => ({
        _id: random.id(),
        itemId: String(one._id),
        itemUid: one.itemUid,
        isFromBOQ: true,
        itemName: String(one.itemName),
        itemDes: textOf(String(one.itemdesc)),
        unit: String(one.unit),
        quantity: ordersOf.get(String(one.itemUid)) ?? one.quantity ?? '',
        part: (ordered.bills.get(String(one.itemUid))?.part ?? []).map(({ itemUid, partName, unit }) => ({
          itemUid,
          partName,
          unit,
          quantity: ordersOf.get(itemUid) ?? '',
        })),
      })),
    });
  }

  function deliver(order: PurchaseOrder & Stored, offset: number, share: number) {
    const arrived = at(offset);
    const challanNumber = `DC ${random.between(1000, 9999)}`;
    const location = random.pick(['Studio', 'Workshop']);
    for (const { itemUid, itemName: itemsName, quantity } of order.item) {
      const receivedQuantity = Math.ceil(Number(quantity) * share);
      const common = { projectId, itemUid, itemsName };
      database.add<Receipt>('receipts', FIRM, {
        ...arrived,
        _id: random.id(),
        ...common,
        receivedQuantity,
        poIds: [order._id],
        vendorId: order.vendorId._id,
        location,
        challanNumber,
        challanFile: link('Delivery challan.pdf'),
      });
      const used = planned.status === 3 ? 1 : random.pick([0, 0.3, 0.5, 0.8]);
      const issuedQuantity = Math.floor(receivedQuantity * used);
      if (issuedQuantity === 0) continue;
      database.add<Issue>('issues', FIRM, { ...at(offset + 2), ...common, issuedQuantity, assignedTo: engineer._id });
    }
  }

  function pay({ _id: poId, grandTotal, paymentTerms }: PurchaseOrder & Stored, written: number, state: State) {
    const payments = paymentTerms?.templateItems ?? [];
    const made = state === 'delivered' ? payments.length : state === 'arriving' ? 1 : 0;
    let open = Number(grandTotal);
    for (const [index, { particular, amount }] of payments.slice(0, made).entries()) {
      const debit = index === payments.length - 1 ? open : Number(amount);
      open = Number(rounded(open - debit, 2));
      const paid = at(written + 4 + index * 10);
      database.add<Debit>('debits', FIRM, { ...paid, projectId, poId, description: particular, debit, date: paid.createdAt });
    }
  }

  for (const [index, category] of workOrder.categories.entries()) addOrder(category, trades[index].vendor, index);
}
