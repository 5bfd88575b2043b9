import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import { escapeHtml } from '../../src/services/html.ts';
import { isSameText } from '../../src/services/textFilter.ts';
import { type Caller, recordsOf, undeletedProjects } from '../access.ts';
import { companyOf } from '../company/routes.ts';
import type { Stored } from '../database.ts';
import { winLead } from '../leads/leads.ts';
import type { Mom } from '../minutes/records.ts';
import { findByEmail, makePassword, type User } from '../people/users.ts';
import { email, isEmail, shortText } from '../schemas.ts';
import { type Call, refuse } from '../service.ts';
import type { Project } from './records.ts';

const typed = shortText.default('');

export const clientEmail = email.refine(isEmail, 'is no e-mail address');

export const newClient = z.object({
  email: clientEmail,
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

/** Returns whether the client has neither signed in nor chosen a password. */
const isUnusedAccount = ({ joinStatus, isInvitationUnused, password, tempPassword }: User) =>
  password === tempPassword && (joinStatus === 0 || isInvitationUnused === true);

/**
 * Returns whether staff may correct the e-mail address of a project's client. They may until the client has signed in or chosen
 * a password: later they could enter their own address and act in the client's name. A client of several projects keeps the
 * address, because it may be wrong for only one of them.
 */
export function canCorrectEmail(caller: Caller, { clientId }: Pick<Project, 'clientId'>) {
  const client = caller.database.get<User>('users', clientId);
  const projects = undeletedProjects(caller).filter((project) => project.clientId === clientId);
  return projects.length === 1 && client !== undefined && isUnusedAccount(client);
}

/** Corrects an address that was mistyped when the project was created. */
export function correctEmail(call: AnyCall, client: User & Stored, email: string) {
  const project = undeletedProjects(call).find(({ clientId }) => clientId === client._id);
  if (!project || !canCorrectEmail(call, project)) return refuse(409, `The client’s e-mail address can’t be changed any more. It is ${client.email}`);
  if (findByEmail(call.database, email)) refuse(409, `${email} is in use already`);
  call.database.change<User>('users', client._id, { email });
  winLead(call, email, project._id);
  // Clients read the minutes that were shared with their address.
  const isWrong = (address: string) => isSameText(address, client.email);
  for (const mom of recordsOf<Mom>(call, 'moms', [project])) {
    if (!mom.shareWith.some(isWrong)) continue;
    const corrected = { ...mom, shareWith: mom.shareWith.map((address) => (isWrong(address) ? email : address)) };
    // `change` would set a new `updatedAt`. If these minutes are a draft, its author would then lose what they have typed since.
    call.database.restore('moms', corrected);
  }
  // The new invitation replaces the password that was mailed to the wrong address.
  if (client.joinStatus !== 0) inviteClient(call, { ...client, email }, project.name);
}

/** Mails the client an invitation to sign in. It contains a new password unless the client has chosen one. */
export function inviteClient({ database, firm, mail, address, user }: AnyCall, client: User & Stored, projectName: string) {
  const choseOwn = client.password !== client.tempPassword;
  const { password, hashed } = makePassword();
  database.change<User>('users', client._id, {
    joinStatus: 1,
    isInvitationUnused: isUnusedAccount(client),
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
