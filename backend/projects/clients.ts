import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import { escapeHtml } from '../../src/services/html.ts';
import { isSameText } from '../../src/services/textFilter.ts';
import { livingProjects } from '../access.ts';
import type { Stored } from '../database.ts';
import { findByEmail, makePassword, type User } from '../people/users.ts';
import { email, isEmail, shortText } from '../schemas.ts';
import { type Call, refuse } from '../service.ts';
import type { Project } from './records.ts';

const typed = shortText.default('');

export const newClient = z.object({
  email: email.trim().refine(isEmail, 'is no e-mail address'),
  name: typed,
  firstName: typed,
  lastName: typed,
  location: typed,
  city: typed,
  pinCode: typed,
  phoneNumber: typed,
  country: shortText.optional(),
  currency: shortText.optional(),
});

/** Fits no password: the first invitation brings one. */
export const noPassword = () => `${randomBytes(16).toString('hex')}:${randomBytes(32).toString('hex')}`;

/** They belong together. */
const NAMES = ['fullName', 'firstName', 'lastName'];

type AnyCall = Call<unknown, unknown>;

/**
 * The client with this address, or a new one. Who has a project stays as they are known, but for gaps: whoever begins
 * another one may err. Before that, what was typed last counts.
 */
export function findOrAddClient(call: AnyCall, details: z.infer<typeof newClient>, projectName: string): User & Stored {
  const { name, location, email, ...contact } = details;
  const typed = {
    ...contact,
    fullName: name || `${contact.firstName} ${contact.lastName}`.trim(),
    address: location,
  };
  const known = findByEmail(call.database, email);
  if (known) {
    if (!known.isClient || known.firm !== call.firm) return refuse(409, 'This e-mail address is in use');
    // The new project itself may be there, when its answer was lost.
    const isNew = ({ userId, name }: Project) => userId === call.user._id && isSameText(name, projectName);
    const hasProject = livingProjects(call).some((project) => project.clientId === known._id && !isNew(project));
    const isNamed = Boolean(known.fullName || known.firstName || known.lastName);
    const isKept = (field: string) => hasProject && Boolean(NAMES.includes(field) ? isNamed : known[field as keyof User]);
    // What was left empty takes nothing away.
    const news = Object.entries(typed).filter(([field, text]) => text && !isKept(field));
    return call.database.change<User>('users', known._id, Object.fromEntries(news));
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
  const { password, hashed } = makePassword();
  database.change<User>('users', client._id, {
    joinStatus: 1,
    // Who had closed their account is back.
    isDeactivated: false,
    ...(!choseOwn && { password: hashed, tempPassword: hashed }),
  });
  mail({
    to: [client.email],
    subject: `${projectName}: follow your project`,
    replyTo: user.email,
    html: `<p>Hello ${escapeHtml(client.firstName || client.fullName)},</p>
<p>${escapeHtml(user.fullName)} invites you to follow <b>${escapeHtml(projectName)}</b>.</p>
<p>Sign in at <a href="${address}">${address}</a> with ${escapeHtml(client.email)} and
${choseOwn ? 'your password' : `the password <b>${password}</b>`}.</p>`,
  });
}
