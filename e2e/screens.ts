import type { ClientRoutes, HomeOwnerRoutes, LoginRoutes, StaffRoutes } from '../src/navigation/routes.ts';

/** A route with its parameters, if it has any. */
type ScreenOf<Routes> = { [Route in keyof Routes]: [Route, Routes[Route]?] }[keyof Routes];
type Screen = ScreenOf<StaffRoutes>;

/** Requests a path from the services as the user who looks at the screens. */
export type Get = <Answer>(path: string) => Promise<Answer>;

type Named = { _id: string; name: string };

/** Returns the main screens of staff, with records of the sample firm. Add a line for each new screen. */
export async function mainScreens(get: Get): Promise<Screen[]> {
  const projects = await get<Named[]>('/api/projects/get-active-projects');
  const { _id: projectId, name: projectName } = projects.find(({ name }) => name === 'Iyer Residence')!;
  const project = { projectId, projectName };

  /** Returns the records that a path lists for a project. Tries one project after another until one has some. */
  async function listed<Kind>(path: string): Promise<Kind[]> {
    for (const { _id } of [{ _id: projectId }, ...projects]) {
      const found = await get<Kind[]>(`${path}projectId=${_id}`);
      if (found.length > 0) return found;
    }
    throw new Error(`No project has any of ${path}`);
  }
  const [quotation] = await listed<StaffRoutes['Single_Quotation']['quoData']>('/api/main-quotation/get-all-boq-projectId?');
  const [workOrder] = await listed<StaffRoutes['WOItem_Card']['data']>('/api/main-quotation/get-wo-by-projectId?');
  const [order] = await listed<{ _id: string; projectId: string; vendorId: string; po_number: string }>('/api/vendorAssign/get-po?type=1&');
  const [item] = await listed<StaffRoutes['SingleItem']>('/api/inventory/get-inventory-items?');
  const [minutes] = await listed<StaffRoutes['Single_Mom']['data']>('/api/mom2/get-mom?isDraft=0&');
  const [observation] = await listed<StaffRoutes['Single_Observation']['observation']>('/api/timelines2/get-observations?type=1&');
  const [timeline] = await listed<StaffRoutes['Single_Timeline']['timeline']>('/api/timelines2/get-timelines?');
  const [folder] = await listed<StaffRoutes['Folder_Details']['item']>('/api/file/get-default-folders?');
  const [drawings] = await listed<StaffRoutes['Inside_Folder']['folderObj']>('/api/file-manager/get-files?type=1&');
  const [channel] = await listed<StaffRoutes['Single_Chat']['project']>('/rooms/get-room-by-projectId?');
  const { data: leads } = await get<{ data: { data: StaffRoutes['Single_Lead']['data'][] } }>('/user/newleads?pageNo=0');
  const tasks = await get<StaffRoutes['editTask']['data'][]>('/api/timelines2/get-all-tasks');
  const kinds = new Map(tasks.map((task) => [task.taskType, task]));

  return [
    ['Admin_PMHome', { screen: 'Home' }],
    ['Admin_PMHome', { screen: 'Tools' }],
    ['Admin_PMHome', { screen: 'Create' }],
    ['Admin_PMHome', { screen: 'Task', params: { screen: 'Project View' } }],
    ['Admin_PMHome', { screen: 'Task', params: { screen: 'Task View' } }],
    ['Notification', { featuresList: [] }],
    ['Single_Chat', { project: channel }],
    ['Attendance_Records'],
    // Work
    ...[...kinds.values()].map((task): Screen => ['TaskSpecificTab', { id: task._id, data: task }]),
    ['Create_Task'],
    ['Create_Task_V2', project],
    ['addOutsideIssue'],
    ['CreateRfi', project],
    ['Raise_Observation'],
    ['View_Observation', { projectId }],
    ['Single_Observation', { observation, selectedTab: 0 }],
    ['Timelines_Home', project],
    ['Single_Timeline', { timeline }],
    ['Edit_Single_Timeline', { timeline }],
    // Leads, team, company
    ['Leads_Home'],
    ['Single_Lead', { data: leads.data[0] }],
    ['Add_Lead', { addNewLead: true }],
    ['Manage_Team'],
    ['EditRoleScreen', { addNewRole: true }],
    ['Add_New_Member', {}],
    ['MyPermissions'],
    ['Profile'],
    ['CompanySettingMainScreen'],
    ['CompanyAttendance', {}],
    ['CompanyHolidaysScreen'],
    ['CompanyWorkingTimeScreen'],
    ['AllInvoice'],
    ['SelectStoragePlan'],
    // Projects
    ['Select_Project', { cameFrom: 'timelines' }],
    ['Create_Project'],
    ['Project_Home', project],
    // Money and material
    // The accounts are those of the project that was opened last.
    ['Project_Home', { projectId: workOrder.projectId }],
    ['Accounts_Home'],
    ['Project_List'],
    ['Single_Project', { projectId: order.projectId }],
    ['SinglePoDetails', { poId: order._id }],
    ['PoLogs', { poId: order._id, po_number: order.po_number }],
    ['Quotation_Home', { projectId: quotation.projectId }],
    ['Single_Quotation', { quoData: quotation }],
    ['WOItem_Card', { data: workOrder }],
    ['Material_Request', project],
    ['MaterialReceved', { projId: projectId }],
    ['MaterialIssued', { projId: projectId }],
    ['SingleItem', item],
    // Minutes, files, reports
    ['Mom_Home', project],
    ['Single_Mom', { data: minutes }],
    ['CreateMoms', { ...project, type: 'Minutes' }],
    ['Files_Home', project],
    ['Drawings_Home', project],
    ['Folder_Details', { projectId, item: folder }],
    ['Inside_Folder', { folderObj: drawings, projectId }],
    ['newReports'],
    ['Create_Report'],
    ['Create_Report_TasksPage'],
    ['DailyProgressReportScreen'],
  ];
}

/** Returns the main screens of a client, with records of the client's project. */
export async function clientScreens(get: Get, projectId: string): Promise<ScreenOf<ClientRoutes>[]> {
  const first = async <Kind>(path: string) => (await get<Kind[]>(`${path}projectId=${projectId}`))[0];
  const quoData = await first<ClientRoutes['SingleQuotation']['quoData']>('/api/main-quotation/get-all-boq-projectId?');
  const workOrder = await first<ClientRoutes['WoItemCard']['data']>('/api/main-quotation/get-wo-by-projectId?');
  const minutes = await first<ClientRoutes['MomSpecific']['data']>('/api/mom2/get-mom?isDraft=0&');
  const channelDetails = await first<ClientRoutes['SingleChannel']['channelDetails']>('/rooms/get-room-by-projectId?');
  return [
    ['Client_Home', { screen: 'Home' }],
    ['Client_Home', { screen: 'Tasks' }],
    ['Client_Home', { screen: 'My Project' }],
    ['Client_Home', { screen: 'Chat' }],
    ['Client_Home', { screen: 'Updates' }],
    ['Quotation', { projectId }],
    ['SingleQuotation', { quoData }],
    ['WoItemCard', { data: workOrder }],
    ['Timelines', { projectId }],
    ['Mom', { projectId }],
    ['MomSpecific', { data: minutes }],
    ['Drawings', { projectId }],
    ['SingleChannel', { channelDetails, projectId }],
  ];
}

export const homeOwnerScreens: ScreenOf<HomeOwnerRoutes>[] = [
  ['Home'],
  ['Notes'],
  ['Profile'],
  ['SingleChat'],
  ['FilesAndMedia'],
  ['MOM'],
  ['SingleMOM'],
  ['SingleTimeline'],
];

const email = 'tara@boseinteriors.example';
const userDetails = { _id: '1', email, fullName: 'Tara Bose' };

/** The screens of a sign-in, and those that only a user's first sign-in shows. */
export const loginScreens: ScreenOf<LoginRoutes>[] = [
  ['Email'],
  ['Password', { email }],
  ['SIGN_UP'],
  ['ProjectCode'],
  ['Welcome'],
  ['Login'],
  ['ResetPasssword'],
  ['VerifyOtpScreen', { email }],
  ['RegisterAccount_Email'],
  ['RegisterAccount_Otp', { email, userDetails }],
  ['SetPassword', { email, userDetails }],
  ['PersonalDetailsOfOnboardUsers', { userDetails }],
  ['CompanyDetailsOfOnboardUsers', { userDetails }],
  ['AddOnboardUsersByAdmin', { userDetails }],
];
