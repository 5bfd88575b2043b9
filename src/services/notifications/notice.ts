import { randomUUID } from 'expo-crypto';
import { getState } from '@/store';
import { escapeHtml } from '../html';
import { sendAgain } from '../sendAgain';
import { signedInUserId } from '../signedInUser';
import { findTemplates, findUsersByEmails, getAdminsIds, getUserDetails, getUsersDataByIds } from './lookups';
import type { Groups, NoticeContext } from './receivers';
import { BELL, EMAIL, PUSH, SendBell, SendEmail, SendPush } from './send';
import { fillHtmlPlaceholders, fillPlaceholders, type Values } from './texts';
import type { EmailNotificationPayload, NotificationTemplate, ReceiverFlag } from './types';

/** Receivers that the screen names itself. The flags of the templates don't change them. */
export type FixedReceivers = { emails: string[]; extraUserIds: string[]; receiverIds: string[] };

type Texts = { subject?: Values; body?: Values; bell?: Values; push?: Values };

/** An event about which the app notifies people. The services' templates hold the texts and say which groups receive them. */
export type Notice = {
  featureName: string;
  /** The action's name, exactly as in the templates. */
  action: string;
  /** The templates, if the screen has already loaded them. */
  templates?: NotificationTemplate[];
  /** The types to send (`EMAIL`, `BELL`, `PUSH`). Default: all. */
  types?: number[];
  projectId?: string;
  projectName?: string;
  /** The chat that a push message is about. */
  roomId?: string;
  /** The project that the bell notification of a company-wide notice opens. Its people aren't added as receivers. */
  bellProjectId?: string;
  /** The main receiver. With one, the notice is about a single item; without, it is company-wide. */
  receiverId?: string;
  to: Groups | ((known: NoticeContext) => FixedReceivers);
  /** Sends nothing for a template that names neither administrators nor other receivers. */
  adminsOnly?: boolean;
  /** Returns the values for the placeholders of each text. Without values a text stays as it is in the template. */
  texts?: (known: NoticeContext) => Texts;
  /** Returns the company name in the mail. Default: the user's own company. */
  companyName?: (known: NoticeContext) => string;
  /** Sends each receiver a separate mail, with their name in place of "@Recipient" or "@Receiver". */
  personal?: 'Recipient' | 'Receiver';
  /** The services send a notice only once per `saveId`, so that the app can repeat it after a lost answer. */
  saveId?: string;
};

async function chosen(groups: Groups, template: NotificationTemplate, known: NoticeContext) {
  const people: string[] = [];
  for (const [flag, group] of Object.entries(groups)) {
    const add = template.type === EMAIL ? group.emails : group.ids;
    if (add && template[flag as ReceiverFlag]) people.push(...(await add(known)));
  }
  return people;
}

async function receiversOf(
  { to, adminsOnly, receiverId }: Notice,
  template: NotificationTemplate,
  known: NoticeContext,
): Promise<FixedReceivers> {
  if (typeof to === 'function') return to(known);
  const { admin, superAdmin, otherReceivers } = template;
  const people = adminsOnly && !admin && !superAdmin && !otherReceivers ? [] : await chosen(to, template, known);
  return { emails: people, receiverIds: people, extraUserIds: people.filter((id) => id !== receiverId) };
}

/** Removes duplicates. For a notice about an item it also removes empty entries; company-wide notices keep one. */
const withoutRepeats = (people: string[], ofItem: boolean) => [
  ...new Set(ofItem ? people.filter((one) => one !== '') : people),
];

async function sendEach(mail: EmailNotificationPayload, word: string, saveId?: string) {
  const people = await findUsersByEmails(mail.recieverEmails);
  if (!people) return false;
  let haveAllArrived = true;
  for (const { fullName, email } of people) {
    const htmlContent = mail.htmlContent?.replaceAll(`@${word}`, () => escapeHtml(fullName));
    // A firm's own services may return people without their ids, so their addresses tell the mails apart.
    const ownId = saveId && `${saveId} ${encodeURIComponent(email)}`;
    const hasArrived = await SendEmail({ ...mail, htmlContent, recieverEmails: [email] }, ownId);
    haveAllArrived &&= hasArrived;
  }
  return haveAllArrived;
}

/** Prepares the notification of one template. Returns a function that sends it. */
async function prepareSending(notice: Notice, template: NotificationTemplate, known: NoticeContext, texts: Texts) {
  const { featureName, projectId = '', projectName, roomId, receiverId, personal, saveId } = notice;
  const { me, recipients } = known;
  const ofItem = receiverId !== undefined;
  const { emails, extraUserIds, receiverIds } = await receiversOf(notice, template, known);
  if (template.type === EMAIL) {
    const mail = {
      companyName: notice.companyName?.(known) ?? recipients.companyName,
      recieverEmails: withoutRepeats(emails, ofItem),
      subject: fillPlaceholders(template.subject, texts.subject),
      htmlContent: fillHtmlPlaceholders(template.emailString, texts.body),
      replyTo: me.email ?? '',
    };
    return () => (personal ? sendEach(mail, personal, saveId) : SendEmail(mail, saveId));
  }
  if (template.type === BELL) {
    const bell = {
      userId: me._id,
      notification: fillPlaceholders(template.notificationString, texts.bell),
      featureName,
      featureLink: ofItem ? template.page : '',
      extraUserIds: withoutRepeats(extraUserIds, ofItem),
      ...(ofItem ? { projectId, receiverId } : notice.bellProjectId && { projectId: notice.bellProjectId }),
    };
    return () => SendBell(bell, saveId);
  }
  const push = {
    notification: fillPlaceholders(template.notificationString, texts.push),
    receiverIds: withoutRepeats(receiverIds, ofItem),
    projectName,
    roomId,
  };
  return () => SendPush(push, saveId);
}

/**
 * Looks up all that a notice needs and returns a function that sends it. Use this if the action deletes or changes what the
 * notice is about. Neither function fails: missing data stays empty, and errors are logged. The returned function tells
 * whether everything has arrived.
 */
export async function prepareNotice(notice: Notice): Promise<() => Promise<boolean>> {
  const me = getState().userInfoReducer.userInfo.data;
  const { featureName, action, types = [EMAIL, BELL, PUSH], receiverId = '' } = notice;
  if (!me) return async () => true;
  // Some forms wait for this function before they save, so send all requests at once.
  const [all, recipients, details] = await Promise.all([
    notice.templates ?? findTemplates(featureName, action),
    getAdminsIds(notice.projectId),
    getUserDetails(receiverId),
  ]);
  if (!all) return async () => false;
  const templates = all.filter(({ type }) => types.includes(type));
  if (templates.length === 0) return async () => true;

  const receiver = { _id: receiverId, ...details };
  let team: ReturnType<typeof getUsersDataByIds> | undefined;
  const teamEmails = async () => (await (team ??= getUsersDataByIds(recipients.teamIds))).emails;
  const known: NoticeContext = { me, recipients, receiver, teamEmails };

  return async () => {
    const texts = notice.texts?.(known) ?? {};
    const sending: Promise<boolean>[] = [];
    for (const [index, template] of templates.entries()) {
      const saveId = notice.saveId && `${notice.saveId} ${index}`;
      const start = await prepareSending({ ...notice, saveId }, template, known, texts);
      // If another user has signed in meanwhile, the notice would go out in their name.
      if (signedInUserId() !== me._id) return false;
      sending.push(start());
      // Send company-wide notices one after another.
      if (notice.receiverId === undefined) await sending.at(-1);
    }
    return (await Promise.all(sending)).every(Boolean);
  };
}

/**
 * Notifies people of what the signed-in user has done. Resolves once all data is looked up, before all is sent. If the
 * connection breaks meanwhile, the app sends the rest later.
 */
export async function notificationServiceFunction(notice: Notice): Promise<void> {
  const sender = signedInUserId();
  const once = { ...notice, saveId: notice.saveId ?? randomUUID() };
  const send = await prepareNotice(once);
  const repeat = async () => (await prepareNotice(once))();
  void send().then((hasArrived) => (hasArrived ? undefined : sendAgain(repeat, sender)));
}
