import { mergeFields } from '../../services/mergeEdits.ts';

/** Flags by feature, in the order in which the app shows them. A missing flag is off. */
export type RightsMap = Record<string, Record<string, boolean>>;

/** The flags that a role can have in each feature. */
export const ROLE_FLAGS = {
  crm: ['edit', 'view', 'canAddLead', 'canAssign'],
  quotation: ['edit', 'view', 'price', 'approval', 'clientShare', 'canSendForExecution'],
  purchaseOrder: ['edit', 'view', 'approval', 'quotationPrice', 'vendorSharing'],
  timelines: ['edit', 'view', 'viewClientSchedule', 'clientShare'],
  accounts: ['edit', 'view', 'clientSharing'],
  pmt: ['edit', 'view', 'canCreateProject', 'canDeleteProject'],
  fileManager: ['edit', 'view', 'approval', 'canShareFileForReview', 'canSendForExecution'],
  runningBill: ['edit', 'view', 'quotationPrice'],
  accessPanel: ['edit', 'view'],
  userDirectory: ['edit', 'view'],
  libraryTemplate: ['edit', 'view'],
  itemMaster: ['edit', 'view'],
  attendance: ['approve', 'needToMark'],
  companyDetails: ['edit', 'view'],
} as const;

/** Flags that are on in every new role. The user can't switch them. */
const LOCKED = ['crm.canAddLead', 'pmt.view', 'fileManager.view'];

export const isLockedSwitch = (feature: string, flag: string) => LOCKED.includes(`${feature}.${flag}`);

/** Returns the rights of a new role, as a new object each time. */
export const rolePermissionTemplate = (): RightsMap =>
  Object.fromEntries(
    Object.entries(ROLE_FLAGS).map(([feature, flags]) => [
      feature,
      Object.fromEntries(flags.map((flag) => [flag, isLockedSwitch(feature, flag)])),
    ]),
  );

const TITLES = new Map([
  ['crm', 'Manage Leads'],
  ['pmt', 'Project Details'],
  ['purchaseOrder', 'Vendor & PO'],
  ['itemMaster', 'Item Master, BOM & Inventory'],
  ['libraryTemplate', 'Library & Template'],
  ['accessPanel', 'User Directory & Access Pannel'],
]);

const HINTS = new Map([
  ['crm.canAddLead', 'All company users can add lead'],
  ['pmt.edit', 'can edit project created by them'],
  ['quotation.approval', 'Can approve quotations'],
  ['fileManager.edit', 'Can edit those files which are uploaded by them'],
  ['fileManager.approval', 'Can approve drawings'],
  ['purchaseOrder.approval', 'Can approve purchase orders'],
  ['attendance.approve', 'Can approve other user’s attendance'],
]);

/** Turns "canAddLead" into "Can Add Lead". */
export const flagLabel = (key: string) =>
  key.replace(/[A-Z]/g, ' $&').replace(/(^|\s)[a-z]/g, (letter) => letter.toUpperCase());

export const featureLabel = (key: string) => TITLES.get(key) ?? flagLabel(key);

export const flagHint = (feature: string, flag: string) => HINTS.get(`${feature}.${flag}`) ?? '';

/** The flags that the app turns on together with a flag, in the same feature. */
const IMPLIED: Record<string, Record<string, readonly string[]>> = {
  crm: { edit: ['view'], canAssign: ['view', 'edit'] },
  quotation: {
    edit: ['view'],
    price: ['view'],
    approval: ['view', 'edit'],
    canSendForExecution: ['view', 'edit', 'approval'],
    clientShare: ['view', 'edit', 'approval'],
  },
  purchaseOrder: { edit: ['view'], approval: ['view', 'edit'], quotationPrice: ['view'], vendorSharing: ['view'] },
  timelines: { edit: ['view'], viewClientSchedule: ['view'], clientShare: ['view', 'edit'] },
  accounts: { edit: ['view'], clientSharing: ['view', 'edit'] },
  pmt: { canDeleteProject: ['edit'] },
  fileManager: {
    edit: ['view'],
    approval: ['view'],
    canSendForExecution: ['view', 'edit', 'approval'],
    canShareFileForReview: ['view', 'edit', 'approval'],
  },
  runningBill: { edit: ['view'], quotationPrice: ['view'] },
  accessPanel: { edit: ['view'] },
  itemMaster: { edit: ['view'] },
  libraryTemplate: { edit: ['view'] },
  companyDetails: { edit: ['view'] },
};

/** Returns the rights after the user pressed a switch. Turning a flag off changes no other flag. */
export function applySwitchChange(map: RightsMap, feature: string, flag: string): RightsMap {
  const flags = map[feature];
  if (!flags || !Object.hasOwn(flags, flag)) return map;
  const on = !flags[flag];
  const implied = on ? (IMPLIED[feature]?.[flag] ?? []) : [];
  const also = Object.fromEntries(implied.map((other) => [other, true]));
  const changed = { ...map, [feature]: { ...flags, [flag]: on, ...also } };
  // The screens show no switches for the user directory: its flags follow those of the access panel.
  if (feature !== 'accessPanel' || !map.userDirectory) return changed;
  return { ...changed, userDirectory: { ...map.userDirectory, [flag]: on, ...also } };
}

/**
 * Returns the rights of a role as they are `stored` now, with the flags that the user has switched. `read` has the rights
 * that the form had loaded, `edited` those that it shows now.
 */
export const mergeRights = (stored: RightsMap = {}, read: RightsMap = {}, edited: RightsMap = {}): RightsMap =>
  Object.fromEntries(
    Object.keys({ ...stored, ...edited }).map((feature) => [
      feature,
      mergeFields(stored[feature] ?? {}, read[feature] ?? {}, edited[feature] ?? {}),
    ]),
  );
