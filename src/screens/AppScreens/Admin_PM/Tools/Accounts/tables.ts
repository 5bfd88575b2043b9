import Big from 'big.js';
import { getCredits, getDebits } from '@/domain/accounts/requests';
import type { AccountEntry, AccountsSummary, AccountsSummaryRow } from '@/domain/accounts/types';
import { type Amount, decimal, exactText, sum } from '@/domain/money/decimal';
import type { IconName } from '@/components/Icon';
import { convertDateToDayMonthYear } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import type { RequestResult } from '@/services/requests';

/** The three amounts beside a row's name. */
type Amounts = [Amount, Amount, Amount];
type Line = { key: string; cells: string[] };

export type AccountsTable = {
  name: string;
  list: keyof AccountsSummary;
  columns: [string, string, string, string];
  none: { title: string; icon: IconName };
  nameOf: (row: AccountsSummaryRow) => string | undefined;
  amountsOf: (row: AccountsSummaryRow) => Amounts;
  /** Returns the total of each column. `undefined` leaves its cell empty. */
  totalOf: (rows: AccountsSummaryRow[]) => Amounts;
  detail: {
    columns: string[];
    /** Returns the line below an opened row, made from the row's own data. `withCurrency` puts the currency before an amount. */
    line?: (row: AccountsSummaryRow, withCurrency: (amount: Amount) => string) => Line;
    /** Loads the payments that an opened row shows instead of `line`. */
    payments?: (row: AccountsSummaryRow) => Promise<RequestResult<AccountEntry[]>>;
  };
};

/** Cuts the decimals off instead of rounding. */
const whole = (amount: Amount) => decimal(amount).round(0, Big.roundDown);
const less = (amount: Amount, other: Amount) => decimal(amount).minus(decimal(other));
const wholeLess = (amount: Amount, other: Amount) => whole(amount).minus(whole(other));
const isSet = (amount: Amount) => amount !== undefined && amount !== null && amount !== '';

/** Returns what is left to pay of a purchase order. If the order has no amount, returns what was paid. */
const expenseBalance = ({ purchaseOrderAmount, Totalamount }: AccountsSummaryRow): Amount =>
  isSet(purchaseOrderAmount) ? exactText(wholeLess(purchaseOrderAmount, Totalamount)) : Totalamount;
const receiptBalance = ({ workOrderAmount, Totalamount }: AccountsSummaryRow) => less(workOrderAmount, Totalamount);

export const paymentOf = ({ debit, credit }: AccountEntry): Amount => debit ?? credit;

/** Returns the table cells of a payment. No space separates the currency from the amount. */
export const entryLine = (entry: AccountEntry, symbol: string): Line => ({
  key: entry._id,
  cells: [
    convertDateToDayMonthYear(entry.date ?? entry.createdAt),
    entry.description || '-',
    `${symbol}${paymentOf(entry) ?? ''}`,
  ],
});

export const tables: AccountsTable[] = [
  {
    name: 'Work Order Summary',
    list: 'mainDataAllWorkOrder',
    columns: ['Particular', 'Work order', 'Received', 'Balance'],
    none: { title: 'No work orders yet', icon: 'file-document-check-outline' },
    nameOf: ({ workOrderNo, workOrderId }) => workOrderNo || workOrderId,
    amountsOf: ({ workOrderValue, Totalamount }) => [
      workOrderValue || '0',
      currencyFormat(Totalamount),
      currencyFormat(exactText(less(workOrderValue, Totalamount))),
    ],
    totalOf(rows) {
      const value = sum(rows.map(({ workOrderValue }) => whole(workOrderValue)));
      const received = sum(rows.map(({ Totalamount }) => whole(Totalamount)));
      return [exactText(value), exactText(received), exactText(value.minus(received))];
    },
    detail: {
      columns: ['Particular', 'BOQ', 'Discount', 'After Discount'],
      line: ({ _id, createdAt, workOrder, received }, withCurrency) => ({
        key: _id,
        cells: [
          convertDateToDayMonthYear(createdAt),
          ...[workOrder || '0', received || '0', exactText(less(workOrder, received))].map(withCurrency),
        ],
      }),
    },
  },
  {
    name: 'Expenses',
    list: 'mainDataPurchaseOrder',
    columns: ['PO', 'Amount', 'Paid', 'Balance'],
    none: { title: 'No expenses yet', icon: 'cash-minus' },
    nameOf: ({ issuedFor }) => issuedFor?.purchaseOrderName,
    amountsOf: (row) => [row.purchaseOrderAmount || '0', row.Totalamount, expenseBalance(row)],
    totalOf: (rows) => [undefined, undefined, exactText(sum(rows.map((row) => whole(expenseBalance(row)))))],
    detail: {
      columns: ['Date', 'Description', 'Paid'],
      payments: ({ projectId, issuedFor }) => getDebits(projectId, issuedFor?.purchaseOrderId),
    },
  },
  {
    name: 'Receipts',
    list: 'mainDataWorkOrder',
    columns: ['WO', 'Amount', 'Received', 'Balance'],
    none: { title: 'No receipts yet', icon: 'cash-plus' },
    nameOf: ({ issuedFor }) => issuedFor?.workOrderName,
    amountsOf: (row) => [row.workOrderAmount || '0', row.Totalamount, exactText(receiptBalance(row))],
    totalOf: (rows) => [undefined, undefined, exactText(sum(rows.map(receiptBalance)))],
    detail: {
      columns: ['Date', 'Description', 'Received'],
      payments: ({ projectId, issuedFor }) => getCredits(projectId, issuedFor?.workOrderId),
    },
  },
];
