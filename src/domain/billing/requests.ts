import { get, post } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';

export const getInvoices = () => get('/user/get-invoices', userIdParam());

/** Nothing where the firm has none. */
export const getCurrentSubscription = () => get('/user/get-current-subscription', userIdParam());

/** The whole subscription, or one of its add-ons. */
export const cancelSubscription = (subscriptionId: string) =>
  post('/user/cancel-dynamic-subscription', undefined, { subscriptionId });

export const sendBillingQuery = (query: { subject: string; email: string[]; html: string }) =>
  post('/api/e-service/send-email', query);
