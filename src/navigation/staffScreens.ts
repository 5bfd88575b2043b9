import type { ComponentType } from 'react';
import { Admin_Dashboard } from '@/screens/AppScreens/Admin_PM/adminDashboard/Admin_Dashboard';
import { lazyScreen } from './lazyScreen';
import type { StaffRoutes } from './routes';

/** The component of each staff route, in the order of registration. */
export const staffScreens: { [Route in keyof StaffRoutes]: ComponentType<object> } = {
  Admin_PMHome: Admin_Dashboard,
  TaskTab: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tasks/TaskTab/TaskTab').then((m) => m.TaskTab as ComponentType<object>),
  ),
  Create_Task: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tasks/Create/CreateNewTask').then((m) => m.CreateNewTask),
  ),
  Single_Task: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tasks/SingleTaskScreen').then((m) => m.SingleTaskScreen),
  ),
  FromQuotation_Screen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/NewMatReq/FromQuoScreen').then((m) => m.FromQuoScreen),
  ),
  Material_Request: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/NewMatReq/CreateMatReq').then((m) => m.CreateMatReq),
  ),
  Create_Task_V2: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/TasksV2/CreateTask/CreateTask').then((m) => m.CreateTask),
  ),
  Edit_Single_Timeline: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Timelines/EditSingleTimeline').then((m) => m.EditSingleTimeline),
  ),
  Raise_Observation: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Observations/RaiseObservation').then((m) => m.RaiseObservation),
  ),
  View_Observation: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Observations/VO').then((m) => m.VO),
  ),
  Single_Observation: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Observations/SingleObservation').then((m) => m.SingleObservation),
  ),
  Accept_Observation: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Observations/AcceptObservationScreen').then((m) => m.AcceptObservationScreen),
  ),
  Create_Report: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Reports/DPR').then((m) => m.DPR),
  ),
  Create_Report_TasksPage: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Reports/TasksPage').then((m) => m.TasksPage),
  ),
  Create_Report_MRPage: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Reports/MRPage').then((m) => m.MRPage),
  ),
  Create_Report_MRNew: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/NewMatReq/MRCreateNew').then((m) => m.MRCreateNew),
  ),
  ViewSingleReport: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Reports/ViewSingleReport').then((m) => m.ViewSingleReport),
  ),
  SelectedProjectsToUpdateTask: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Reports/SelectedProjectsToUpdateTask').then((m) => m.SelectedProjectsToUpdateTask),
  ),
  materialReqSelectedProjectsScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Reports/MaterialReqSelectedProjectsScreen').then(
      (m) => m.MaterialReqSelectedProjectsScreen,
    ),
  ),
  SelectProjectsToUpdateTasksScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Reports/SelectProjectsToUpdateTasksScreen').then((m) => m.SelectProjectsToUpdateTasksScreen),
  ),
  SelectProjectsForMaterialReqScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Reports/SelectProjectsForMaterialReqScreen').then((m) => m.SelectProjectsForMaterialReqScreen),
  ),
  DailyProgressReportScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Reports/DailyProgressReportScreen').then((m) => m.DailyProgressReportScreen),
  ),
  Leads_Home: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/LeadManagement/LeadsHome').then((m) => m.LeadsHome)),
  Single_Lead: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/LeadManagement/Detail/SingleLead').then((m) => m.SingleLead)),
  Add_Lead: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/LeadManagement/Form/AddLeads').then((m) => m.AddLeads)),
  Select_Project: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Projects/Picker/SelectProject').then((m) => m.SelectProject),
  ),
  Create_Project: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Projects/Create/CreateProject').then((m) => m.CreateProject),
  ),
  Project_Home: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Projects/Home/ProjectHome').then((m) => m.ProjectHome),
  ),
  Accounts_Home: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Accounts/AccountsHome').then((m) => m.AccountsHome),
  ),
  Project_List: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/PO/ProjectList').then((m) => m.ProjectList)),
  Single_Project: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/PO/SingleProject').then((m) => m.SingleProject)),
  'T&C': lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/PO/TermsandPay').then((m) => m.TermsandPay)),
  Vendor_POs: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/PO/VendorPOs').then((m) => m.VendorPOs)),
  PO_TnP: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/PO/TermsandPay').then((m) => m.POTermsandPay)),
  Po_Feedback: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/PO/PoFeedback').then((m) => m.PoFeedback)),
  PoLogs: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/PO/PoLogs').then((m) => m.PoLogs)),
  SinglePoDetails: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/PO/SinglePoDetails').then((m) => m.SinglePoDetails)),
  Mom_Home: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/MOM/MomHome').then((m) => m.MomHome)),
  Single_Mom: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/MOM/SingleMom').then((m) => m.SingleMom)),
  Create_Mom: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/MOM/older/CreateMom').then((m) => m.CreateMom)),
  CreateMoms: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/MOM/CreateMoms').then((m) => m.CreateMoms)),
  Files_Home: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManagerV2/FilesTab').then((m) => m.FilesTab)),
  Drawings_Home: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManager/FilesHome').then((m) => m.DrawingsHome)),
  // No screen navigates to this route: those that need the picker render it themselves, with its props.
  Select_Files: lazyScreen(() =>
    import('@/components/SelectFiles').then((m) => m.SelectFiles as ComponentType<object>),
  ),
  Approval_Request: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManagerV2/ApprovalRequest').then((m) => m.ApprovalRequest)),
  Create_Transmittal: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManagerV2/CreateTransmittal').then((m) => m.CreateTransmittal)),
  Create_Issue: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManagerV2/CreateIssue').then((m) => m.CreateIssue)),
  File_Details_2: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManagerV2/Details').then((m) => m.FileDetails2)),
  Folder_Details: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManagerV2/Details').then((m) => m.FolderDetails)),
  Inside_Folder: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManager/InsideFolder').then((m) => m.InsideFolder)),
  File_Details: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManager/FileDetails').then((m) => m.FileDetails)),
  Version_History: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManager/VersionHistory').then((m) => m.VersionHistory)),
  Feedback: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManager/Feedback').then((m) => m.Feedback)),
  Open_File: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/FileManager/OpenFile').then((m) => m.OpenFile)),
  Quotation_Home: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/Quotation/QuotationHome').then((m) => m.QuotationHome)),
  Single_Quotation: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Quotation/SingleQuotation').then((m) => m.SingleQuotation),
  ),
  WOItem_Card: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Tools/Quotation/WOItemCard').then((m) => m.WOItemCard)),
  Manage_Team: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/ManageTeam/ManageTeam').then((m) => m.ManageTeam)),
  EditRoleScreen: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/ManageTeam/Roles/EditRoleScreen').then((m) => m.EditRoleScreen)),
  MemberDetails: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/ManageTeam/Members/MemberDetails').then((m) => m.MemberDetails)),
  ResetPasswordScreen: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/ManageTeam/Members/ResetPasswordScreen').then((m) => m.ResetPasswordScreen)),
  Notification: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/adminDashboard/Notifications/NotificationScreen').then((m) => m.NotificationScreen),
  ),
  Single_Chat: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Chat/SingleChat').then((m) => m.SingleChat)),
  Send_Files: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Chat/SendFiles').then((m) => m.SendFiles)),
  Select_Media_Screen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Chat/SelectMediaScreen').then((m) => m.SelectMediaScreen),
  ),
  PersonalChatScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Chat/PersonalChatScreen').then((m) => m.PersonalChatScreen),
  ),
  ChannelInfo: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Chat/ChannelInfo').then((m) => m.ChannelInfo)),
  Attendance_Records: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/adminDashboard/Attendance/AttendanceRecords').then((m) => m.AttendanceRecords),
  ),
  Profile: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Profile/Profile').then((m) => m.Profile),
  ),
  MyCompany: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Profile/MyCompany').then((m) => m.MyCompany),
  ),
  Timelines_Home: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Timelines/TimelinesHome').then((m) => m.TimelinesHome),
  ),
  Single_Timeline: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Timelines/SingleTimeline').then((m) => m.SingleTimeline),
  ),
  Edit_Team_Member: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/ManageTeam/Older/EditTeamMemberScreen').then((m) => m.EditTeamMemberScreen)),
  Add_New_Member: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/ManageTeam/Older/AddNewMemberScreen').then((m) => m.AddNewMemberScreen)),
  MyPermissions: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/ManageTeam/MyPermissions').then((m) => m.MyPermissions)),
  'TaskSpecificTab-Dpr': lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/TaskSpecific/Dpr/TaskSpecificTab').then((m) => m.TaskSpecificTab),
  ),
  TaskSpecificTab: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/TaskSpecific/TaskSpecificScreen').then((m) => m.TaskSpecificScreen),
  ),
  addOutsideIssue: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/OutsideAddIssue/AddNewIssue').then((m) => m.AddNewIssue),
  ),
  editTask: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/TaskSpecific/Edit/EditTask').then((m) => m.EditTask),
  ),
  CompanySettingMainScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/CompanySettingMainScreen').then((m) => m.CompanySettingMainScreen),
  ),
  AddOrEditLocation: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/AddOrEditLocation').then((m) => m.AddOrEditLocation),
  ),
  CompanyAttendance: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/CompanyAttendance').then((m) => m.CompanyAttendance),
  ),
  CompanyHolidaysScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/CompanyHolidaysScreen').then((m) => m.CompanyHolidaysScreen),
  ),
  CompanyWorkingTimeScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/CompanyWorkingTimeScreen').then((m) => m.CompanyWorkingTimeScreen),
  ),
  AllInvoice: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/Billing/AllInvoice').then((m) => m.AllInvoice),
  ),
  AllPayments: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/Billing/AllPayments').then((m) => m.AllPayments),
  ),
  SelectStoragePlan: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/Billing/SelectStoragePlan').then((m) => m.SelectStoragePlan),
  ),
  PersonalDetailsForCheckout: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/Billing/PersonalDetailsForCheckout').then((m) => m.PersonalDetailsForCheckout),
  ),
  CheckoutSummery: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/CompanySetting/Billing/CheckoutSummery').then((m) => m.CheckoutSummery),
  ),
  CreateRfi: lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Rfi/CreateRfi').then((m) => m.CreateRfi)),
  SingleItem: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Inventory/SingleItem').then((m) => m.SingleItem),
  ),
  MaterialIssued: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Inventory/MaterialIssued').then((m) => m.MaterialIssued),
  ),
  MaterialReceved: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/Inventory/MaterialReceved').then((m) => m.MaterialReceved),
  ),
  newReports: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/NewReports/Reports').then((m) => m.Reports),
  ),
  SelectProjectsForTDPR: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/NewReports/SelectProjectsForTDPR').then((m) => m.SelectProjectsForTDPR),
  ),
  SelectUsersForTDPR: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/NewReports/SelectUsersForTDPR').then((m) => m.SelectUsersForTDPR),
  ),
  AddRemarksForTDPR: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/NewReports/AddRemarksForTDPR').then((m) => m.AddRemarksForTDPR),
  ),
  GenerateReportForTDPRScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Admin_PM/Tools/NewReports/GenerateReportForTDPRScreen').then((m) => m.GenerateReportForTDPRScreen),
  ),
};
