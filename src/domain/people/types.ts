import type { RightsMap } from './rights';

/** A role as the services list it. */
export type RoleRecord = {
  _id: string;
  /** Members are found by it. */
  roleName: string;
  description: string;
  features: RightsMap;
  /** Its members are on the team of every project. */
  isAddedInAllProjects: boolean;
  haveAttendence: boolean;
  /** Only of the standard roles. */
  roleType?: 'Pre-defined';
  /** Who made it; nobody made the standard ones. */
  adminId?: string;
  createdAt: string;
  updatedAt?: string;
};

/** One that is there already, or a new one. */
export type RoleToEdit = Pick<RoleRecord, 'roleName' | 'description' | 'features' | 'isAddedInAllProjects'> & Partial<RoleRecord>;

/** A role to pick, as the older editors know it. */
export type RoleOption = { id: string; name: string; features: RightsMap; haveAttendence?: boolean };

export type DesignationRecord = { _id: string; designationName: string; createdAt: string; /** Who made it. */ userId: string };

/** A member of the firm. */
export type TeamMemberRecord = {
  _id: string;
  firstName: string;
  lastName: string;
  fullName: string;
  email: string;
  phoneNumber: string;
  countryCode: string;
  dateOfBirth: string;
  /** The designation's name. */
  designation: string;
  /** The full name of whom they report to. */
  reportTo: string;
  roleName: string;
};

/** A colleague to write to. */
export type Contact = { _id: string; fullName: string; email: string; imageUrl: string };
