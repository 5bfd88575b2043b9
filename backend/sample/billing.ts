import type { InvoiceRecord, SubscriptionRecord } from '../../src/domain/billing/types.ts';
import type { Database } from '../database.ts';
import { day } from './days.ts';
import type { Link } from './files.ts';
import { FIRM } from './people.ts';

type Invoice = Pick<InvoiceRecord, 'plan' | 'amount'> & { paidDaysAgo: number };

/** The firm's invoices for the app itself, by their number. drawings/documents.ts draws them. */
export const invoices: Record<string, Invoice> = {
  'KV-1187': { plan: 'Professional', amount: 54_999, paidDaysAgo: 485 },
  'KV-2291': { plan: 'Professional', amount: 59_999, paidDaysAgo: 120 },
  'KV-2316': { plan: 'Storage 100 GB', amount: 5308, paidDaysAgo: 75 },
};

export function addBilling(database: Database, link: Link) {
  const [, plan, storage] = Object.values(invoices);
  database.add<SubscriptionRecord>('subscriptions', FIRM, {
    planType: 'Professional',
    plan: 'Yearly',
    subscriptionStatus: 'active',
    createdAt: day(-plan.paidDaysAgo),
    subscriptionId: 'sub-alderfinch',
    users: 25,
    amount: plan.amount,
    clientName: 'Asha Menon',
    phoneNumber: '8041234567',
    email: 'asha@alderfinch.example',
    addOnDatas: [
      {
        planType: 'Storage',
        addOnStorage: 100,
        addOnAmount: storage.amount,
        addOnPlanType: 'Yearly',
        isActive: true,
        addOnSubscriptionId: 'sub-alderfinch-storage',
        createdAt: day(-storage.paidDaysAgo),
      },
    ],
  });
  for (const [invoiceNumber, { paidDaysAgo, ...invoice }] of Object.entries(invoices)) {
    database.add<Omit<InvoiceRecord, '_id'>>('invoices', FIRM, {
      ...invoice,
      invoiceNumber,
      createdAt: day(-paidDaysAgo),
      paymentMethod: 'Card',
      invoiceLink: link(`Invoice ${invoiceNumber}.pdf`),
    });
  }
}
