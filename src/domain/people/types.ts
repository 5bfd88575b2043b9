import type { RightsMap } from './rights';

/** A role as the services list it. */
export type RoleRecord = {
  _id: string;
  /** Members refer to their role by this name. */
  roleName: string;
  description: string;
  features: RightsMap;
  /** Whether members with this role are on the team of every project. */
  isAddedInAllProjects: boolean;
  haveAttendence: boolean;
  /** Set only for standard roles. */
  roleType?: 'Pre-defined';
  /** The id of the role's creator; undefined for standard roles. */
  adminId?: string;
  createdAt: string;
  updatedAt?: string;
};

/** A role in the editor: an existing one, or a new one without an id. */
export type RoleToEdit = Pick<RoleRecord, 'roleName' | 'description' | 'features' | 'isAddedInAllProjects'> & Partial<RoleRecord>;

/** A role to choose in the older member forms. */
export type RoleOption = { id: string; name: string; features: RightsMap; haveAttendence?: boolean };

export type DesignationRecord = { _id: string; designationName: string; createdAt: string; /** The creator's id. */ userId: string };

/** A staff member of the firm. */
export type TeamMemberRecord = {
  _id: string;
  firstName: string;
  lastName: string;
  fullName: string;
  email: string;
  phoneNumber: string;
  countryCode: string;
  dateOfBirth: string;
  /** The name of the designation, not its id. */
  designation: string;
  /** The full name of the colleague whom the member reports to. */
  reportTo: string;
  roleName: string;
};

/** A colleague whom the user can chat with. */
export type Contact = { _id: string; fullName: string; email: string; imageUrl: string };
