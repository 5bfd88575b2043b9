import type { CompanySettingDetails } from '../company/types';

/** 1 active, 2 inactive, 3 completed. */
export type ProjectStatus = 1 | 2 | 3;

/** A project as the services return it. Dates are ISO texts, people are user ids. */
export type ProjectRecord = {
  _id: string;
  name: string;
  clientId: string;
  clientName: string;
  clientEmail: string;
  /** Whether staff may correct that address. Lists of projects and a firm's own services lack this field. */
  canCorrectEmail?: boolean;
  /** The id of the user who created the project. */
  userId: string;
  projectAdmin: string;
  projectAdminName: string;
  teamMembers: string[];
  /** All people on the project, including its client. */
  projectMembers: { _id: string; isClient: boolean }[];
  location: string;
  city: string;
  /** Undefined when the address was not found on the map. */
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
  /** The budget as the user typed it. */
  budget?: string;
  area?: string;
  areaUnit?: string;
  gstBillTo?: string;
  expectedStartDate?: string;
  expectedDeliveryDate?: string;
  notes: { text: string; createdate: string }[];
  attachments: { links: string }[];
};

/** The fields that lists need to let the user pick a project. */
export type ActiveProject = Pick<ProjectRecord, '_id' | 'name' | 'location' | 'city' | 'updatedAt'>;

/** The project that an edit modal changes, with its client's details from the accounts service. */
export type ProjectEditRecord = ProjectRecord & {
  firstName: string;
  lastName: string;
  pinCode: string;
  phoneNumber: string;
  /** 1 once the client was invited. */
  joinStatus?: number;
  // What the user has typed or picked in the modal; undefined before that.
  address?: string;
  newPlace?: { latitude: number; longitude: number };
  /** The city in which the app has found the place. Undefined if the user has moved the map since, or only opened the modal. */
  foundIn?: string;
};

/** A colleague who can work on a project. */
export type TeamMemberEntry = {
  memberId: string;
  memberName: string;
  email: string;
  /** Empty, null or undefined without a picture. */
  profilePicture?: string | null;
};

export type ProjectCounts = { active: number; inActive: number; completed: number };

/** The props that the project's home screen passes to each tab. */
export type ProjectTabProps = {
  projectId: string;
  /** The name with which the screen was opened; undefined when only the id was known. */
  projectName?: string;
  /** The current name; undefined until the project is loaded. */
  name?: string;
  compDetails: Partial<CompanySettingDetails>;
};
