import { z } from 'zod';
import { isSameText } from '../../src/services/textFilter.ts';
import type { Stored } from '../database.ts';
import { spendProof } from '../mail/codes.ts';
import { email, id } from '../schemas.ts';
import { openRoute, Refusal, refuse } from '../service.ts';
import { endSessionsOf, startSession } from './sessions.ts';
import { countTry, forgetTries, limitTries } from './tries.ts';
import { findAccount, hashPassword, isPassword, publicUser, type User } from './users.ts';

const password = z.string().max(200);

/** Counted for each caller, or a stranger's guesses would lock the owner out. */
const triesOf = (user: Stored, caller: string) => `password of ${user._id} from ${caller}`;

export const signInRoutes = [
  openRoute('POST', '/user/login', {
    body: z.object({ email, password }),
    run({ database, caller, body }) {
      const user = findAccount(database, body.email);
      if (!user) return refuse(401, 'Unknown e-mail address', { responseType: 'INVALID_EMAIL' });
      const tries = triesOf(user, caller);
      limitTries(database, tries, 10);
      if (!isPassword(body.password, user.password)) {
        countTry(database, tries, 10);
        return new Refusal(401, 'Wrong password', { responseType: 'INVALID_PASSWORD' });
      }
      forgetTries(database, tries);
      // Named only to the person who has just typed it.
      const first = user.tempPassword !== undefined && isPassword(body.password, user.tempPassword);
      const tempPassword = first ? body.password : undefined;
      return { data: { ...publicUser(user), accessToken: startSession(database, user), tempPassword } };
    },
  }),

  openRoute('GET', '/user/get-user-type', {
    query: z.object({ email }),
    run({ database, query }) {
      const user = findAccount(database, query.email) ?? refuse(404, 'Unknown e-mail address');
      return { data: { isClient: user.isClient } };
    },
  }),

  /** For people who register: no more than the next screens show them. */
  openRoute('GET', '/user/getUserIdByEmail', {
    query: z.object({ email }),
    run({ database, query }) {
      const user = findAccount(database, query.email);
      if (!user) return { data: null };
      const { _id, firstName, lastName, isSuperAdmin } = user;
      return { data: { _id, firstName, lastName, email: user.email, isSuperAdmin } };
    },
  }),

  openRoute('POST', '/api/updatePassword', {
    // Who is signed in names themselves by their id.
    body: z.object({ email: email.optional(), id: id.optional(), password: password.min(1, 'is empty') }),
    run(call) {
      const { database, body, caller, proof } = call;
      const { email = '' } = body;
      const isSelf = call.user && (body.id === undefined ? isSameText(call.user.email, email) : body.id === call.user._id);
      const themselves = isSelf ? call.user : undefined;
      const user = themselves ?? findAccount(database, email);
      const isProven = user && (themselves || spendProof(database, email, proof, () => isPassword(body.password, user.password)));
      if (!isProven) return refuse(403, 'Verify the e-mail address first');
      database.change<User>('users', user._id, { password: hashPassword(body.password), tempPassword: undefined });
      forgetTries(database, triesOf(user, caller));
      // Whoever knew the old password is out.
      endSessionsOf(call, user);
      return { message: 'Success' };
    },
  }),
];
