import { z } from 'zod';
import { escapeHtml } from '../../src/services/html.ts';
import { companyOf } from '../company/routes.ts';
import type { Database } from '../database.ts';
import { checkRight } from '../people/rights.ts';
import { findAccount } from '../people/users.ts';
import { email, html, ignored, isEmail, link, shortText } from '../schemas.ts';
import { type Call, openRoute, refuse, route } from '../service.ts';
import { billingEmail, storage } from '../settings.ts';
import { fileAt } from '../storage/files.ts';
import { createCode, verifyCode } from './codes.ts';

const answers = {
  wrong: { message: 'Failed', description: 'Incorrect code' },
  expired: { message: 'Failed', description: "Account doesn't exists or already verified" },
};

const orderMail = z.object({ email: email.refine(isEmail), html: link, subject: ignored });
/** A question about billing. Users can write anything into this mail, so the services send it only to the billing address. */
const billingQuery = z.object({
  email: z.array(email).length(1).refine(([to]) => to === billingEmail, 'is not the billing address'),
  html,
  subject: shortText,
});

/**
 * Returns whether the link leads to a PDF file that the app has stored. If files are in a bucket of the firm's own, the
 * services can only check the link itself.
 */
export function isStoredPdf(database: Database, address: string) {
  if (!storage.address) return fileAt(database, address)?.type === 'application/pdf';
  // `href` resolves each "..", which could lead out of the bucket's folder.
  const href = URL.parse(address)?.href ?? '';
  return href.startsWith(new URL(`${storage.address}/uploads/`).href) && /^[^?#]+\.pdf$/i.test(href);
}

/** Mails a purchase order. The receiver can be anybody, so the mail may only link to a document that the app has stored. */
function sendOrder(call: Call<unknown, unknown>, { email, html }: z.infer<typeof orderMail>) {
  const { database, firm, user, mail } = call;
  checkRight(call, 'purchaseOrder.view');
  if (!isStoredPdf(database, html)) refuse(400, 'There is no such document');
  const companyName = companyOf(database, firm).companyName || user.fullName;
  mail({
    to: [email],
    subject: `Purchase order from ${companyName}`,
    replyTo: user.email,
    html: `<p>Hello,</p>
<p>${escapeHtml(user.fullName)} of ${escapeHtml(companyName)} sends you a purchase order:</p>
<p><a href="${escapeHtml(html)}">Open the purchase order</a></p>`,
  });
}

export const mailRoutes = [
  openRoute('POST', '/api/send', {
    body: z.object({ email }),
    run({ database, networkAddress, mail, body }) {
      const user = findAccount(database, body.email);
      if (!user) return refuse(404, 'Unknown e-mail address', 'email not exists');
      const code = createCode(database, user.email, networkAddress);
      mail({
        to: [user.email],
        subject: 'Your one-time code',
        html: `<p>Hello ${escapeHtml(user.firstName || user.fullName)},</p>
<p>Your code is <b>${code}</b>. It is valid for ten minutes.</p>
<p>If you did not ask for it, you can ignore this mail.</p>`,
      });
    },
  }),
  openRoute('POST', '/api/verify', {
    body: z.object({ email, otp: shortText }),
    run({ database, networkAddress, body }): { message: string; description: string; proof?: string } {
      const result = verifyCode(database, body.email, body.otp, networkAddress);
      if (typeof result === 'string') return answers[result];
      return { message: 'Success', description: 'Successfully Verified', proof: result.proof };
    },
  }),
  route('POST', '/api/e-service/send-email', {
    once: true,
    body: z.union([orderMail, billingQuery]),
    run(call) {
      const { user, mail, body } = call;
      if (body.subject === undefined) return sendOrder(call, body);
      checkRight(call, 'companyDetails.edit');
      mail({ to: body.email, subject: body.subject, replyTo: user.email, html: body.html });
    },
  }),
];
