import { z } from 'zod';
import { openRoute, type Route, refuse } from '../service.ts';
import { startSession } from './sessions.ts';
import { findByEmail, isPassword, publicUser } from './users.ts';

export const accountRoutes: Route[] = [
  openRoute('POST', '/user/login', {
    body: z.object({ email: z.string(), password: z.string() }),
    run({ database, body }) {
      const user = findByEmail(database, body.email);
      if (!user) return refuse(401, 'Unknown e-mail address', { responseType: 'INVALID_EMAIL' });
      if (!isPassword(body.password, user.password)) {
        return refuse(401, 'Wrong password', { responseType: 'INVALID_PASSWORD' });
      }
      // Named only to the person who has just typed it.
      const first = user.tempPassword !== undefined && isPassword(body.password, user.tempPassword);
      const tempPassword = first ? body.password : undefined;
      return { data: { ...publicUser(user), accessToken: startSession(database, user), tempPassword } };
    },
  }),
];
