/*
 * Supplies the points of two kinds of checklist and turns them into the image list of a task. The
 * task's status and progress decide how many points count as resolved, and the progress is then
 * worked out again from that number. The caller should therefore take over images and progress
 * together.
 */
import type { IssueListItem } from '../../src/domain/tasks/types.ts';
import type { Task } from '../tasks/records.ts';
import type { Link } from './files.ts';
import type { Random } from './random.ts';

/** [defect, photo of it, how it was resolved, photo of the result] */
type Found = [string, string, string, string];

/**
 * The order counts: points are resolved from the top of a list down.
 */
export const found: Record<'Snaglist' | 'QA/QC', Found[]> = {
  Snaglist: [
    ['Skirting stands off the wall behind the door', 'Living room.png', 'Glued and nailed again', 'Family room.png'],
    ['Grout is missing around the floor trap', 'Floor tiles.png', 'Filled, dry until tomorrow', 'Bathroom.png'],
    ['Shutter of the tall unit scrapes over the floor', 'Kitchen.png', 'Hinges set 3 mm higher', 'Kitchen island.png'],
    ['Paint drips under the window', 'First coat of paint.png', 'Sanded and painted over', 'Bedroom.png'],
    ['Downlight is 4 cm out of line', 'Ceiling frame.png', 'Moved, the old hole is closed', 'Living room at dusk.png'],
  ],
  'QA/QC': [
    ['No damp on the ceiling below after 48 hours', 'Bathroom.png', 'Checked with the moisture meter', 'Floor tiles.png'],
    ['Every socket is earthed', 'Conduits in the wall.png', 'All 34 tested, one wire changed', 'Conduits in the wall.png'],
    ['No hollow tiles', 'Floor tiles.png', 'Two beside the door were laid again', 'Floor tiles.png'],
    ['Doors close by themselves', 'Living room.png', 'Closers are set', 'Family room.png'],
  ],
};

/** Returns the points of a snag list or quality check. As many are resolved as the task's status and progress say. */
export function pointsFor(
  random: Random,
  link: Link,
  kind: keyof typeof found,
  { status, progress }: Pick<Task, 'status' | 'progress'>,
): Pick<Task, 'images' | 'progress'> {
  const points = found[kind];
  const share = Number.parseInt(progress, 10) / 100;
  // A task with status 1 has at least one point resolved and at least one open. With five points,
  // '50%' gives 2.5, rounded to 3; '0%' gives 1 and '100%' gives 4. In another status the share is
  // used as it is, so '100%' resolves all five and '0%' none.
  const resolved = status === 1 ? Math.min(points.length - 1, Math.max(1, Math.round(share * points.length))) : points.length * share;
  const images = points.map(([description, photo, done, after], at): IssueListItem => {
    const isResolved = at < resolved;
    return {
      _id: random.id(),
      link: link(photo),
      description,
      isResolved,
      resolvedLink: isResolved ? link(after) : '',
      resolvedDescription: isResolved ? done : '',
    };
  });
  // Matches the progress to the points: 3 of 5 resolved turns '50%' into '60%'.
  return { images, progress: `${Math.round((resolved / points.length) * 100)}%` };
}
