import { escapeHtml } from '../../src/services/html.ts';
import { companyOf } from '../company/routes.ts';
import type { Stored } from '../database.ts';
import type { Call } from '../service.ts';
import { joinByRole } from './roles.ts';
import { makePassword, type User } from './users.ts';

type Colleague = Pick<User, 'firstName' | 'lastName' | 'fullName' | 'email' | 'designation' | 'isAdmin' | 'roleName' | 'rolesAssigned'> &
  Partial<User>;

/** A new member of the firm, who gets a temporary password by mail. Who has no address can't sign in yet. */
export function addColleague(call: Call<unknown, unknown>, details: Colleague): User & Stored {
  const { database, user, firm, mail, address } = call;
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
  if (colleague.email === '') return colleague;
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
  return colleague;
}
