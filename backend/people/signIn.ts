import { z } from 'zod';
import { isSameText } from '../../src/services/textFilter.ts';
import type { Stored } from '../database.ts';
import { spendProof } from '../mail/codes.ts';
import { email, id } from '../schemas.ts';
import { openRoute, Refusal, refuse } from '../service.ts';
import { endSessionsOf, startSession } from './sessions.ts';
import { countTry, forgetTries, limitTries } from './tries.ts';
import { findAccount, findByEmail, hashPassword, isActive, isPassword, publicUser, type User } from './users.ts';

const password = z.string().max(200);

/**
 * Returns the key under which wrong passwords are counted. Each network address has its own count: otherwise a stranger's
 * guesses would lock users out of their own accounts.
 */
const passwordTriesKey = (user: Stored, networkAddress: string) => `password of ${user._id} from ${networkAddress}`;

export const signInRoutes = [
  openRoute('POST', '/user/login', {
    body: z.object({ email, password }),
    run({ database, networkAddress, body }) {
      const user = findByEmail(database, body.email);
      if (!user) return refuse(401, 'Unknown e-mail address', { responseType: 'INVALID_EMAIL' });
      const tries = passwordTriesKey(user, networkAddress);
      limitTries(database, tries, 10);
      if (!isPassword(body.password, user.password)) {
        countTry(database, tries, 10);
        return new Refusal(401, 'Wrong password', { responseType: 'INVALID_PASSWORD' });
      }
      if (!isActive(user)) return refuse(403, 'Your account is not active any more. Ask your firm to activate it');
      forgetTries(database, tries);
      if (user.isInvitationUnused) database.change<User>('users', user._id, { isInvitationUnused: false });
      // Only a user who has just typed the temporary password gets it in the answer.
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

  /** For people who are registering: returns only what the next screens show of the account. */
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
    // A signed-in user's app sends `id` instead of `email`.
    body: z.object({ email: email.optional(), id: id.optional(), password: password.min(1, 'is empty') }),
    run(call) {
      const { database, body, networkAddress, proof } = call;
      const { email = '' } = body;
      const isSelf = call.user && (body.id === undefined ? isSameText(call.user.email, email) : body.id === call.user._id);
      const themselves = isSelf ? call.user : undefined;
      const user = themselves ?? findAccount(database, email);
      const isProven = user && (themselves || spendProof(database, email, proof, () => isPassword(body.password, user.password)));
      if (!isProven) return refuse(403, 'Verify the e-mail address first');
      database.change<User>('users', user._id, { password: hashPassword(body.password), tempPassword: undefined, joinStatus: 1 });
      forgetTries(database, passwordTriesKey(user, networkAddress));
      // End the user's other sessions: somebody else may have known the old password.
      endSessionsOf(call, user);
      return { message: 'Success' };
    },
  }),
];
