import dayjs from 'dayjs';
import { rolePermissionTemplate } from '@/domain/people/rights';
import type { RoleRecord, TeamMemberRecord } from '@/domain/people/types';

/** A new member has no address until one is typed, and is born today until somebody knows better. */
export const emptyMember = (): Omit<TeamMemberRecord, '_id' | 'email' | 'fullName' | 'countryCode'> => ({
  firstName: '',
  lastName: '',
  phoneNumber: '',
  roleName: '',
  reportTo: '',
  designation: '',
  dateOfBirth: dayjs().format('YYYY-MM-DD'),
});

export const emptyRole = (): Pick<RoleRecord, 'roleName' | 'description' | 'features' | 'isAddedInAllProjects'> => ({
  roleName: '',
  description: '',
  features: rolePermissionTemplate(),
  isAddedInAllProjects: false,
});
