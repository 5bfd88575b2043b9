import { z } from 'zod';
import type { TeamMemberEntry } from '../../src/domain/projects/types.ts';
import type { QuotationMember } from '../../src/domain/quotations/types.ts';
import { DAY } from '../../src/services/days.ts';
import { escapeHtml } from '../../src/services/html.ts';
import { isSameText } from '../../src/services/textFilter.ts';
import type { UserRecord } from '../../src/services/userLookup.ts';
import { type Caller, reachProject, worksOn } from '../access.ts';
import { companyOf } from '../company/routes.ts';
import type { Stored } from '../database.ts';
import { beginHandover } from '../handover.ts';
import { clientEmail, correctEmail } from '../projects/clients.ts';
import { email, id, ignored, isEmail, link, list, moment, shortText } from '../schemas.ts';
import { checkSeen, checkSelf, openRoute, refuse, requireRecord, route, sharedRoute } from '../service.ts';
import { designerListToken, supportEmail } from '../settings.ts';
import { approversIn, viewersIn } from './approvers.ts';
import { addColleague } from './invitations.ts';
import { accessTo, type Feature, FLAGS, RIGHTS_OF_ALL_STAFF } from './rights.ts';
import { fieldsFromRole, findRole } from './roles.ts';
import { closeSessionsOf } from './sessions.ts';
import { checkCanLeave } from './team.ts';
import { countTry, limitTries } from './tries.ts';
import { activeUsers, addressOf, contact, findByEmail, isActive, publicUser, staffOf, type User, withFullName } from './users.ts';

type Person = User & Stored;

const userId = z.object({ userId: id });

const HOUR = DAY / 24;

/** Returns what the caller may see of a user. Clients don't see all that the firm stores about its people. */
function seenBy({ database, firm, user: reader }: Caller, user: Person): UserRecord {
  const { companyName } = companyOf(database, firm);
  if (!reader.isClient || reader._id === user._id) return { ...publicUser(user), email: addressOf(user), companyName };
  const { isClient, isAdmin, isSuperAdmin, designation, imageUrl } = user;
  return { ...contact(user), isClient, isAdmin, isSuperAdmin, designation, imageUrl, companyName };
}

/** Returns whether `reader` may see `user` at all. The clients of a firm don't see each other. */
const maySee = (reader: Person, user: Person) =>
  user.firm === reader.firm && (!reader.isClient || !user.isClient || user._id === reader._id);

/** Returns the users with these ids whom the caller may see, in the order of the ids. */
function peopleOf({ database, user: reader }: Caller, wanted: string[]): Person[] {
  const people = wanted.flatMap((id) => database.get<User>('users', id) ?? []);
  return people.filter((user) => maySee(reader, user));
}

const featuresOf = ({ rolesAssigned, isClient }: User): string[] =>
  isClient
    ? []
    : Object.entries({ ...RIGHTS_OF_ALL_STAFF, ...rolesAssigned })
        .filter(([, flags]) => flags.view || flags.edit)
        .map(([feature]) => feature);

const contactFields = {
  firstName: shortText,
  lastName: shortText,
  address: shortText,
  city: shortText,
  pinCode: shortText,
  phoneNumber: shortText,
};

const ownDetails = z
  .object({
    isFirstTimeLogin: z.boolean(),
    isOnboardingDone: z.boolean(),
    isFinishSetup: z.boolean(),
    getStarted: z.boolean(),
    ...contactFields,
    dateOfBirth: z.union([z.literal(''), moment, z.null().transform(() => '')]),
    fullName: shortText,
    email: ignored,
    imageUrl: z.object({ original: link.default(''), thumbnail: link.default('') }),
    /** Closes the user's own account. Only somebody else can open it again. */
    isDeactivated: z.literal(true),
  })
  .partial();

const contactDetails = z.object(contactFields).partial();

/** A feature's name. The app says "po" when it asks who may approve quotations. */
const feature = shortText
  .transform((name) => (name === 'po' ? 'quotation' : name) as Feature)
  .refine((name) => Object.hasOwn(FLAGS, name), 'is no feature');

/** The rights of an invited colleague if the firm has no role of the given name. */
const RIGHTS_WITHOUT_ROLE = { pmt: { view: true }, fileManager: { view: true } };

const invitation = z.object({ firstName: shortText, lastName: shortText, email: shortText, role: shortText, designation: shortText });

export const peopleRoutes = [
  sharedRoute('GET', '/user/getUserById', {
    query: userId,
    run(call): { data: UserRecord | null } {
      const [user] = peopleOf(call, [call.query.userId]);
      return { data: user ? seenBy(call, user) : null };
    },
  }),

  sharedRoute('GET', '/user/profile', {
    run(call) {
      const { user, database, firm } = call;
      const staff = staffOf(call);
      const company = companyOf(database, firm);
      const { companyName, companyLogo, currencySymbol } = company;
      return {
        data: {
          ...publicUser(user),
          CompanySettingDetails: user.isClient ? { companyName, companyLogo, currencySymbol } : company,
          companyName,
          currencySymbol,
          admins: staff.filter(({ isAdmin }) => isAdmin).map(contact),
          superAdmins: staff.filter(({ isSuperAdmin }) => isSuperAdmin).map(contact),
          teamMembers: user.isClient ? [] : staff.map(({ _id }) => _id),
        },
      };
    },
  }),

  sharedRoute('GET', '/user/get-features-list', {
    query: userId,
    run(call) {
      checkSelf(call, call.query.userId);
      return { data: featuresOf(call.user) };
    },
  }),

  sharedRoute('POST', '/user/get-user-details', {
    query: z.object({ type: ignored }),
    body: z.object({ userIds: list(id) }),
    run: (call) => ({ data: peopleOf(call, call.body.userIds).map(contact) }),
  }),

  sharedRoute('POST', '/user/get-user-details-by-emailId', {
    body: z.object({ emails: list(email) }),
    run({ database, firm, user: reader, body }) {
      const wanted = new Set(body.emails.map((email) => email.trim().toLowerCase()));
      const people = activeUsers(database, firm).filter(({ email }) => wanted.has(email.toLowerCase()));
      return { data: people.filter((user) => maySee(reader, user)).map(contact) };
    },
  }),

  sharedRoute('POST', '/get-profiles-by-userids', {
    body: z.object({ userIds: list(id) }),
    run: (call) => ({ data: peopleOf(call, call.body.userIds).map((user) => seenBy(call, user)) }),
  }),

  sharedRoute('GET', '/api/listDesigners', {
    // The app sends `designerId` twice.
    query: z.object({ apitoken: shortText, designerId: z.union([id, z.array(id).min(1).max(10)]) }),
    run(call) {
      const { apitoken, designerId } = call.query;
      if (apitoken !== designerListToken) return refuse(401, 'apitoken: unknown');
      const people = peopleOf(call, [designerId].flat().slice(0, 1));
      return { data: { data: people.map(({ _id, fullName, imageUrl }) => ({ _id, fullName, imageUrl })) } };
    },
  }),

  sharedRoute('POST', '/user/edit-user-details', {
    query: userId,
    body: ownDetails,
    run(call) {
      const { database, user } = call;
      // Ignore the e-mail address: the user signs in with it, so it can't be changed here.
      const { email: _email, ...changes } = call.body;
      checkSelf(call, call.query.userId);
      checkSeen(call, user);
      // When staff close their account, others take over their open approvals. Nobody can approve in place of a client.
      const passOn = changes.isDeactivated && !user.isClient && beginHandover(call);
      if (changes.isDeactivated) {
        checkCanLeave(call, user);
        closeSessionsOf(call, user);
      }
      const changed = database.change<User>('users', user._id, withFullName(user, changes));
      if (passOn) passOn();
      return { message: 'Success', data: publicUser(changed) };
    },
  }),

  sharedRoute('POST', '/user/delete-client-userId', {
    query: userId,
    run(call) {
      const { database, user } = call;
      checkSelf(call, call.query.userId);
      if (!user.isClient) refuse(403, 'Not a client');
      closeSessionsOf(call, user);
      database.change<User>('users', user._id, { isDeactivated: true });
    },
  }),

  route('POST', '/user/edit-client-data', {
    right: 'pmt.edit',
    query: userId,
    body: contactDetails.extend({ fullName: ignored, email: clientEmail.optional() }),
    run(call) {
      const client = requireRecord<User>(call, 'users', call.query.userId);
      if (!client.isClient) return refuse(403, 'Not a client');
      const { email: typed = client.email, ...details } = call.body;
      const changed = call.database.change<User>('users', client._id, withFullName(client, details));
      if (!isSameText(typed, client.email)) correctEmail(call, changed, typed);
    },
  }),

  route('GET', '/api/enterprise/get-team-member', {
    // With `projectId`, only those who work on that project are listed.
    query: userId.extend({ projectId: z.string().max(100).optional(), type: z.literal('2').optional() }),
    run(call) {
      const { userId: asked, projectId } = call.query;
      requireRecord(call, 'users', asked);
      const project = projectId && reachProject(call, projectId);
      const people = staffOf(call).filter(({ _id }) => !project || worksOn(project, _id));
      const entries = people.map(({ _id, fullName, email, imageUrl }): TeamMemberEntry => ({
        memberId: _id,
        memberName: fullName,
        email,
        profilePicture: imageUrl?.original ?? '',
      }));
      return { data: entries };
    },
  }),

  route('GET', '/user/get-specific-feature', {
    query: userId.extend({ featureName: feature }),
    run(call) {
      const member = requireRecord<User>(call, 'users', call.query.userId);
      return { data: { featureName: call.query.featureName, access: accessTo(member, call.query.featureName) } };
    },
  }),

  sharedRoute('GET', '/user/get-feature-approved-users', {
    query: z.object({ featureName: feature, projectId: id, type: ignored }),
    run(call) {
      const { projectId, featureName } = call.query;
      // Clients need this list only to send files to somebody.
      if (call.user.isClient && featureName !== 'fileManager') refuse(403, 'Only for staff');
      const project = reachProject(call, projectId);
      const approvers = new Set(approversIn(call, project, featureName));
      // Files can be sent to everybody who may see them. Those who can't approve them are marked.
      const people = featureName === 'fileManager' ? viewersIn(call, project, featureName) : [...approvers];
      return {
        data: people.map((person): QuotationMember & { email: string; approval?: false } => ({
          ...contact(person),
          profilePicture: person.imageUrl?.original ?? '',
          ...(!approvers.has(person) && { approval: false as const }),
        })),
      };
    },
  }),

  route('POST', '/user/add-company-teamMembers', {
    query: userId,
    body: z.object({ teamMembers: list(invitation, 200) }),
    run(call) {
      const { database, user, firm, body } = call;
      if (!user.isSuperAdmin) return refuse(403, 'Only for the owner');
      for (const { email, role, designation, ...names } of body.teamMembers) {
        const to = email.trim();
        const typed = `${names.firstName} ${names.lastName}`.trim();
        // The app also sends the rows of its form that are empty.
        if (!to && !typed) continue;
        if (!isEmail(to)) refuse(409, to ? `${to} is not an e-mail address` : `${typed} has no e-mail address`);
        const taken = findByEmail(database, to);
        // This colleague is invited already: the app has repeated the request after a lost answer.
        if (taken?.firm === firm && !taken.isClient && isActive(taken)) continue;
        if (taken) refuse(409, `${to} is in use already`);
        const known = findRole(database, firm, role);
        addColleague(call, {
          ...names,
          fullName: typed || to.split('@')[0],
          email: to,
          designation,
          reportTo: user._id,
          ...(known && known.makes !== 'owner' ? fieldsFromRole(known) : { roleName: role, rolesAssigned: RIGHTS_WITHOUT_ROLE, isAdmin: false }),
        });
      }
    },
  }),

  /** Stores a call-back request from somebody who has no account, and mails it to support. */
  openRoute('POST', '/user/add-app-user-data', {
    body: z.object({
      fullName: shortText.min(1),
      email: shortText.min(1),
      mobileNumber: shortText,
      address: shortText,
      propertyType: shortText,
      renovationType: shortText,
      budget: shortText,
      dateToConnect: moment,
    }),
    run({ database, networkAddress, mail, body }) {
      const tries = `call-back requests from ${networkAddress}`;
      limitTries(database, tries, 20);
      countTry(database, tries, 60);
      database.add('callBackRequests', '', body);
      const { fullName, dateToConnect, ...typed } = body;
      // The app sends the midnight at which the day begins on the sender's device. 13 hours later it is that day in UTC, too, from
      // Hawaii to New Zealand.
      const day = new Date(Date.parse(dateToConnect) + 13 * HOUR).toISOString().slice(0, 10);
      const label = (field: string) => field.replace(/[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`);
      const details = Object.entries(typed).flatMap(([field, text]) => (text ? `<p>${label(field)}: ${escapeHtml(text)}</p>` : []));
      mail({
        to: [supportEmail],
        subject: `Call back ${fullName}`,
        replyTo: isEmail(body.email) ? body.email : undefined,
        html: [`<p>${escapeHtml(fullName)} asks for a call on ${day}.</p>`, ...details].join('\n'),
      });
    },
  }),
];
