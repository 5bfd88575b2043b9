import type { NavigatorScreenParams } from '@react-navigation/native';
import type { CheckoutDetails, StoragePack } from '@/domain/billing/types';
import type { ChosenFile } from '@/domain/chat/media';
import type { ChatAttachment, ChatProject, ClientChannel, PersonalChatParams, RoomEntry } from '@/domain/chat/types';
import type { CompanyData, CompanyLocation, CompanySettingDetails } from '@/domain/company/types';
import type { FileContainer, FileFeedbackEntry, FileObj } from '@/domain/drawings/types';
import type { ProjectToolKey } from '@/domain/features';
import type { FileRecord, FileSiteIssue, FileTab, FolderRecord, SelectedFileEntry } from '@/domain/files/types';
import type { LeadRecord } from '@/domain/leads/types';
import type { MomRecord } from '@/domain/minutes/types';
import type { Observation } from '@/domain/observations/types';
import type { NameMap, PoAccess, PurchaseOrderRecord } from '@/domain/orders/types';
import type { KnownUser } from '@/domain/people/requests';
import type { RoleOption, RoleToEdit, TeamMemberRecord } from '@/domain/people/types';
import type { QuoData, WorkOrderRecord } from '@/domain/quotations/types';
import type { ReportProject } from '@/domain/reports/types';
import type { TaskRecord, TaskSpecificTabParams } from '@/domain/tasks/types';
import type { TimelineRecord } from '@/domain/timelines/types';

type TaskTabRoutes = { 'Project View': undefined; 'Task View': undefined };

export type StaffHomeRoutes = {
  Home: undefined;
  Tools: undefined;
  Create: undefined;
  Chat: undefined;
  Task: NavigatorScreenParams<TaskTabRoutes> | undefined;
};

/** For the screens that attach a project's files to a message, in a channel or a private room. */
type MediaParams = {
  projectId: string;
  project: ChatProject;
  roomId: string;
  fileType: 'image' | 'file';
  paramsOfPersonalChatScreen?: PersonalChatParams;
};

type ProjectParams = { projectId: string; projectName?: string };

/** The parameters of every staff screen, in the order in which the staff stack registers them. */
export type StaffRoutes = {
  Admin_PMHome: NavigatorScreenParams<StaffHomeRoutes> | undefined;
  TaskTab: NavigatorScreenParams<TaskTabRoutes> | undefined;
  Create_Task: undefined;
  Single_Task: { mainTaskId: string; selectedTab?: number; fullTaskObj?: TaskRecord };
  FromQuotation_Screen: { workOrderArr: WorkOrderRecord[] };
  Material_Request: ProjectParams;
  Create_Task_V2: ProjectParams;
  Edit_Single_Timeline: { timeline: TimelineRecord };
  Raise_Observation: undefined;
  /** `selectedTab` (later `taskSelectedTab`) is the list of tasks to reload once an observation is accepted as a task. */
  View_Observation: { projectId: string; selectedTab?: number };
  Single_Observation: { observation: Observation; selectedTab: number; taskSelectedTab?: number };
  Accept_Observation: { projectName: string; taskName: string; observation: Observation; taskSelectedTab?: number };
  Create_Report: { cameFrom?: string } | undefined;
  Create_Report_TasksPage: { selectedTab?: number } | undefined;
  /** `saveId` is the id of the report: if the app sends the report twice, the services store it once. */
  Create_Report_MRPage: { selectedProjectId: string; selectedProjectName: string; selectedTab?: number; saveId: string };
  Create_Report_MRNew: undefined;
  ViewSingleReport: { reportId: string };
  SelectedProjectsToUpdateTask: undefined;
  materialReqSelectedProjectsScreen: { selectedProjects: ReportProject[] };
  SelectProjectsToUpdateTasksScreen: undefined;
  SelectProjectsForMaterialReqScreen: undefined;
  DailyProgressReportScreen: undefined;
  Leads_Home: { cameFrom?: string } | undefined;
  /** `data` is the lead from the list. The screen shows it until the lead itself is loaded. */
  Single_Lead: { data: LeadRecord; compDetails?: Partial<CompanySettingDetails> };
  Add_Lead: { addNewLead: boolean; leadDetails?: LeadRecord | [] };
  Select_Project: { cameFrom: ProjectToolKey };
  Create_Project: { existingLead?: LeadRecord; cameFrom?: string } | undefined;
  Project_Home: ProjectHomeParams;
  Accounts_Home: Partial<ProjectParams> | undefined;
  Project_List: { cameFrom?: string } | undefined;
  Single_Project: ProjectParams & { compDetails?: Partial<CompanySettingDetails> };
  'T&C': { vendorId: string; screen: string; compDetails?: Partial<CompanySettingDetails> };
  Vendor_POs: { vendorId: string; vendorName: string; compDetails?: Partial<CompanySettingDetails> };
  PO_TnP: { poId: string; screen: string; compDetails?: Partial<CompanySettingDetails> };
  Po_Feedback: { poId: string; vendorId: string };
  PoLogs: { poId: string; po_number: string };
  SinglePoDetails: { poId: string; /** The order from the list. It shows until the whole order is loaded. */ listed?: PurchaseOrderRecord; assignedData2?: NameMap; approvalStatusNew?: PoAccess };
  Mom_Home: Partial<ProjectParams>;
  Single_Mom: { data: MomRecord; projectName?: string };
  Create_Mom: { projectId: string; data?: MomRecord; cameFrom?: string };
  CreateMoms: {
    projectId?: string;
    type: string;
    projectName?: string;
    cameFrom?: string;
    draftmom?: MomRecord;
    moms?: unknown;
  };
  Files_Home: ProjectParams & { /** The tab that opens first instead of the folders. */ tab?: FileTab };
  Drawings_Home: ProjectParams & { clientId?: string };
  Select_Files: undefined;
  Approval_Request: { projectId: string; fileDetails?: SelectedFileEntry };
  Create_Transmittal: { projectId: string; fileDetails?: SelectedFileEntry };
  Create_Issue: { projectId: string; fileDetails?: SelectedFileEntry };
  File_Details_2: { projectId: string; item: FileRecord };
  Folder_Details: { projectId: string; item: FolderRecord };
  Inside_Folder: { folderObj: FileContainer; projectId?: string; clientId?: string; /** The address of the list that contains the folder. */ url?: string };
  File_Details: { fileObj: FileObj };
  Version_History: { uuId: string; fileName?: string };
  Feedback: {
    fileName: string;
    /** The address of the list that contains the file. */
    url: string;
    userId: string;
    /** The id of the list's entry that contains the file. */
    id: string;
    fileId: string;
    feedbacks?: FileFeedbackEntry[];
    isImage?: boolean;
    /** Whether the client sees the file, as far as the list knows. */
    isShared?: boolean;
  };
  Open_File: undefined;
  Quotation_Home: ProjectParams;
  Single_Quotation: { quoData: QuoData; Payload?: QuoData; compDetails?: Partial<CompanySettingDetails> };
  WOItem_Card: { data: WorkOrderRecord };
  Manage_Team: undefined;
  /** If the user came from a member's form, as `cameFrom` says, that form then selects the new role. */
  EditRoleScreen: { roleDetailsToEdit?: RoleToEdit; addNewRole?: boolean; cameFrom?: 'MemberDetails' };
  /** With "userCard" the screen shows the member, with "AddNewBottomSheet" it adds a new one, otherwise it edits them. */
  MemberDetails: { user: Partial<TeamMemberRecord>; cameFrom?: 'userCard' | 'AddNewBottomSheet' };
  ResetPasswordScreen: { user: Pick<TeamMemberRecord, '_id'> };
  Notification: { featuresList: string[] };
  /** `project` is a row of the chat tab, whose `_id` is the channel's, or a project's own record. */
  Single_Chat: { project: { _id: string } & Partial<Pick<RoomEntry, 'projectId' | 'projectName' | 'roomName'>> };
  Send_Files: Omit<MediaParams, 'projectId' | 'fileType'> & { selectedFiles: (ChatAttachment & { uuId: string })[] };
  Select_Media_Screen: MediaParams;
  PersonalChatScreen: PersonalChatParams;
  ChannelInfo: { channelId: string; currentProject: ChatProject };
  Attendance_Records: undefined;
  Profile: undefined;
  MyCompany: { companyData: CompanyData | []; editable: boolean; addCompany: boolean };
  Timelines_Home: ProjectParams;
  Single_Timeline: { timeline: TimelineRecord; cameFrom?: 'client' };
  Edit_Team_Member: { user: TeamMemberRecord; rolesArr?: RoleOption[] };
  Add_New_Member: { rolesArr?: RoleOption[] };
  MyPermissions: undefined;
  'TaskSpecificTab-Dpr': { data: TaskRecord; cameFrom: 'DPR' };
  TaskSpecificTab: TaskSpecificTabParams;
  addOutsideIssue: undefined;
  editTask: { data: TaskRecord };
  CompanySettingMainScreen: undefined;
  AddOrEditLocation: { companyId: string; isEditingLocation: boolean; locationToEdit?: CompanyLocation };
  CompanyAttendance: { companySettingDetails?: Partial<CompanySettingDetails> };
  CompanyHolidaysScreen: undefined;
  CompanyWorkingTimeScreen: undefined;
  AllInvoice: undefined;
  AllPayments: undefined;
  SelectStoragePlan: undefined;
  PersonalDetailsForCheckout: { selectedPlan: StoragePack };
  CheckoutSummery: { selectedPlan: StoragePack; personalDetails: CheckoutDetails };
  CreateRfi: ProjectParams;
  SingleItem: { itemUid: string };
  MaterialIssued: { projId: string };
  MaterialReceved: { projId: string };
  newReports: { cameFrom?: string } | NavigatorScreenParams<ReportRoutes> | undefined;
  SelectProjectsForTDPR: undefined;
  SelectUsersForTDPR: { selectedProjectsIds: string[] };
  AddRemarksForTDPR: undefined;
  GenerateReportForTDPRScreen: undefined;
};

type TeamReport = 'SelectProjectsForTDPR' | 'SelectUsersForTDPR' | 'AddRemarksForTDPR' | 'GenerateReportForTDPRScreen';

/** The stack inside `newReports`. Team reports open in the staff stack, which also has their screens. */
export type ReportRoutes = {
  'Reports Root': undefined;
  DailyProjectReport: undefined;
  ReportScreen: undefined;
  TDPR: undefined;
  AddRemarksWPR: undefined;
  SelectProjectsCPR: undefined;
  SelectUsersCPR: { selectedProjects: string[] };
  SelectTaskTypes: { params: { selectedUsers: string[] } };
  AddRemarksCPR: { params: { selectedTasks: string[] } };
  CPR: undefined;
} & Pick<StaffRoutes, TeamReport>;

type FolderParams = { projectId: string; item: FolderRecord };

/** The stack inside a project's files. A folder of level 1 opens in the first folder screen, and so on. */
export type FilesRoutes = {
  'Main Stack': undefined;
  'Inside Folder': FolderParams;
  'Inside Folder 2': FolderParams;
  'Inside Folder 3': FolderParams;
  'Site Issue Specific': { projectId: string; item: FileSiteIssue };
};

export type ProjectHomeParams = {
  projectId: string;
  projectName?: string;
  clientInfo?: string;
  featuresList?: string[];
  projectStartDate?: string;
  projectEndDate?: string;
};

/** The user whom the onboarding screens pass on to each other. It never contains the temporary password. */
type Onboarding = { userDetails: KnownUser };

export type LoginRoutes = {
  Email: undefined;
  Password: { email: string };
  SIGN_UP: undefined;
  ProjectCode: undefined;
  Welcome: undefined;
  Login: undefined;
  ResetPasssword: undefined;
  VerifyOtpScreen: { email: string };
  WelcomeAfterOtpVerification: { email: string };
  RegisterAccount_Email: undefined;
  RegisterAccount_Otp: Onboarding & { email: string };
  SetPassword: Onboarding & { email: string };
  PersonalDetailsOfOnboardUsers: Onboarding;
  CompanyDetailsOfOnboardUsers: Onboarding;
  AddOnboardUsersByAdmin: Onboarding;
};

/** The project whose data a screen shows. An empty id means that there is none. */
type OfProject = { projectId: string };

/** An update opens a tab for the project that it is about. Without parameters a tab shows the client's current project. */
export type ClientTabRoutes = {
  Home: undefined;
  Tasks: OfProject | undefined;
  'My Project': undefined;
  Chat: OfProject | undefined;
  Updates: undefined;
};

type InChannel = { channelDetails: ClientChannel };

export type ClientRoutes = {
  Client_Home: NavigatorScreenParams<ClientTabRoutes> | undefined;
  Quotation: OfProject;
  Timelines: OfProject;
  Mom: OfProject;
  MomSpecific: { data: MomRecord };
  Drawings: OfProject;
  SingleQuotation: { quoData: QuoData; Payload?: QuoData };
  WoItemCard: { data: WorkOrderRecord };
  SingleChannel: InChannel & OfProject;
  SelectFromFilesScreen: InChannel & OfProject & { fileType: 'Image' | 'File' };
  SelectedFilesScreen: InChannel & { selectedFiles: ChosenFile[]; fileType: 'Image' | 'File' };
};

export type HomeOwnerRoutes = {
  Home: undefined;
  Notes: undefined;
  Profile: undefined;
  SingleChat: undefined;
  FilesAndMedia: undefined;
  MOM: undefined;
  SingleMOM: undefined;
  SingleTimeline: undefined;
};

export type RootRoutes = {
  Admin_PMStack: NavigatorScreenParams<StaffRoutes> | undefined;
  Client_Stack: NavigatorScreenParams<ClientRoutes> | undefined;
  LoginStack: NavigatorScreenParams<LoginRoutes> | undefined;
  HomeOwnerStack: NavigatorScreenParams<HomeOwnerRoutes> | undefined;
};
