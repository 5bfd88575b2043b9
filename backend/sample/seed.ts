import type { Database } from '../database.ts';
import { addStaff } from './people.ts';
import { addProjects } from './projects.ts';
import { seededRandom } from './random.ts';

/** Fills an empty database with the sample firm, and a second one that has only its owner. */
export function seed(database: Database) {
  const random = seededRandom(2611);
  const team = addStaff(database, random);
  addProjects({ database, random, team, link: (name) => `/sample/${encodeURIComponent(name)}` });
}
