import type { Comment } from '../comments/records.ts';
import type { Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import type { Quotation } from '../quotations/records.ts';
import { addChannels, addPersonalRooms } from './chat.ts';
import { atMostNow, day } from './days.ts';
import { addFileList } from './fileList.ts';
import { addFiles } from './files.ts';
import { addFileWork } from './fileWork.ts';
import { addMinutes, addPointTemplates, discussed } from './minutes.ts';
import { addObservations } from './observations.ts';
import { addOrders } from './orders.ts';
import { addClients, FIRM } from './people.ts';
import { addItemMaster, addQuotations } from './quotations.ts';
import { seededRandom } from './random.ts';
import { active, completed, inactive, type Kind, type Site } from './sites.ts';
import { addDeskWork, addOddJobs, addTimelines } from './tasks.ts';
import type { Crew, Person, Planned, Tools } from './tools.ts';
import { addVendors } from './vendors.ts';
import * as work from './work.ts';

const DAYS: Record<Kind, number> = { home: 140, office: 120, cafe: 115, clinic: 110 };
const LAKH = 100_000;
/** The project whose team has created no folders yet. */
const withoutFiles = 'Tidewater Labs';
const worth: Record<Kind, [number, number]> = { home: [14, 62], office: [25, 90], cafe: [12, 38], clinic: [10, 30] };

const plan = (sites: Site[], status: Project['status'], start: (index: number) => number): Planned[] =>
  sites.map((site, index) => ({ site, status, start: start(index), days: DAYS[site[1]] }));

export function addProjects(shared: Omit<Tools, 'random'>) {
  const { database, team } = shared;
  const planned = [
    ...plan(active, 1, (index) => index * -5),
    ...plan(inactive, 2, (index) => -70 - index * 21),
    ...plan(completed, 3, (index) => -165 - index * 28),
  ].sort((a, b) => a.start - b.start);
  const clients = addClients(
    database,
    team,
    planned.map(({ site }) => site),
  );

  const vendors = addVendors(database);
  addItemMaster(shared);
  addPointTemplates({ ...shared, random: seededRandom('point templates') });

  const projects = planned.map((one, index) => {
    const client = clients.get(one.site[2]);
    if (!client) throw new Error(`${one.site[0]} has no client`);
    const crew = {
      manager: index % 2 ? team.joseph : team.meera,
      designer: index % 3 ? team.kabir : team.divya,
      engineer: index % 4 < 2 ? team.arjun : team.farhan,
      buyer: team.harpreet,
      carpenter: team.imran,
    };
    const area = (name: string): Tools => ({ ...shared, random: seededRandom(one.site[0], name) });
    const project = addProject(area('project'), one, client, crew);
    addTimelines(area('timelines'), one, project, crew);
    const ordered = addQuotations(area('quotations'), one, project, crew, client, index);
    if (ordered) addOrders(area('orders'), one, project, crew, ordered, vendors, index);
    if (one.site[0] !== withoutFiles) addFiles({ ...area('files'), project, kind: one.site[1], crew, client });
    const moms = addMinutes(area('minutes'), one, project, crew, client, index);
    addFileList(area('file list'), project, crew, client);
    if (one.status === 1) {
      addOddJobs(area('odd jobs'), one, project, crew, index);
      addObservations(area('observations'), project, crew);
      addChannels(area('chat'), project, crew, client, planned.length - 1 - index, discussed(moms));
      addComments(area('comments'), project, [...Object.values(crew), team.asha], index, discussed(moms));
    }
    if (one.status !== 2) addFileWork(area('file work'), project, crew);
    return project;
  });
  addDeskWork(shared, projects);
  addPersonalRooms({ ...shared, random: seededRandom('personal rooms') });
  return projects;
}

function addProject({ database, random, team, link }: Tools, planned: Planned, client: Person, crew: Crew) {
  const { site, status, start, days } = planned;
  const [name, kind, , location, city, , latitude, longitude] = site;
  const created = atMostNow(day(start, 9, random.between(0, 59)));
  const members = [crew.designer, crew.engineer, crew.buyer, crew.carpenter, ...(start > -15 ? [team.neel] : [team.latha])];
  return database.add<Project>('projects', FIRM, {
    _id: random.id(),
    createdAt: created,
    updatedAt: created,
    name,
    clientId: client._id,
    userId: random.pick([team.asha, team.vikram, team.sana])._id,
    projectAdmin: crew.manager._id,
    teamMembers: members.map(({ _id }) => _id),
    location,
    city,
    latitude,
    longitude,
    status,
    startDate: created,
    endDate: day(start + days, 18),
    kycType: kind === 'home' ? 0 : 1,
    ...(kind !== 'home' && { companyName: name.split(',')[0] }),
    budget: String(random.between(...worth[kind]) * LAKH),
    area: String(random.between(7, 34) * 100),
    areaUnit: 'Sqft',
    gstBillTo: client.fullName,
    expectedStartDate: day(start, 10),
    expectedDeliveryDate: day(start + days, 10),
    notes: [{ text: random.pick(work.notes), createdate: created }],
    attachments: [
      { links: link(kind === 'home' ? 'Living room.png' : 'Brick work.png') },
      { links: link('Conduits in the wall.png') },
    ],
  });
}

function addComments(
  { database, random }: Tools,
  project: Project & Stored,
  people: Person[],
  turn: number,
  mom: ReturnType<typeof discussed>,
) {
  const boqUid = database.list<Quotation>('quotations').find(({ projectId }) => projectId === project._id)?.boqUid;
  for (let count = 0; count < 2; count++) {
    const [featureName, text] = work.comments[(turn * 2 + count) % work.comments.length];
    const onMom = featureName === 'MOM' ? mom : undefined;
    const moment = atMostNow(day(-random.between(0, 16), random.between(9, 18), random.between(0, 59)));
    const said = onMom && onMom.createdAt > moment ? onMom.createdAt : moment;
    database.add<Comment>('comments', FIRM, {
      _id: random.id(),
      createdAt: said,
      updatedAt: said,
      projectId: project._id,
      featureName,
      text,
      createdBy: random.pick(people)._id,
      ...(featureName === 'Quotation' && { boqUid }),
      ...(onMom && { momId: onMom._id }),
    });
  }
}
