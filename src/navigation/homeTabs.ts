// The areas whose lists stand on the staff home, too.
export { LeadsHome } from '@/screens/AppScreens/Admin_PM/LeadManagement/LeadsHome';
export { Projects } from '@/screens/AppScreens/Admin_PM/Projects/List/Projects';
export { TaskTab } from '@/screens/AppScreens/Admin_PM/Tasks/TaskTab/TaskTab';
