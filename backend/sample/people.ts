import type { Database, Stored } from '../database.ts';
import { newCompany } from '../company/records.ts';
import { fieldsFromRole, findRole } from '../people/roles.ts';
import { addDesignations, addStandardRoles } from '../people/standards.ts';
import { hashPassword, type User } from '../people/users.ts';
import { noPassword } from '../projects/clients.ts';
import { day } from './days.ts';
import { type Random, seededRandom } from './random.ts';
import { addOwnRoles } from './roles.ts';
import type { Site } from './sites.ts';

export const SAMPLE_PASSWORD = 'welcome1';
export const FIRM = 'alderfinch';

type Person = [name: string, role: string, designation: string, more?: Partial<User & Stored>];

const staff: Person[] = [
  ['Asha Menon', 'Super Admin', 'Founder', { isSuperAdmin: true, createdAt: day(-400) }],
  ['Vikram Rao', 'Admin', 'Studio Head'],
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

const titles = ['Founder', 'Studio Head', 'Senior Project Manager', 'Junior Site Engineer', 'Site Supervisor', 'Carpenter', 'Client Relations Manager', 'Purchase Manager'];

/** Former staff, who can't sign in any more. */
const archived: Person[] = [
  ['Rahul Verma', 'Site Engineer', 'Site Engineer', { isDeactivated: true }],
  ['Ananya Ghosh', 'Designer', 'Interior Designer', { isDeactivated: true }],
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
const birthday = (name: string) => {
  const random = seededRandom('birthday', name);
  return `${random.between(1975, 2000)}-0${random.between(1, 9)}-${random.between(10, 28)}`;
};
const split = (fullName: string) => {
  const at = fullName.lastIndexOf(' ');
  return { fullName, firstName: fullName.slice(0, at), lastName: fullName.slice(at + 1) };
};

export type Team = ReturnType<typeof addStaff>;

/** Adds the staff of the sample firm, and the owner of a second firm without any data. Returns the people by first name. */
export function addStaff(database: Database, random: Random) {
  // Hash the password once for everybody: hashing is slow on purpose, and this password is no secret.
  const password = hashPassword(SAMPLE_PASSWORD);
  const add = (firm: string, domain: string, [name, role, designation, more]: Person) =>
    database.add<User>('users', firm, {
      ...everybody,
      ...split(name),
      _id: random.id(),
      email: `${name.split(' ')[0].toLowerCase()}@${domain}`,
      password,
      phoneNumber: phone(random),
      dateOfBirth: birthday(name),
      designation,
      ...fieldsFromRole(findRole(database, firm, role)!),
      ...more,
      ...(more?.isFirstTimeLogin && { tempPassword: password }),
    });
  addStandardRoles(database, FIRM);
  const [owner, ...others] = staff;
  const asha = add(FIRM, 'alderfinch.example', owner);
  addOwnRoles(database, FIRM, asha._id);
  const members = others.map((person) => add(FIRM, 'alderfinch.example', person));
  const [vikram, meera, arjun, kabir, neel, joseph, divya, farhan, latha, sana, harpreet, imran] = members;
  for (const { _id } of [meera, joseph, latha, sana, harpreet]) database.change('users', _id, { reportTo: vikram._id });
  for (const { _id } of [arjun, kabir, neel, divya, farhan, imran]) database.change('users', _id, { reportTo: meera._id });
  addStandardRoles(database, 'boseinteriors');
  const tara = add('boseinteriors', 'boseinteriors.example', [
    'Tara Bose',
    'Super Admin',
    'Founder',
    { isSuperAdmin: true, isFirstTimeLogin: true, isOnboardingDone: false, getStarted: false },
  ]);
  for (const person of archived) database.change('users', add(FIRM, 'alderfinch.example', person)._id, { reportTo: meera._id });
  database.add('companies', 'boseinteriors', newCompany);
  addDesignations(database, 'boseinteriors', tara);
  addDesignations(database, FIRM, asha);
  addDesignations(database, FIRM, asha, titles);
  return { password, asha, vikram, meera, arjun, kabir, neel, joseph, divya, farhan, latha, sana, harpreet, imran };
}

/** The clients who can sign in. The firm has invited no others. */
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
