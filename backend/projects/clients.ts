import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import type { Stored } from '../database.ts';
import { escaped } from '../mail/html.ts';
import { findByEmail, hashPassword, type User } from '../people/users.ts';
import { type Call, refuse } from '../service.ts';

const text = z.string().max(500).default('');

export const newClient = z.object({
  email: z
    .string()
    .trim()
    .regex(/^[^\s@]+@[^\s@]+\.[^\s@]+$/, 'is no e-mail address'),
  name: text,
  firstName: text,
  lastName: text,
  location: text,
  city: text,
  pinCode: text,
  phoneNumber: text,
  country: z.string().optional(),
  currency: z.string().optional(),
});

/** Fits no password: the first invitation brings one. */
export const noPassword = () => `${randomBytes(16).toString('hex')}:${randomBytes(32).toString('hex')}`;

type AnyCall = Call<unknown, unknown>;

/** The client with this address, who may have had a project before, or a new one; with what is known of them now. */
export function findOrAddClient(call: AnyCall, details: z.infer<typeof newClient>): User & Stored {
  const { name, location, email, ...contact } = details;
  const typed = {
    ...contact,
    fullName: name || `${contact.firstName} ${contact.lastName}`.trim(),
    address: location,
  };
  const known = findByEmail(call.database, email);
  if (known) {
    if (!known.isClient || known.firm !== call.firm) return refuse(409, 'This e-mail address is in use');
    // What was left empty takes nothing away.
    const news = Object.fromEntries(Object.entries(typed).filter(([, text]) => text));
    return call.database.change<User>('users', known._id, news);
  }
  const locked = noPassword();
  return call.database.add<User>('users', call.firm, {
    ...typed,
    email,
    password: locked,
    tempPassword: locked,
    isClient: true,
    isAdmin: false,
    isSuperAdmin: false,
    isFirstTimeLogin: false,
    isOnboardingDone: true,
    getStarted: true,
    designation: '',
    rolesAssigned: {},
    joinStatus: 0,
  });
}

/** Mails the client the way in; the password only as long as they have not chosen their own. */
export function inviteClient({ database, mail, address, user }: AnyCall, client: User & Stored, projectName: string) {
  const choseOwn = client.password !== client.tempPassword;
  const password = randomBytes(6).toString('base64url');
  const hashed = choseOwn ? undefined : hashPassword(password);
  database.change<User>('users', client._id, {
    joinStatus: 1,
    ...(hashed && { password: hashed, tempPassword: hashed }),
  });
  mail({
    to: [client.email],
    subject: `${projectName}: follow your project`,
    replyTo: user.email,
    html: `<p>Hello ${escaped(client.firstName || client.fullName)},</p>
<p>${escaped(user.fullName)} invites you to follow <b>${escaped(projectName)}</b>.</p>
<p>Sign in at <a href="${address}">${address}</a> with ${escaped(client.email)} and
${choseOwn ? 'your password' : `the password <b>${password}</b>`}.</p>`,
  });
}
