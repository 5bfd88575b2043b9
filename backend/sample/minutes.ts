import type { MomMaterialItem } from '../../src/domain/minutes/types.ts';
import type { Comment } from '../comments/records.ts';
import type { Stored } from '../database.ts';
import type { Mom, MomVisit, PointTemplate } from '../minutes/records.ts';
import type { Project } from '../projects/records.ts';
import { atMostNow, day } from './days.ts';
import { FIRM } from './people.ts';
import type { Crew, Person, Planned, Tools } from './tools.ts';

const paragraphs = (...lines: string[]) => `<html>${lines.map((line) => `<p>${line}</p>`).join('')}</html>`;
const bullets = (intro: string, ...points: string[]) =>
  `<html><p>${intro}</p><ul>${points.map((point) => `<li>${point}</li>`).join('')}</ul></html>`;

/** [section, BOQ item, material, code, brand, picture, remark] */
type Choice = [string, string, string, string, string, string?, string?];

const chosen: Choice[] = [
  ['Kitchen', 'Base cabinets', 'Laminate, matt', 'KL-2207', 'Northgrain', 'Kitchen.png', 'Same grain on all doors'],
  ['Kitchen', 'Counter', 'Quartz, 20 mm', 'QZ-18', 'Stonefield', 'Kitchen island.png'],
  ['Bathroom', 'Wall tiles', 'Ceramic, 300 × 600 mm', 'CT-440', 'Mysore Tile Depot', 'Bathroom.png'],
  ['Floors', 'Dry areas', 'Vitrified tile, 600 × 1200 mm', 'VT-612', 'Mysore Tile Depot', 'Floor tiles.png', 'Laid with 2 mm joints'],
];

const materials = (count: number): Choice[] => chosen.slice(0, count);

type Written = Partial<Pick<Mom, 'location' | 'points' | 'isDraft'>> & {
  template: string;
  title: string;
  /** The day of the meeting, relative to today. */
  on: number;
  by: keyof Crew;
  files?: string[];
  chosen?: Choice[];
  /** Whether the author shares these minutes with nobody. */
  isPrivate?: boolean;
};

/**
 * The minutes of each running project: of every kind, and with meetings in the future, today, in the last days and long
 * ago.
 */
const running: Written[] = [
  {
    template: 'Item Selection', title: 'First materials', on: -41, by: 'designer', location: 'Studio', chosen: materials(1),
  },
  {
    template: 'Minutes', title: 'Kick-off on site', on: -34, by: 'manager', location: 'Site',
    points: bullets('<b>Agreed with the client</b>', 'Work starts at the kitchen.', 'No drilling before 10 in the morning.', 'Weekly visit on Thursdays.'),
    files: ['Brick work.png', 'Floor plan.pdf'],
  },
  {
    template: 'Agenda', title: 'Design review', on: -12, by: 'designer', location: 'Studio',
    points: 'Lighting layout, wardrobe doors, and what is still open in the kitchen.',
  },
  {
    template: 'Material', title: 'Kitchen and floors', on: -5, by: 'designer', location: 'Tile depot', chosen: materials(4),
  },
  {
    template: 'Minutes', title: 'Site visit with the client', on: -1, by: 'manager', location: 'Site, second floor',
    points: bullets(
      'The client walked through all rooms. <b>To be done:</b>',
      'Move the <u>switch beside the bed</u> by 20 cm.',
      'Show two samples of the veneer.',
      'Clean up the balcony before the weekend.',
    ),
    files: ['Ceiling frame.png', 'Conduits in the wall.png', 'Lighting layout.pdf'],
  },
  {
    template: 'Notes', title: 'Measures of the study', on: 0, by: 'engineer', isPrivate: true,
    points: 'Window 1420 wide, sill at 900. The wall on the left is out of plumb by 8 mm.',
  },
  {
    template: 'Agenda', title: 'Handover of the wet areas', on: 3, by: 'manager', location: 'Site',
    points: 'Water test of both bathrooms, list of snags, date of the handover.',
  },
  { template: 'Minutes', title: 'Call with the carpenter', on: -1, by: 'manager', isDraft: true, points: paragraphs('Doors come on Monday.') },
  { template: 'Material', title: 'Bathroom', on: 0, by: 'designer', isDraft: true, chosen: [['Bathroom', 'Mirror', '', '', '']] },
  { template: 'Notes', title: 'To ask the electrician', on: -9, by: 'engineer', isDraft: true, isPrivate: true },
];

const over: Written[] = [
  {
    template: 'Minutes', title: 'Last walk-through', on: -20, by: 'manager', location: 'Site',
    points: paragraphs('All snags are closed but one: the <b>handle of the balcony door</b> comes next week.'),
    files: ['First coat of paint.png'],
  },
];

const SHARED_OUTSIDE = 'office@northlight-architects.example';

/** Adds a project's minutes. Depending on `turn`, the latest ones are up to four days older. */
export function addMinutes(
  { database, random, team, link }: Tools,
  planned: Planned,
  project: Project & Stored,
  crew: Crew,
  client: Person,
  turn: number,
) {
  const quiet = turn % 5;
  const item = ([sectionName, boqItem, materialType, materialCode, company, picture, remarks = '']: Choice) => {
    const image = picture ? link(picture) : '';
    const known: MomMaterialItem = { sectionName, boqItem, materialType, materialCode, company, remarks, image, refImage: '' };
    return { ...known, _id: random.id() };
  };
  const add = ({ on, by, files = [], chosen: choices = [], isPrivate, ...written }: Written) => {
    const author = crew[by];
    const at = atMostNow(day(Math.min(on, -1 - quiet), random.between(15, 18), random.between(0, 59)));
    const people = [client, crew.manager, crew.designer, crew.engineer].filter((person) => person !== author);
    const isAgenda = written.template === 'Agenda';
    return database.add<Mom>('moms', FIRM, {
      _id: random.id(),
      createdAt: at,
      updatedAt: at,
      projectId: project._id,
      userId: author._id,
      date: String(new Date(day(on, isAgenda ? 11 : 0))),
      location: '',
      points: '',
      isDraft: false,
      agenda: {},
      shareWith: isPrivate ? [] : [...people.map(({ email }) => email), ...(isAgenda ? [SHARED_OUTSIDE] : [])],
      attachments: files.map(link),
      items: choices.map(item),
      ...written,
      ...(isAgenda && { time: { startTime: day(on, 11), endTime: day(on, 12) } }),
    });
  };
  const held = (planned.status === 1 ? running : over).map((one) => (one.on < 0 ? { ...one, on: one.on - quiet } : one));
  const records = held.filter(({ on }) => on >= planned.start).map(add);
  // The crew, the owners and the client have opened all minutes that are older than a week.
  for (const { _id: momId, createdAt } of records.filter((mom) => mom.createdAt < day(-7, 0))) {
    for (const { _id: userId } of [...Object.values(crew), team.asha, team.vikram, client]) {
      const visit = { _id: random.id(), createdAt, updatedAt: atMostNow(day(-7)), momId, userId };
      database.add<MomVisit>('momVisits', FIRM, visit);
    }
  }
  const selection = records.find(({ template }) => template === 'Material');
  if (selection && !selection.isDraft) {
    const said = atMostNow(day(-3, random.between(10, 17)));
    database.add<Comment>('comments', FIRM, {
      _id: random.id(),
      createdAt: said,
      updatedAt: said,
      projectId: project._id,
      featureName: 'MOM',
      text: 'Please have two more boards sent along.',
      createdBy: crew.engineer._id,
      momId: selection._id,
      itemUid: selection.items[0]._id,
    });
  }
  return records;
}

/** Returns the minutes that chat messages and comments refer to: the latest published ones of a meeting. */
export const discussed = (moms: (Mom & Stored)[]) =>
  moms.findLast(({ isDraft, template }) => !isDraft && (template === 'Minutes' || template === 'Agenda'));

export function addPointTemplates({ database, random, team }: Tools) {
  const templates: [string, string][] = [
    ['Site visit', bullets('<b>Seen on site</b>', 'Progress since the last visit', 'What is in the way', 'Who does what until when')],
    ['Call with the client', paragraphs('<b>Decided:</b>', '<b>Open:</b>', '<b>Next call:</b>')],
  ];
  for (const { _id: userId } of [team.asha, team.meera, team.joseph]) {
    for (const [at, [templateName, points]] of templates.entries()) {
      const createdAt = day(-60 + at * 17);
      const stored = { _id: random.id(), createdAt, updatedAt: createdAt, userId, templateName, desc: points, points };
      database.add<PointTemplate>('momTemplates', FIRM, stored);
    }
  }
}
