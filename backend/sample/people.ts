import { hashPassword, type User } from '../accounts/users.ts';
import type { Database } from '../database.ts';

export const SAMPLE_PASSWORD = 'welcome1';

const FIRM = 'alderfinch';

type Person = [name: string, email: string, designation: string, more?: Partial<User>];

const staff: Person[] = [
  ['Asha Menon', 'asha@alderfinch.example', 'Founder', { isSuperAdmin: true }],
  ['Vikram Rao', 'vikram@alderfinch.example', 'Studio Head', { isAdmin: true }],
  ['Meera Nair', 'meera@alderfinch.example', 'Project Manager'],
  ['Arjun Das', 'arjun@alderfinch.example', 'Site Engineer'],
  ['Kabir Sethi', 'kabir@alderfinch.example', 'Interior Designer'],
  ['Neel Joshi', 'neel@alderfinch.example', 'Site Engineer', { isFirstTimeLogin: true, getStarted: false }],
  ['Joseph Mathew', 'joseph@alderfinch.example', 'Project Manager'],
  ['Divya Pillai', 'divya@alderfinch.example', 'Interior Designer'],
  ['Farhan Qureshi', 'farhan@alderfinch.example', 'Site Supervisor'],
  ['Latha Krishnan', 'latha@alderfinch.example', 'Accountant'],
  ['Sana Mirza', 'sana@alderfinch.example', 'Client Relations'],
  ['Harpreet Gill', 'harpreet@alderfinch.example', 'Purchase Manager'],
];

const clients: Person[] = [
  ['Rohan Iyer', 'rohan@clients.example', '', { isClient: true }],
  ['Priya Shah', 'priya@clients.example', '', { isClient: true }],
];

/** The people who sign in; all with the same password. */
export function addPeople(database: Database) {
  // Hashing takes long on purpose; once is enough for records that are no secret.
  const password = hashPassword(SAMPLE_PASSWORD);
  const add = (firm: string, [fullName, email, designation, more]: Person) => {
    const [firstName, lastName] = fullName.split(' ');
    return database.add<User>('users', firm, {
      email,
      password,
      fullName,
      firstName,
      lastName,
      isClient: false,
      isAdmin: false,
      isSuperAdmin: false,
      isFirstTimeLogin: false,
      isOnboardingDone: true,
      getStarted: true,
      phoneNumber: '',
      address: '',
      designation,
      rolesAssigned: {},
      ...more,
      ...(more?.isFirstTimeLogin && { tempPassword: password }),
    });
  };
  for (const person of [...staff, ...clients]) add(FIRM, person);
  add('boseinteriors', [
    'Tara Bose',
    'tara@boseinteriors.example',
    'Founder',
    { isSuperAdmin: true, isFirstTimeLogin: true, isOnboardingDone: false, getStarted: false },
  ]);
}
