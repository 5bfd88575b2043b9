/** @services */
import type { AccountsAndFinance } from '@/domain/dashboard/types';
import { type Amount, sum } from '@/domain/money/decimal';
import { ask, signIn } from '../testing';

type Row = { Totalamount: number; issuedFor: { workOrderId: string; purchaseOrderId: string } };
type Summary = Record<'mainDataAllWorkOrder' | 'mainDataPurchaseOrder' | 'mainDataWorkOrder', Row[]>;
type Quotation = { projectId: string; boqAmount: number };

const total = (amounts: Amount[]) => sum(amounts).toNumber();

test('dashboard, accounts and orders add up the same records', async () => {
  const { token } = await signIn('asha@alderfinch.example');
  const get = async <T>(path: string): Promise<T> => (await ask(path, { token })).body;
  const dashboard = await get<AccountsAndFinance>('/api/newdashboard/admin-accounts-and-finance');
  const projects = await get<Quotation[]>('/api/vendor/get-boq-po');
  expect(total(projects.map(({ boqAmount }) => boqAmount))).toBe(dashboard.boqValue);

  const summaries = await Promise.all(
    projects.map(async ({ projectId }) => ({
      projectId,
      ...(await get<Summary>(`/api/accounts/get-summary?projectId=${projectId}`)),
    })),
  );
  const paid = (list: keyof Summary) => total(summaries.flatMap((one) => one[list]).map(({ Totalamount }) => Totalamount));
  expect(paid('mainDataAllWorkOrder')).toBe(dashboard.paymentReceived);
  expect(paid('mainDataWorkOrder')).toBe(dashboard.paymentReceived);
  expect(paid('mainDataPurchaseOrder')).toBe(dashboard.expensesMade);

  const [{ projectId, mainDataPurchaseOrder, mainDataWorkOrder }] = summaries.filter((one) => one.mainDataPurchaseOrder.length > 0);
  const [order] = mainDataPurchaseOrder;
  const debits = await get<{ debit: number }[]>(
    `/api/accounts/get-debit?projectId=${projectId}&poId=${order.issuedFor.purchaseOrderId}`,
  );
  expect(total(debits.map(({ debit }) => debit))).toBe(order.Totalamount);
  const [workOrder] = mainDataWorkOrder;
  const credits = await get<{ credit: number }[]>(
    `/api/accounts/get-credit?projectId=${projectId}&woId=${workOrder.issuedFor.workOrderId}`,
  );
  expect(total(credits.map(({ credit }) => credit))).toBe(workOrder.Totalamount);
});
