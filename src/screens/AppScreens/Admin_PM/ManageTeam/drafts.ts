import { rolePermissionTemplate } from '@/domain/people/rights';
import type { RoleRecord, TeamMemberRecord } from '@/domain/people/types';

/** Defaults for a new member. The email is missing until the user types one. */
export const emptyMember = (): Omit<TeamMemberRecord, '_id' | 'email' | 'fullName' | 'countryCode'> => ({
  firstName: '',
  lastName: '',
  phoneNumber: '',
  roleName: '',
  reportTo: '',
  designation: '',
  dateOfBirth: '',
});

export const emptyRole = (): Pick<RoleRecord, 'roleName' | 'description' | 'features' | 'isAddedInAllProjects'> => ({
  roleName: '',
  description: '',
  features: rolePermissionTemplate(),
  isAddedInAllProjects: false,
});
