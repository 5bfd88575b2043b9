import { type DateValue, formatDate } from '@/services/dates';
import { escapeHtml } from '@/services/html';
import type { StoragePack, SubscriptionRecord } from './types';

const FORM = 'DD MMM, YY';

/** Returns the date some months later. 31 January plus 3 months is 1 May, as April is too short. */
function inMonths(from: DateValue, months: number) {
  const date = new Date(from ?? Number.NaN);
  date.setMonth(date.getMonth() + months);
  return date;
}

function inDays(from: DateValue, days: number) {
  const date = new Date(from ?? Number.NaN);
  date.setDate(date.getDate() + days);
  return date;
}

/** Returns when a subscription or an add-on is billed next. `plan` is the subscription's period; its add-ons share it. */
export const nextBillingDate = (from: DateValue, plan: string | undefined) =>
  formatDate(inMonths(from, plan === 'Quarterly' ? 3 : plan === 'Yearly' ? 12 : 0), FORM);

/** Returns until when a cancelled subscription can be used. */
export const endOfAccess = ({ createdAt, plan }: Pick<SubscriptionRecord, 'createdAt' | 'plan'>) =>
  formatDate(inDays(createdAt, plan === 'Quarterly' ? 7 : plan === 'Yearly' ? 14 : 0), FORM);

export const storagePacks: StoragePack[] = [
  { storage: '100', amount: '4499', type: 'Yearly' },
  { storage: '250', amount: '7499', type: 'Yearly' },
  { storage: '500', amount: '9499', type: 'Yearly' },
];

const rupees = (amount: number) => `₹${amount.toLocaleString('en-IN', { maximumFractionDigits: 0 })}`;

export function priceOf({ amount }: Pick<StoragePack, 'amount'>) {
  const subTotal = Number(amount);
  const tax = Math.trunc((subTotal * 18) / 100);
  return { subTotal: rupees(subTotal), tax: rupees(tax), total: rupees(subTotal + tax) };
}

type Subscriber = Pick<SubscriptionRecord, 'clientName' | 'phoneNumber' | 'email'>;

const labelled = (label: string, value = '') => `<b>${label}</b> ${escapeHtml(String(value))}`;

/** Returns the mail in which a customer asks the billing team to call. */
export const queryHtml = ({ clientName, phoneNumber, email }: Subscriber, note: string) =>
  [
    'Hi,',
    'A customer has requested support regarding billing &amp; Payments. They would like to get in touch with the team directly.',
    labelled('Name:', clientName),
    labelled('Phone No:', phoneNumber),
    labelled('Email id:', email),
    ...(note === '' ? [] : [labelled('Note:', note)]),
    'Kind Regards',
    'Korvane Support Team',
  ]
    .map((paragraph) => `<p>${paragraph}</p>`)
    .join('\n');
