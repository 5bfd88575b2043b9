import type { Database } from '../database.ts';
import { ADDRESS_PLACEHOLDER } from '../service.ts';
import { addAttendance } from './attendance.ts';
import { addBilling } from './billing.ts';
import { addCompany } from './company.ts';
import { addLeads } from './leads.ts';
import { addNotifications } from './notifications.ts';
import { addStaff } from './people.ts';
import { addProjects } from './projects.ts';
import { seededRandom } from './random.ts';
import { addReports } from './reports.ts';

/** Fills an empty database with the sample firm, and with a second firm that has nothing but an owner. */
export function seed(database: Database) {
  const team = addStaff(database, seededRandom('staff'));
  const { password: _password, asha: _owner, neel: _newcomer, ...regulars } = team;
  const link = (name: string) => `${ADDRESS_PLACEHOLDER}/sample/${encodeURIComponent(name)}`;
  addCompany(database, team, link);
  addBilling(database, link);
  const projects = addProjects({ database, team, link });
  addLeads(database, seededRandom('leads'), team, projects);
  addAttendance(database, seededRandom('attendance'), Object.values(regulars), projects);
  addReports(database, seededRandom('reports'), [team.arjun, team.farhan, team.kabir]);
  addNotifications(database, team, projects);
}
