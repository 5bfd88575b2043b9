import { approvalIcon, lookOf, type Target, targetOf } from './features';

const staffHome: Target = { tab: undefined };

test.each<[string, Target]>([
  ['task', { tasks: 'Assigned By Me' }],
  ['Task Manager', { tasks: 'Assigned By Me' }],
  ['RFI', { tasks: 'My Task' }],
  ['snag', { tasks: 'My Task' }],
  ['Chat', { tab: 'Chat' }],
  ['CHAT', { tab: 'Chat' }],
  ['Accounts', { screen: 'Accounts_Home' }],
  ['file manager', { screen: 'Files_Home' }],
  ['file Manager', { screen: 'Files_Home' }],
  ['drawings', { screen: 'Drawings_Home' }],
  ['projects', { screen: 'Project_Home' }],
  ['Project Management', { screen: 'Project_Home' }],
  ['MOM', { screen: 'Mom_Home' }],
  ['PO', { screen: 'Single_Project' }],
  ['Quotation', { screen: 'Quotation_Home' }],
  ['Attendence', { screen: 'Attendance_Records' }],
  ...['Attendance', 'Task', 'tasks', 'File Manager', 'Rfi', 'Snag', 'constructor', ''].map((name): [string, Target] => [name, staffHome]),
])('"%s"', (featureName, target) => expect(targetOf({ featureName, projectId: 'villa' })).toEqual(target));

test.each(['projects', 'Project Management'])('"%s" opens no project within its home, nor one without an id', (featureName) => {
  expect(targetOf({ featureName, projectId: 'villa' }, true)).toEqual(staffHome);
  expect(targetOf({ featureName, projectId: '' })).toEqual(staffHome);
});

test('a notice of orders that names no project leads to the list of all', () => {
  expect(targetOf({ featureName: 'vendor', projectId: '' })).toEqual({ screen: 'Project_List' });
});

test.each<[string, string, Target]>([
  ['Team Management', 'accessPanel', { screen: 'Manage_Team' }],
  ['Team Management', 'companyDetails', { screen: 'MyPermissions' }],
  ['Company Setting', 'companyDetails', { screen: 'CompanySettingMainScreen' }],
  ['Company Setting', 'accessPanel', staffHome],
  ['Leads', 'crm', { screen: 'Leads_Home' }],
  ['LMS', 'crm', { screen: 'Leads_Home' }],
  ['LMS', 'pmt', staffHome],
])('"%s" leads who may use %s where they can read of it', (featureName, key, target) => {
  expect(targetOf({ featureName, projectId: '' }, false, (one) => one === key)).toEqual(target);
});

test('approvals spell their features in their own way', () => {
  expect(['File Manager', 'file manager', 'Vendor & PO'].map(approvalIcon)).toEqual(['files', 'staff', 'orders']);
});

test('a notice shows its feature, also by the name that approvals use', () => {
  expect(['Task Manager', 'tasks', 'Vendor & PO', 'constructor'].map((name) => lookOf(name).icon)).toEqual(['tasks', 'tasks', 'orders', 'staff']);
});
