import type { StoredObservation } from '../observations/records.ts';
import { nameFor } from '../observations/routes.ts';
import type { Stored } from '../database.ts';
import { atMostNow, day } from './days.ts';
import { FIRM } from './people.ts';
import type { Crew, Tools } from './tools.ts';

/** [observation, its photo, its priority] */
const seen: [string, string, 1 | 2 | 3][] = [
  ['Loose cable near the entrance', 'Conduits in the wall.png', 3],
  ['Water stain below the balcony', 'Ceiling frame.png', 2],
  ['Scaffold without a side rail', 'Brick work.png', 3],
  ['Cement bags stand in the rain', 'Floor tiles.png', 1],
];

/** Adds observations on a site: one is accepted, one waits for the engineer, one for the manager. */
export function addObservations({ database, random, link }: Tools, { _id: projectId }: Stored, { manager, engineer }: Crew) {
  for (const [at, [description, photo, priority]] of seen.slice(0, 3).entries()) {
    const from = -4 + at;
    const [by, to] = at === 2 ? [engineer, manager] : [manager, engineer];
    const createdAt = atMostNow(day(from, 12, random.between(0, 59)));
    const images = [{ _id: random.id(), link: link(photo), description }];
    database.add<StoredObservation>('observations', FIRM, {
      _id: random.id(),
      createdAt,
      updatedAt: createdAt,
      projectId,
      observationName: nameFor(images, at + 1),
      userId: by._id,
      assignedBy: by._id,
      assignedTo: to._id,
      priority,
      endDate: day(from + (priority === 3 ? 1 : 2), 0),
      images,
      action: at === 0 ? 1 : 0,
    });
  }
}
