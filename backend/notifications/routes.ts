import { z } from 'zod';
import type {
  BellNotificationPayload,
  EmailNotificationPayload,
  NotificationRecord,
  NotificationTemplate,
  PushNotificationPayload,
} from '../../src/services/notifications/types.ts';
import { containsText, isSameText } from '../../src/services/textFilter.ts';
import { type Caller, reachProject } from '../access.ts';
import { companyOf } from '../company/routes.ts';
import type { Stored } from '../database.ts';
import { mayReadAbout } from '../people/rights.ts';
import { endSession, setPushToken } from '../people/sessions.ts';
import { activeUsers, fullNameOf } from '../people/users.ts';
import type { Project } from '../projects/records.ts';
import { email, html, id, ignored, isEmail, link, list, shortText, text } from '../schemas.ts';
import { type Call, checkSelf, parseInput, route, sharedRoute } from '../service.ts';
import { templatesOf } from './templates.ts';
import { forOtherReaders } from './wording.ts';

/** A record of "notifications", which the app lists behind its bell. */
type Notification = Omit<NotificationRecord, '_id' | 'createdAt'> & { featureLink: string; readedBy: string[] };

type Sent = EmailNotificationPayload | BellNotificationPayload | PushNotificationPayload;

const ownQuery = z.object({ userId: id });

/** Like `notificationsFor`, in any order. Every open app counts its notifications every few seconds, so this uses the indexes. */
const receivedBy = ({ database, user }: Caller): (Notification & Stored)[] => {
  const received = database.where<Notification>('notifications', 'receiverId', user._id);
  const shared = database.where<Notification>('notifications', 'extraUserIds', user._id).filter(({ receiverId }) => receiverId !== user._id);
  return [...received, ...shared].filter(
    ({ userId, projectId }) => userId !== user._id && !database.get<Project>('projects', projectId)?.isDeleted,
  );
};

/**
 * Returns the caller's notifications, newest first. Leaves out those of the caller's own actions, and those of deleted
 * projects, which would lead nowhere.
 */
export const notificationsFor = (caller: Caller): (Notification & Stored)[] =>
  receivedBy(caller)
    .reverse()
    .sort((a, b) => Number(a.createdAt < b.createdAt) - Number(a.createdAt > b.createdAt));

/**
 * Returns a notification for a list that also shows the notifications of others: if the caller didn't receive it, the text
 * names the receiver in place of "you", and the notification opens the list that staff have.
 */
function asReadBy({ database, user }: Caller, one: Notification & Stored): Notification & Stored {
  const receivers = one.receiverId ? [one.receiverId] : one.extraUserIds;
  if ([one.receiverId, ...one.extraUserIds].includes(user._id)) return one;
  const names = receivers.map((id) => fullNameOf(database, id)).filter(Boolean).join(', ');
  // Clients used to be notified about drawings as "file manager". For staff that is another list of files, whose
  // notifications name the tab to open.
  const featureName = one.featureName === 'file manager' && !one.featureLink ? 'drawings' : one.featureName;
  return { ...one, featureName, notification: forOtherReaders(one.notification, names || 'somebody') };
}

function markRead({ database, user }: Caller, notifications: (Notification & Stored)[]) {
  for (const { _id, readedBy } of notifications) {
    if (readedBy.includes(user._id)) continue;
    database.change<Notification>('notifications', _id, { readedBy: [...readedBy, user._id] });
  }
}

/** Returns those of the user ids that belong to active people of the caller's firm, each once. */
function reachable({ database, firm }: Caller, wanted: string[]) {
  const people = new Set(activeUsers(database, firm).map(({ _id }) => _id));
  return [...new Set(wanted)].filter((id) => people.has(id));
}

/** Like `reachable`, but without the caller, who needs no notice of their own action. */
const othersToNotify = (caller: Caller, wanted: string[]) => reachable(caller, wanted).filter((id) => id !== caller.user._id);

const message = z.discriminatedUnion('type', [
  z.object({
    type: z.literal('1'),
    // Some screens send empty addresses, too: `sendMail` skips them.
    recieverEmails: list(email),
    subject: text.default(''),
    htmlContent: html.default(''),
  }),
  z.object({
    type: z.literal('2'),
    notification: text,
    featureName: shortText,
    featureLink: link.optional(),
    extraUserIds: list(id),
    projectId: id.optional(),
    receiverId: id.optional(),
  }),
  z.object({ type: z.literal('3'), notification: text, receiverIds: list(id), projectName: shortText.optional(), roomId: id.optional() }),
]);

type Message<Type> = Extract<z.infer<typeof message>, { type: Type }>;

function sendMail(call: Call<unknown, unknown>, { recieverEmails, subject, htmlContent }: Message<'1'>) {
  const { user, mail } = call;
  // Emails may also go to people outside the firm, such as vendors, but not to the sender.
  const to = [...new Set(recieverEmails)].filter((address) => isEmail(address) && !isSameText(address, user.email));
  if (to.length > 0) mail({ to, subject, html: htmlContent, replyTo: user.email });
}

/**
 * Adds a notification to the bell of `receiverId` and of each of `extraUserIds`. The sender doesn't see it, even if they are
 * among these.
 */
export function addNotification(
  call: Caller,
  { projectId, receiverId = '', extraUserIds, ...texts }: Omit<Message<'2'>, 'type'>,
  senderId = call.user._id,
) {
  const project = projectId ? call.database.get<Project>('projects', projectId) : undefined;
  const known = project?.firm === call.firm ? project : undefined;
  call.database.add<Notification>('notifications', call.firm, {
    featureLink: '',
    ...texts,
    // The app sends the notice of a project's deletion after the deletion. Leave out the id then: the notifications of
    // deleted projects are hidden.
    projectId: known && !known.isDeleted ? known._id : '',
    projectName: known?.name ?? '',
    userId: senderId,
    receiverId: reachable(call, [receiverId])[0] ?? '',
    extraUserIds: othersToNotify(call, extraUserIds),
    readedBy: [],
  });
}

/**
 * Like `addNotification`, for actions that people repeat many times in a row: replaces an equal notification that the receiver
 * hasn't read yet.
 */
export function addNotificationOnce(call: Caller, message: Parameters<typeof addNotification>[1]) {
  const { projectId, receiverId = '', notification } = message;
  const unread = call.database
    .list<Notification>('notifications', call.firm)
    .find(
      (one) =>
        one.notification === notification && one.projectId === projectId && one.receiverId === receiverId && !one.readedBy.includes(receiverId),
    );
  if (unread) call.database.remove('notifications', unread._id);
  addNotification(call, message);
}

function pushAll(call: Call<unknown, unknown>, { notification, receiverIds, projectName, roomId }: Message<'3'>) {
  const title = projectName || companyOf(call.database, call.firm).companyName;
  for (const id of othersToNotify(call, receiverIds)) call.push(id, { title, body: notification, roomId });
}

export const notificationRoutes = [
  sharedRoute('POST', '/api/notifications/add-edit-fcm', {
    body: z.object({ userId: id, token: link.min(1) }),
    run(call) {
      checkSelf(call, call.body.userId);
      setPushToken(call, call.body.token);
    },
  }),

  /** Ends the session: the app sends this request last when the user signs out. */
  sharedRoute('POST', '/api/notifications/delete-fcm-token', {
    run: (call) => endSession(call, call.sessionId),
  }),

  route('POST', '/api/notifications/get-specific-feature-notification', {
    body: z.object({ featureName: shortText }),
    run: ({ user, body }): NotificationTemplate[] => templatesOf(body.featureName, user.fullName),
  }),

  route('POST', '/api/notifications/send-service', {
    once: 'sentNotifications',
    query: z.object({ type: z.enum(['1', '2', '3']) }),
    body: z.record(z.string(), z.unknown()) as unknown as z.ZodType<object, Sent>,
    run(call) {
      const sent = parseInput(message, { ...call.body, type: call.query.type });
      if (sent.type === '1') sendMail(call, sent);
      else if (sent.type === '2') addNotification(call, sent);
      else pushAll(call, sent);
    },
  }),

  route('GET', '/api/notifications/get-notifications', {
    query: ownQuery.extend({
      limit: z.coerce.number().int().min(1).max(200),
      // The page number, from 1.
      skip: z.coerce.number().int().min(1),
    }),
    run(call) {
      checkSelf(call, call.query.userId);
      const { limit, skip } = call.query;
      return notificationsFor(call).slice((skip - 1) * limit, skip * limit);
    },
  }),

  route('POST', '/api/notifications/search-notifications', {
    query: ownQuery,
    body: z.object({ string: shortText }),
    run(call) {
      checkSelf(call, call.query.userId);
      const wanted = call.body.string.trim();
      return notificationsFor(call)
        .values()
        .filter((one) => [one.notification, one.projectName, one.featureName].some((part) => containsText(part, wanted)));
    },
  }),

  route('GET', '/api/notifications/get-unread-notification-count', {
    query: ownQuery,
    run(call) {
      checkSelf(call, call.query.userId);
      return { unreadNotification: receivedBy(call).filter(({ readedBy }) => !readedBy.includes(call.user._id)).length };
    },
  }),

  /**
   * Returns the notifications of a project, oldest first, without chat messages: these would bury the rest. Those about
   * quotations and files contain what was said on them, so only people who may see these get them.
   */
  route('GET', '/api/notifications/get-notifications-By-ProjectID', {
    query: ownQuery.extend({ projectId: id }),
    run(call) {
      const { _id } = reachProject(call, call.query.projectId);
      return call.database
        .list<Notification>('notifications', call.firm)
        .filter(({ projectId, featureName }) => projectId === _id && featureName !== 'Chat' && mayReadAbout(call.user, featureName))
        .map((one) => asReadBy(call, one));
    },
  }),

  sharedRoute('POST', '/api/notifications/add-readedBy', {
    body: z.object({ ids: list(id), userId: ignored }),
    run(call) {
      const { database, firm, user, body } = call;
      const named = body.ids.map((id) => database.get<Notification>('notifications', id));
      const reachable = named.filter((one) => one !== undefined && one.firm === firm) as (Notification & Stored)[];
      // Staff also see the notifications of others, in a project's list, and may mark them as read. Clients can only mark
      // their own.
      const mine = user.isClient ? new Set(notificationsFor(call).map(({ _id }) => _id)) : undefined;
      markRead(
        call,
        reachable.filter(({ _id }) => !mine || mine.has(_id)),
      );
    },
  }),

  route('POST', '/api/notifications/read-all-notifications', {
    query: ownQuery,
    run(call) {
      checkSelf(call, call.query.userId);
      markRead(call, notificationsFor(call));
    },
  }),
];
