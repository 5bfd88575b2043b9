import { applySwitchChange, featureLabel, flagHint, flagLabel, isLockedSwitch, rolePermissionTemplate, type RightsMap } from './rights';

/** Returns the flags that are on in these features, as "feature.flag". */
const on = (map: RightsMap, ...features: string[]) =>
  features.flatMap((feature) => Object.keys(map[feature]).filter((flag) => map[feature][flag]).map((flag) => `${feature}.${flag}`));

test('a new role has its own copy of fourteen features, in which only the locked switches are on', () => {
  const map = rolePermissionTemplate();
  expect(Object.keys(map)).toHaveLength(14);
  expect(on(map, ...Object.keys(map))).toEqual(['crm.canAddLead', 'pmt.view', 'fileManager.view']);
  for (const [feature, flag] of on(map, ...Object.keys(map)).map((right) => right.split('.'))) {
    expect(isLockedSwitch(feature, flag)).toBe(true);
  }
  map.crm.edit = true;
  expect(rolePermissionTemplate().crm.edit).toBe(false);
});

test.each([
  ['crm.edit', 'crm.edit crm.view crm.canAddLead'],
  ['crm.canAssign', 'crm.edit crm.view crm.canAddLead crm.canAssign'],
  ['quotation.price', 'quotation.view quotation.price'],
  ['quotation.approval', 'quotation.edit quotation.view quotation.approval'],
  ['quotation.clientShare', 'quotation.edit quotation.view quotation.approval quotation.clientShare'],
  ['quotation.canSendForExecution', 'quotation.edit quotation.view quotation.approval quotation.canSendForExecution'],
  ['purchaseOrder.approval', 'purchaseOrder.edit purchaseOrder.view purchaseOrder.approval'],
  ['purchaseOrder.vendorSharing', 'purchaseOrder.view purchaseOrder.vendorSharing'],
  ['timelines.clientShare', 'timelines.edit timelines.view timelines.clientShare'],
  ['accounts.clientSharing', 'accounts.edit accounts.view accounts.clientSharing'],
  ['pmt.canDeleteProject', 'pmt.edit pmt.view pmt.canDeleteProject'],
  ['pmt.canCreateProject', 'pmt.view pmt.canCreateProject'],
  ['fileManager.approval', 'fileManager.view fileManager.approval'],
  ['fileManager.canShareFileForReview', 'fileManager.edit fileManager.view fileManager.approval fileManager.canShareFileForReview'],
  ['runningBill.quotationPrice', 'runningBill.view runningBill.quotationPrice'],
  ['attendance.approve', 'attendance.approve'],
  ['companyDetails.edit', 'companyDetails.edit companyDetails.view'],
])('turning %s on gives %s; turning it off again takes only that away', (right, expected) => {
  const [feature, flag] = right.split('.');
  const template = rolePermissionTemplate();
  const changed = applySwitchChange(template, feature, flag);
  expect(on(changed, feature)).toEqual(expected.split(' '));
  expect(on(applySwitchChange(changed, feature, flag), feature)).toEqual(expected.split(' ').filter((one) => one !== right));
  expect(template).toEqual(rolePermissionTemplate());
});

test('the user directory follows the access panel, also where the two differ', () => {
  const both = applySwitchChange(rolePermissionTemplate(), 'accessPanel', 'edit');
  expect(on(both, 'accessPanel', 'userDirectory')).toEqual(['accessPanel.edit', 'accessPanel.view', 'userDirectory.edit', 'userDirectory.view']);
  expect(applySwitchChange(both, 'accessPanel', 'view').userDirectory).toEqual({ edit: true, view: false });
  const apart = { accessPanel: { edit: false, view: false }, userDirectory: { edit: false, view: true } };
  expect(applySwitchChange(apart, 'accessPanel', 'view').userDirectory).toEqual({ edit: false, view: true });
});

test('a stored map can lack flags, and have others', () => {
  const stored = { quotation: { edit: false, clientSharing: false } };
  expect(applySwitchChange(stored, 'quotation', 'edit')).toEqual({ quotation: { edit: true, clientSharing: false, view: true } });
  expect(applySwitchChange(stored, 'quotation', 'clientSharing')).toEqual({ quotation: { edit: false, clientSharing: true } });
  expect(applySwitchChange(stored, 'quotation', 'price')).toBe(stored);
  expect(applySwitchChange(stored, 'toString', 'call')).toBe(stored);
});

test('names of features and flags', () => {
  const named = ['crm', 'accessPanel', 'runningBill', 'companyDetails', 'taskManager', 'mom', ''].map(featureLabel);
  expect(named).toEqual(['Manage Leads', 'User Directory & Access Pannel', 'Running Bill', 'Company Details', 'Task Manager', 'Mom', '']);
  expect(['canShareFileForReview', 'edit'].map(flagLabel)).toEqual(['Can Share File For Review', 'Edit']);
  expect([flagHint('attendance', 'approve'), flagHint('attendance', 'needToMark')]).toEqual(['Can approve other user’s attendance', '']);
});
