import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import { escapeHtml } from '../../src/services/html.ts';
import { isSameText } from '../../src/services/textFilter.ts';
import { undeletedProjects } from '../access.ts';
import { companyOf } from '../company/routes.ts';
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

/** Returns a hash that no password matches. The client gets a password with the first invitation. */
export const noPassword = () => `${randomBytes(16).toString('hex')}:${randomBytes(32).toString('hex')}`;

/** The fields of a name, which `findOrAddClient` keeps or replaces together. */
const NAMES = ['fullName', 'firstName', 'lastName'];

type AnyCall = Call<unknown, unknown>;

/**
 * Returns the client with this email address, or adds one. If the client already has a project, the typed details only fill
 * gaps, as the user may be wrong. Otherwise they replace the stored ones.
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
    // Ignore the new project itself: it exists already if the answer to a first request was lost.
    const isNew = ({ userId, name }: Project) => userId === call.user._id && isSameText(name, projectName);
    const hasProject = undeletedProjects(call).some((project) => project.clientId === known._id && !isNew(project));
    const isNamed = Boolean(known.fullName || known.firstName || known.lastName);
    const isKept = (field: string) => hasProject && Boolean(NAMES.includes(field) ? isNamed : known[field as keyof User]);
    // Fields that the user left empty change nothing.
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

/** Mails the client an invitation to sign in. It contains a new password unless the client has chosen one. */
export function inviteClient({ database, firm, mail, address, user }: AnyCall, client: User & Stored, projectName: string) {
  const choseOwn = client.password !== client.tempPassword;
  const { password, hashed } = makePassword();
  database.change<User>('users', client._id, {
    joinStatus: 1,
    // The invitation opens a closed account again.
    isDeactivated: false,
    ...(!choseOwn && { password: hashed, tempPassword: hashed }),
  });
  const sender = [user.fullName, companyOf(database, firm).companyName].filter(Boolean).join(' of ');
  mail({
    to: [client.email],
    subject: `${projectName}: follow your project`,
    replyTo: user.email,
    html: `<p>Hello ${escapeHtml(client.firstName || client.fullName)},</p>
<p>${escapeHtml(sender)} invites you to follow <b>${escapeHtml(projectName)}</b>.</p>
<p>Sign in at <a href="${address}">${address}</a> with ${escapeHtml(client.email)} and
${choseOwn ? 'your password' : `the password <b>${password}</b>`}.</p>`,
  });
}
