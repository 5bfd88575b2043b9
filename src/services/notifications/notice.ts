import { getState } from '@/store';
import { escapeHtml } from '../html';
import { signedInUserId } from '../signedInUser';
import { getAdminsIds, getNotificationCta, getUserDetails, getUsersByEmails, getUsersDataByIds } from './lookups';
import type { Groups, Known } from './receivers';
import { BELL, EMAIL, PUSH, SendBell, SendEmail, SendPush } from './send';
import { type Values, fill, fillHtml } from './texts';
import type { EmailNotificationPayload, NotificationTemplate, ReceiverFlag } from './types';

/** Receivers whom the screen names itself, whatever the flags say. */
export type FixedReceivers = { emails: string[]; extraUserIds: string[]; receiverIds: string[] };

type Texts = { subject?: Values; body?: Values; bell?: Values; push?: Values };

/** One thing that people are told about. What is said, and to which groups, stands in the service's templates. */
export type Notice = {
  featureName: string;
  /** Exactly as the templates name it. */
  action: string;
  /** Those that the screen fetched when it opened. */
  templates?: NotificationTemplate[];
  /** The only types that are sent, when not all. */
  types?: number[];
  projectId?: string;
  projectName?: string;
  /** The chat that a push message tells of. */
  roomId?: string;
  /** The project that the bell of a company-wide notice leads to. Nobody is looked up for it. */
  bellProjectId?: string;
  /** The main receiver makes it a notice about one item; without one it is company-wide. */
  receiverId?: string;
  to: Groups | ((known: Known) => FixedReceivers);
  /** A template that names neither administrators nor other receivers reaches nobody. */
  adminsOnly?: boolean;
  /** The values for the placeholders of each text; a text without values stays as the template has it. */
  texts?: (known: Known) => Texts;
  /** The mail's, when not that of the own company. */
  companyName?: (known: Known) => string;
  /** Writes each receiver a mail of their own, with their name in place of this word. */
  personal?: 'Recipient' | 'Receiver';
  /** Under which it can be sent again, and counts once. */
  saveId?: string;
};

async function chosen(groups: Groups, template: NotificationTemplate, known: Known) {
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
  known: Known,
): Promise<FixedReceivers> {
  if (typeof to === 'function') return to(known);
  const { admin, superAdmin, otherReceivers } = template;
  const people = adminsOnly && !admin && !superAdmin && !otherReceivers ? [] : await chosen(to, template, known);
  return { emails: people, receiverIds: people, extraUserIds: people.filter((id) => id !== receiverId) };
}

/** Each once; company-wide notices keep an empty entry. */
const withoutRepeats = (people: string[], ofItem: boolean) => [
  ...new Set(ofItem ? people.filter((one) => one !== '') : people),
];

async function sendEach(mail: EmailNotificationPayload, word: string) {
  for (const { fullName, email } of await getUsersByEmails(mail.recieverEmails)) {
    const htmlContent = mail.htmlContent?.replaceAll(`@${word}`, () => escapeHtml(fullName));
    await SendEmail({ ...mail, htmlContent, recieverEmails: [email] });
  }
  return true;
}

/** Gives the sending of one template, ready to start. */
async function ready(notice: Notice, template: NotificationTemplate, known: Known, texts: Texts) {
  const { featureName, projectId = '', projectName, roomId, receiverId, personal, saveId } = notice;
  const { me, recipients } = known;
  const ofItem = receiverId !== undefined;
  const { emails, extraUserIds, receiverIds } = await receiversOf(notice, template, known);
  if (template.type === EMAIL) {
    const mail = {
      companyName: notice.companyName?.(known) ?? recipients.companyName,
      recieverEmails: withoutRepeats(emails, ofItem),
      subject: fill(template.subject, texts.subject),
      htmlContent: fillHtml(template.emailString, texts.body),
      replyTo: me.email ?? '',
    };
    return () => (personal ? sendEach(mail, personal) : SendEmail(mail, saveId));
  }
  if (template.type === BELL) {
    const bell = {
      userId: me._id,
      notification: fill(template.notificationString, texts.bell),
      featureName,
      featureLink: ofItem ? template.page : '',
      extraUserIds: withoutRepeats(extraUserIds, ofItem),
      ...(ofItem ? { projectId, receiverId } : notice.bellProjectId && { projectId: notice.bellProjectId }),
    };
    return () => SendBell(bell, saveId);
  }
  const push = {
    notification: fill(template.notificationString, texts.push),
    receiverIds: withoutRepeats(receiverIds, ofItem),
    projectName,
    roomId,
  };
  return () => SendPush(push, saveId);
}

/**
 * Looks up what a notice needs, and gives its sending. For what is gone, or different, once the action is done.
 * Nothing of it ever fails: what can't be looked up stays empty, what can't be sent is logged. The sending gives whether
 * all of it arrived.
 */
export async function prepareNotice(notice: Notice): Promise<() => Promise<boolean>> {
  const me = getState().userInfoReducer.userInfo.data;
  const { featureName, action, types = [EMAIL, BELL, PUSH], receiverId = '' } = notice;
  const all = notice.templates ?? (await getNotificationCta(featureName, action));
  const templates = all.filter(({ type }) => types.includes(type));
  if (!me || templates.length === 0) return async () => true;

  const [recipients, details] = await Promise.all([getAdminsIds(notice.projectId), getUserDetails(receiverId)]);
  const receiver = { _id: receiverId, ...details };
  let team: ReturnType<typeof getUsersDataByIds> | undefined;
  const teamEmails = async () => (await (team ??= getUsersDataByIds(recipients.teamIds))).emails;
  const known: Known = { me, recipients, receiver, teamEmails };

  return async () => {
    const texts = notice.texts?.(known) ?? {};
    const sending: Promise<boolean>[] = [];
    for (const template of templates) {
      const start = await ready(notice, template, known, texts);
      // It would go out in the name of whoever has signed in since.
      if (signedInUserId() !== me._id) return false;
      sending.push(start());
      // Company-wide notices leave one after another.
      if (notice.receiverId === undefined) await sending.at(-1);
    }
    return (await Promise.all(sending)).every(Boolean);
  };
}

/** Tells people of what the signed-in user has done. Resolves once all is looked up; the sending goes on by itself. */
export async function notificationServiceFunction(notice: Notice): Promise<void> {
  const send = await prepareNotice(notice);
  void send();
}
