import { rolePermissionTemplate } from '@/domain/people/rights';
import type { RoleRecord, TeamMemberRecord } from '@/domain/people/types';
import { localDay } from '@/services/dates';

/** A new member has no address until one is typed, and is born today until somebody knows better. */
export const emptyMember = (): Omit<TeamMemberRecord, '_id' | 'email' | 'fullName' | 'countryCode'> => ({
  firstName: '',
  lastName: '',
  phoneNumber: '',
  roleName: '',
  reportTo: '',
  designation: '',
  dateOfBirth: localDay(new Date()),
});

export const emptyRole = (): Pick<RoleRecord, 'roleName' | 'description' | 'features' | 'isAddedInAllProjects'> => ({
  roleName: '',
  description: '',
  features: rolePermissionTemplate(),
  isAddedInAllProjects: false,
});
