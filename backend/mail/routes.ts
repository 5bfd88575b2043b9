import { z } from 'zod';
import { findByEmail } from '../people/users.ts';
import { email, line } from '../schemas.ts';
import { openRoute, type Route, refuse } from '../service.ts';
import { createCode, verifyCode } from './codes.ts';
import { escaped } from './html.ts';

const answers = {
  wrong: { message: 'Failed', description: 'Incorrect code' },
  expired: { message: 'Failed', description: "Account doesn't exists or already verified" },
};

export const mailRoutes: Route[] = [
  openRoute('POST', '/api/send', {
    body: z.object({ email }),
    run({ database, mail, body }) {
      const user = findByEmail(database, body.email);
      if (!user) return refuse(404, 'Unknown e-mail address', 'email not exists');
      const code = createCode(database, user.email);
      mail({
        to: [user.email],
        subject: 'Your one-time code',
        html: `<p>Hello ${escaped(user.firstName || user.fullName)},</p>
<p>Your code is <b>${code}</b>. It is valid for ten minutes.</p>
<p>If you did not ask for it, you can ignore this mail.</p>`,
      });
    },
  }),
  openRoute('POST', '/api/verify', {
    body: z.object({ email, otp: line }),
    run({ database, body }) {
      const result = verifyCode(database, body.email, body.otp);
      if (typeof result === 'string') return answers[result];
      return { message: 'Success', description: 'Successfully Verified', proof: result.proof };
    },
  }),
];
