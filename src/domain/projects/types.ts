import type { CompanySettingDetails } from '../company/types';

/** 1 active, 2 inactive, 3 completed. */
export type ProjectStatus = 1 | 2 | 3;

/** A project as the project service answers it. Dates are ISO texts, people are user ids. */
export type ProjectRecord = {
  _id: string;
  name: string;
  clientId: string;
  clientName: string;
  clientEmail: string;
  /** Who created the project. */
  userId: string;
  projectAdmin: string;
  projectAdminName: string;
  teamMembers: string[];
  /** Everybody on the project, its client included. */
  projectMembers: { _id: string; isClient: boolean }[];
  location: string;
  city: string;
  /** Absent when the address was never found on the map. */
  latitude?: number;
  longitude?: number;
  status: ProjectStatus;
  startDate?: string;
  endDate?: string;
  createdAt: string;
  updatedAt: string;
  /** The latest change of the project or of anything in it. */
  latestUpdatedAt: string;
  newApprovalsCount: number;
  newTasksCount: number;
  newCommentsCount: number;
  /** 0 individual, 1 corporate. */
  kycType: 0 | 1;
  companyName?: string;
  /** As typed. */
  budget?: string;
  area?: string;
  areaUnit?: string;
  gstBillTo?: string;
  expectedStartDate?: string;
  expectedDeliveryDate?: string;
  notes: { text: string; createdate: string }[];
  attachments: { links: string }[];
};

/** What lists to pick a project from need of each. */
export type ActiveProject = Pick<ProjectRecord, '_id' | 'name' | 'location' | 'city' | 'updatedAt'>;

/** The project that an edit modal works on, with what the accounts service knows of its client. */
export type ProjectEditRecord = ProjectRecord & {
  firstName: string;
  lastName: string;
  pinCode: string;
  phoneNumber: string;
  // As typed or picked in the modal; absent before.
  address?: string;
  newPlace?: { latitude: number; longitude: number };
  newAdmin?: { id: string; name: string };
  newMembers?: string[];
};

/** Somebody who can work on a project. */
export type TeamMemberEntry = {
  memberId: string;
  memberName: string;
  email: string;
  /** Empty or absent when there is none. */
  profilePicture?: string | null;
};

export type ProjectCounts = { active: number; inActive: number; completed: number };

/** What a project's home gives each of its tabs. */
export type ProjectTabProps = {
  projectId: string;
  /** As the screen was opened with; absent where only the id was known. */
  projectName?: string;
  /** As the project is called now; absent until it is loaded. */
  name?: string;
  compDetails: Partial<CompanySettingDetails>;
};
