import { get, post } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';

export const getInvoices = () => get('/user/get-invoices', userIdParam());

/** Loads the firm's subscription: null if it has none. */
export const getCurrentSubscription = () => get('/user/get-current-subscription', userIdParam());

/** Cancels the subscription, or the one add-on that has this id. */
export const cancelSubscription = (subscriptionId: string) =>
  post('/user/cancel-dynamic-subscription', undefined, { subscriptionId });

export const sendBillingQuery = (query: { subject: string; email: string[]; html: string }, saveId: string) =>
  post('/api/e-service/send-email', query, {}, saveId);
