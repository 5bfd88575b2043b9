import { z } from 'zod';
import type { InvoiceRecord, SubscriptionRecord } from '../../src/domain/billing/types.ts';
import type { Caller } from '../access.ts';
import { id } from '../schemas.ts';
import { refuse, route } from '../service.ts';

const subscriptionOf = ({ database, firm }: Caller) => database.list<SubscriptionRecord>('subscriptions', firm).at(-1);

/** Routes for the firm's subscription to the app, and its invoices. */
export const billingRoutes = [
  route('GET', '/user/get-invoices', {
    right: 'companyDetails.view',
    run: ({ database, firm }): { data: InvoiceRecord[] } => ({
      data: database.list<InvoiceRecord>('invoices', firm).toReversed(),
    }),
  }),

  route('GET', '/user/get-current-subscription', {
    right: 'companyDetails.view',
    run: (call): { data: SubscriptionRecord | null } => ({ data: subscriptionOf(call) ?? null }),
  }),

  /** Cancels the whole subscription, or one of its add-ons. */
  route('POST', '/user/cancel-dynamic-subscription', {
    right: 'companyDetails.edit',
    query: z.object({ subscriptionId: id }),
    run(call) {
      const wanted = call.query.subscriptionId;
      const current = subscriptionOf(call) ?? refuse(404, 'There is no subscription');
      const { addOnDatas = [] } = current;
      const change = (changes: Partial<SubscriptionRecord>) =>
        void call.database.change<SubscriptionRecord>('subscriptions', current._id, changes);
      if (current.subscriptionId === wanted) return change({ subscriptionStatus: 'cancelled' });
      if (!addOnDatas.some(({ addOnSubscriptionId }) => addOnSubscriptionId === wanted)) refuse(404, 'No such subscription');
      change({
        addOnDatas: addOnDatas.map((one) => (one.addOnSubscriptionId === wanted ? { ...one, isActive: false } : one)),
      });
    },
  }),
];
