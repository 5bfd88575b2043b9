import { isLockedSwitch, type RightsMap, ROLE_FLAGS } from '../../src/domain/people/rights.ts';
import type { Database, Stored } from '../database.ts';
import type { Designation, Role } from './roles.ts';

/** What a standard role allows in a feature: everything, editing and viewing, viewing with prices, or only viewing. */
type Level = 'all' | 'edit' | 'priced' | 'view';
type RoleFeature = keyof typeof ROLE_FLAGS;

const allowed = { all: undefined, edit: ['edit', 'view'], priced: ['view', 'price', 'quotationPrice'], view: ['view'] } as const;

export function rights(levels: Partial<Record<RoleFeature, Level>>): RightsMap {
  const on = (feature: RoleFeature, flag: string) => {
    const level = levels[feature];
    const flags: readonly string[] | undefined = level && allowed[level];
    const isAlways = isLockedSwitch(feature, flag) || flag === 'needToMark';
    return isAlways || (level !== undefined && (flags === undefined || flags.includes(flag)));
  };
  const features = Object.keys(ROLE_FLAGS) as RoleFeature[];
  return Object.fromEntries(
    features.map((feature) => [feature, Object.fromEntries(ROLE_FLAGS[feature].map((flag) => [flag, on(feature, flag)]))]),
  );
}

const everything = rights(Object.fromEntries(Object.keys(ROLE_FLAGS).map((feature) => [feature, 'all'])));

const leading = {
  crm: 'edit',
  quotation: 'all',
  purchaseOrder: 'all',
  timelines: 'all',
  accounts: 'view',
  pmt: 'all',
  fileManager: 'all',
  itemMaster: 'view',
  accessPanel: 'view',
  userDirectory: 'view',
} as const;

type Standard = [name: string, description: string, features: RightsMap, makes?: Role['makes']];

const roles: Standard[] = [
  ['Super Admin', 'Owns the firm and may do everything', everything, 'owner'],
  ['Admin', 'Runs the firm with its owner and follows every project', everything, 'admin'],
  ['Lead', 'Leads projects and decides on quotations and orders', rights(leading)],
  ['Project Manager', 'Plans projects and keeps them on time', rights(leading)],
  ['Designer', 'Designs and works out quotations', rights({ timelines: 'edit', fileManager: 'edit', quotation: 'edit', libraryTemplate: 'edit' })],
  ['Site Engineer', 'Builds on site and reports from there', rights({ timelines: 'edit', purchaseOrder: 'view' })],
  ['Accountant', 'Keeps the books', rights({ accounts: 'all', quotation: 'priced', purchaseOrder: 'priced', runningBill: 'all', companyDetails: 'view' })],
  ['Intern', 'Sees projects and their files', rights({})],
];

const designations = ['Create Junior Designer', 'Design Lead', 'Quotation Lead', 'Project Manager', 'Interior Designer', 'Site Engineer', 'Accountant'];

export function addDesignations(database: Database, firm: string, { _id: userId, createdAt }: Stored, names = designations) {
  for (const designationName of names) database.add<Designation>('designations', firm, { designationName, userId, createdAt });
}

export function addStandardRoles(database: Database, firm: string) {
  for (const [roleName, description, features, makes] of roles) {
    const others = { isAddedInAllProjects: false, haveAttendence: makes !== 'owner', roleType: 'Pre-defined' } as const;
    database.add<Role>('roles', firm, { roleName, description, features, makes, ...others });
  }
}
