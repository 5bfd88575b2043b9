import { hashPassword, type User } from '../accounts/users.ts';
import type { Database } from '../database.ts';

export const SAMPLE_PASSWORD = 'welcome1';

/** Fills an empty database with the sample firm. */
export function seed(database: Database) {
  const person = (fullName: string, email: string, more: Partial<User> = {}) => {
    const [firstName, lastName] = fullName.split(' ');
    database.add<User>('users', 'firm1', {
      email,
      password: hashPassword(SAMPLE_PASSWORD),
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
      designation: '',
      rolesAssigned: {},
      ...more,
    });
  };
  person('Asha Menon', 'asha@korvane.example', { isSuperAdmin: true });
  person('Rohan Iyer', 'rohan@korvane.example', { isClient: true });
}
