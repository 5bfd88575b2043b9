import { escapeHtml } from '../../src/services/html.ts';
import { companyOf } from '../company/routes.ts';
import type { Stored } from '../database.ts';
import type { Call } from '../service.ts';
import { joinByRole } from './roles.ts';
import { makePassword, type User } from './users.ts';

type Colleague = Pick<User, 'firstName' | 'lastName' | 'fullName' | 'email' | 'designation' | 'isAdmin' | 'roleName' | 'rolesAssigned'> &
  Partial<User>;

/** Adds a member to the firm and mails them a temporary password. A member without an e-mail address can't sign in yet. */
export function addColleague(call: Call<unknown, unknown>, details: Colleague): User & Stored {
  const { database, firm } = call;
  const { password, hashed } = makePassword();
  const colleague = database.add<User>('users', firm, {
    isClient: false,
    isSuperAdmin: false,
    isFirstTimeLogin: true,
    isOnboardingDone: false,
    getStarted: false,
    phoneNumber: '',
    address: '',
    ...details,
    password: hashed,
    tempPassword: hashed,
  });
  joinByRole(database, colleague);
  mailPassword(call, colleague, password);
  return colleague;
}

/** Mails a new temporary password to a member who has never signed in, because their e-mail address was wrong or missing. */
export function inviteAgain(call: Call<unknown, unknown>, colleague: User & Stored) {
  const { password, hashed } = makePassword();
  call.database.change<User>('users', colleague._id, { password: hashed, tempPassword: hashed });
  mailPassword(call, colleague, password);
}

function mailPassword({ database, user, firm, mail, address }: Call<unknown, unknown>, colleague: User, password: string) {
  if (colleague.email === '') return;
  const companyName = companyOf(database, firm).companyName || user.fullName;
  const to = escapeHtml(colleague.email);
  mail({
    to: [colleague.email],
    subject: `Join ${companyName}`,
    replyTo: user.email,
    html: `<p>Hello ${escapeHtml(colleague.fullName)},</p>
<p>${escapeHtml(user.fullName)} invites you to the team of ${escapeHtml(companyName)}.</p>
<p>Sign in at <a href="${address}">${address}</a> with ${to} and the password <b>${password}</b>.</p>`,
  });
}
