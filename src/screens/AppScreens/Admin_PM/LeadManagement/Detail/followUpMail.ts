import { randomUUID } from 'expo-crypto';
import { firmName, getFirm } from '@/domain/company/requests';
import { type CallDraft, hasFollowUpMail } from '@/domain/leads/calls';
import { type LeadEmailRequest, mailLead } from '@/domain/leads/requests';
import type { LeadRecord } from '@/domain/leads/types';
import { isTemporary } from '@/services/requests';
import { sendAgain } from '@/services/sendAgain';
import { signedInUserId } from '@/services/signedInUser';

type Letter = { subject: string; lines: (name: string) => string[] };

const letters: Record<'noResp' | 'notInterested', Letter> = {
  noResp: {
    subject: 'Hey, I couldn’t connect with you ',
    lines: (name) => [
      `Dear ${name},`,
      'I hope you are having a great day today. ',
      '',
      'I tried to connect with you on a call, but seems like you were busy at the time.',
      '',
      'Please contact us when you are free so that we can discuss the matter nicely. Looking forward to your response!',
    ],
  },
  notInterested: {
    subject: 'Not Interested ',
    lines: (name) => [
      `Hey ${name},`,
      '',
      'Thanks a lot for sharing your precious time with me.',
      '',
      'I want to inform you that you can contact me anytime in case you’re looking for a quotation, design, or any other design-related job. I will be happy to assist.',
      '',
      'Have a nice day!',
    ],
  },
};

const INDENT = `\n${' '.repeat(20)}`;

type MailedLead = Pick<LeadRecord, 'name' | 'email'>;

/** Returns the mail that the app sends after a call. None if the user hasn't ticked it, or after outcomes without a mail. */
async function followUpMail({ name, email = '' }: MailedLead, { sendMail, selectedFilterTab: key }: CallDraft): Promise<LeadEmailRequest | undefined> {
  if (!sendMail || !hasFollowUpMail(key)) return undefined;
  const { subject, lines } = letters[key as keyof typeof letters];
  const written = [...lines(name), '', 'Thank you,', firmName(await getFirm())];
  return { emailBody: written.map((line) => INDENT + line).join(''), subject, to: email };
}

/** Sends the mail that the user has ticked for a call. If the connection breaks meanwhile, the app sends the mail later. */
export async function sendMailFunction(lead: MailedLead, call: CallDraft) {
  const sender = signedInUserId();
  const mail = await followUpMail(lead, call);
  if (!mail) return;
  const saveId = randomUUID();
  const send = async () => {
    const { error } = await mailLead(mail, saveId);
    // Services that don't recognise a repeated mail may have sent this one already.
    return !error || !isTemporary(error) || error.mayBeStored === true;
  };
  if (!(await send())) await sendAgain(send, sender);
}
