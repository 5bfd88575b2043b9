import type { Database, Stored } from '../database.ts';
import { hashPassword, type User } from '../people/users.ts';
import { noPassword } from '../projects/clients.ts';
import { type Random, seededRandom } from './random.ts';
import { roles } from './roles.ts';
import type { Site } from './sites.ts';

export const SAMPLE_PASSWORD = 'welcome1';
export const FIRM = 'alderfinch';

type Person = [name: string, role: keyof typeof roles, designation: string, more?: Partial<User>];

const staff: Person[] = [
  ['Asha Menon', 'Owner', 'Founder', { isSuperAdmin: true }],
  ['Vikram Rao', 'Admin', 'Studio Head', { isAdmin: true }],
  ['Meera Nair', 'Project Manager', 'Senior Project Manager'],
  ['Arjun Das', 'Site Engineer', 'Site Engineer'],
  ['Kabir Sethi', 'Designer', 'Interior Designer'],
  ['Neel Joshi', 'Site Engineer', 'Junior Site Engineer', { isFirstTimeLogin: true, getStarted: false }],
  ['Joseph Mathew', 'Project Manager', 'Project Manager'],
  ['Divya Pillai', 'Designer', 'Interior Designer'],
  ['Farhan Qureshi', 'Site Engineer', 'Site Supervisor'],
  ['Latha Krishnan', 'Accountant', 'Accountant'],
  ['Sana Mirza', 'Client Relations', 'Client Relations Manager'],
  ['Harpreet Gill', 'Purchase Manager', 'Purchase Manager'],
  ['Imran Ansari', 'Site Engineer', 'Carpenter'],
];

const everybody = {
  isClient: false,
  isAdmin: false,
  isSuperAdmin: false,
  isFirstTimeLogin: false,
  isOnboardingDone: true,
  getStarted: true,
  address: '',
  designation: '',
  rolesAssigned: {},
};

const phone = (random: Random) => `98${String(random.between(10_000_000, 99_999_999))}`;
const split = (fullName: string) => {
  const at = fullName.lastIndexOf(' ');
  return { fullName, firstName: fullName.slice(0, at), lastName: fullName.slice(at + 1) };
};

export type Team = ReturnType<typeof addStaff>;

/** Who works at the firm, by first name; and the owner of a second one that has nothing yet. */
export function addStaff(database: Database, random: Random) {
  // Hashing takes long on purpose; once is enough for a password that is no secret.
  const password = hashPassword(SAMPLE_PASSWORD);
  const add = (firm: string, domain: string, [name, role, designation, more]: Person) =>
    database.add<User>('users', firm, {
      ...everybody,
      ...split(name),
      _id: random.id(),
      email: `${name.split(' ')[0].toLowerCase()}@${domain}`,
      password,
      phoneNumber: phone(random),
      designation,
      roleName: role,
      rolesAssigned: roles[role],
      ...more,
      ...(more?.isFirstTimeLogin && { tempPassword: password }),
    });
  const members = staff.map((person) => add(FIRM, 'alderfinch.example', person));
  const [asha, vikram, meera, arjun, kabir, neel, joseph, divya, farhan, latha, sana, harpreet, imran] = members;
  for (const { _id } of [meera, joseph, latha, sana, harpreet]) database.change('users', _id, { reportTo: vikram._id });
  for (const { _id } of [arjun, kabir, neel, divya, farhan, imran]) database.change('users', _id, { reportTo: meera._id });
  add('boseinteriors', 'boseinteriors.example', [
    'Tara Bose',
    'Owner',
    'Founder',
    { isSuperAdmin: true, isFirstTimeLogin: true, isOnboardingDone: false, getStarted: false },
  ]);
  return { password, asha, vikram, meera, arjun, kabir, neel, joseph, divya, farhan, latha, sana, harpreet, imran };
}

/** Those two sign in; the firm's other clients were never invited. */
const invited = ['Rohan Iyer', 'Priya Shah'];

export function addClients(database: Database, team: Team, sites: Site[]) {
  const clients = new Map<string, User & Stored>();
  for (const [, , name, street, city, pinCode] of sites) {
    if (clients.has(name)) continue;
    const random = seededRandom('client', name);
    const names = split(name);
    const signsIn = invited.includes(name);
    const locked = noPassword();
    const address = signsIn ? names.firstName : `${names.firstName}.${names.lastName}`.replace(/[^a-z.]/gi, '');
    const client = database.add<User>('users', FIRM, {
      ...everybody,
      ...names,
      _id: random.id(),
      email: `${address.toLowerCase()}@clients.example`,
      password: signsIn ? team.password : locked,
      tempPassword: signsIn ? undefined : locked,
      phoneNumber: phone(random),
      isClient: true,
      address: street,
      city,
      pinCode,
      joinStatus: signsIn ? 1 : 0,
    });
    clients.set(name, client);
  }
  return clients;
}
