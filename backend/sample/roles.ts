import { type Feature, FLAGS } from '../people/rights.ts';
import type { User } from '../people/users.ts';

/** Every flag, changing and seeing, seeing with prices, or seeing alone. */
type Level = 'all' | 'edit' | 'priced' | 'view';

const allowed = { all: undefined, edit: ['edit', 'view'], priced: ['view', 'price', 'quotationPrice'], view: ['view'] } as const;
const always = ['canAddLead', 'needToMark'];

function rights(levels: Partial<Record<Feature, Level>>): User['rolesAssigned'] {
  const on = (feature: Feature, flag: string) => {
    const level = levels[feature];
    const flags: readonly string[] | undefined = level && allowed[level];
    return always.includes(flag) || (level !== undefined && (flags === undefined || flags.includes(flag)));
  };
  const features = Object.keys(FLAGS) as Feature[];
  return Object.fromEntries(
    features.map((feature) => [feature, Object.fromEntries(FLAGS[feature].map((flag) => [flag, on(feature, flag)]))]),
  );
}

const everything = rights(Object.fromEntries(Object.keys(FLAGS).map((feature) => [feature, 'all'])));

const onSite = {
  pmt: 'view',
  fileManager: 'view',
  timelines: 'edit',
  taskManager: 'edit',
  mom: 'edit',
  reports: 'edit',
} as const;

export const roles = {
  Owner: everything,
  Admin: everything,
  'Project Manager': rights({
    ...onSite,
    crm: 'edit',
    quotation: 'all',
    purchaseOrder: 'all',
    timelines: 'all',
    accounts: 'view',
    pmt: 'all',
    fileManager: 'all',
    userDirectory: 'view',
    itemMaster: 'view',
  }),
  'Site Engineer': rights({ ...onSite, purchaseOrder: 'view' }),
  Designer: rights({ ...onSite, fileManager: 'edit', quotation: 'edit', libraryTemplate: 'edit' }),
  Accountant: rights({ accounts: 'all', quotation: 'priced', purchaseOrder: 'priced', runningBill: 'all', pmt: 'view' }),
  'Client Relations': rights({ crm: 'all', pmt: 'view', taskManager: 'edit', mom: 'edit' }),
  'Purchase Manager': rights({ ...onSite, purchaseOrder: 'all', itemMaster: 'edit', quotation: 'priced' }),
};
