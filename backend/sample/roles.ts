import type { Database } from '../database.ts';
import type { Role } from '../people/roles.ts';
import { rights } from '../people/standards.ts';
import { day } from './days.ts';

const own: [name: string, description: string, features: Role['features']][] = [
  ['Client Relations', 'Answers prospects and clients', rights({ crm: 'all' })],
  ['Purchase Manager', 'Buys material and keeps the stock', rights({ purchaseOrder: 'all', itemMaster: 'edit', quotation: 'priced', timelines: 'view' })],
  ['Site Surveyor', 'Measures sites before work begins', rights({ fileManager: 'edit' })],
];

/** Adds the roles that the firm has created itself. Nobody is a surveyor at the moment. */
export function addOwnRoles(database: Database, firm: string, adminId: string) {
  own.forEach(([roleName, description, features], at) => {
    const createdAt = day(-300 + 60 * at);
    const others = { isAddedInAllProjects: false, haveAttendence: true, adminId, createdAt, updatedAt: createdAt };
    database.add<Role>('roles', firm, { roleName, description, features, ...others });
  });
}
