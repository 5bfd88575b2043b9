import type { Database, Stored } from '../database.ts';
import type { User } from '../people/users.ts';
import type { Project } from '../projects/records.ts';
import { day } from './days.ts';
import { FIRM } from './people.ts';
import type { Random } from './random.ts';

/** Adds attendance for the last four weeks, without Sundays. Nobody has clocked in today yet. */
export function addAttendance(
  database: Database,
  random: Random,
  people: (User & Stored)[],
  projects: (Project & Stored)[],
) {
  for (let offset = -28; offset < 0; offset++) {
    if (new Date(day(offset)).getDay() === 0) continue;
    for (const { _id: userId } of people) {
      const own = projects.filter(({ status, teamMembers }) => status === 1 && teamMembers.includes(userId));
      const place = own.length > 0 ? random.pick(own) : undefined;
      if (random.chance(0.05)) continue;
      const halfDay = random.chance(0.06);
      const away = random.chance(0.1);
      const came = day(offset, 9, random.between(0, 50));
      const left = day(offset, halfDay ? 13 : 18, random.between(5, 55));
      database.add('attendance', FIRM, {
        _id: random.id(),
        createdAt: came,
        updatedAt: left,
        userId,
        date: came.slice(0, 10),
        punch_in: came,
        isPunchedIn: true,
        location: place ? `${place.location}, ${place.city}` : '100 Feet Road, Indiranagar, Bengaluru, India',
        latitude: place?.latitude ?? 12.9784,
        longitude: place?.longitude ?? 77.6408,
        isCorrectLocation: !away,
        reason: away ? random.pick(['Client Meeting', 'Picking up samples', 'Visiting the carpenter’s workshop']) : '',
        projectName: place?.name ?? 'Studio',
        projectId: place?._id,
        punch_out: left,
        isPunchedOut: true,
        status: halfDay ? 2 : 1,
        managerComment: halfDay ? 'Left early, as agreed.' : '',
      });
    }
  }
}
