import type { Database, Stored } from '../database.ts';
import type { User } from '../people/users.ts';
import type { Project } from '../projects/records.ts';
import type { Link } from './files.ts';
import type { Team } from './people.ts';
import type { Random } from './random.ts';
import type { Site } from './sites.ts';

export type Tools = { database: Database; random: Random; team: Team; link: Link };
export type Person = User & Stored;
export type Crew = { manager: Person; designer: Person; engineer: Person; buyer: Person; carpenter: Person };
/** `start` is the first day, relative to today. */
export type Planned = { site: Site; status: Project['status']; start: number; days: number };
