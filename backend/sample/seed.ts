import type { Database } from '../database.ts';
import { addPeople } from './people.ts';

/** Fills an empty database with the sample firm, and a second one that has only its owner. */
export function seed(database: Database) {
  addPeople(database);
}
