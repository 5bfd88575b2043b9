import type { Database, Stored } from '../database.ts';
import type { User } from '../people/users.ts';
import type { Boq, Comment, Credit, Debit, Project, Task, Timeline } from '../records.ts';
import { day, past } from './days.ts';
import { addFiles, type Link } from './files.ts';
import { addClients, FIRM, type Team } from './people.ts';
import { type Random, seededRandom } from './random.ts';
import { active, completed, inactive, type Kind, type Site } from './sites.ts';
import * as work from './work.ts';

type Tools = { database: Database; random: Random; team: Team; link: Link };
type Person = User & Stored;
type Crew = { manager: Person; designer: Person; engineer: Person; buyer: Person };
type Planned = { site: Site; status: Project['status']; start: number; days: number };

const DAYS: Record<Kind, number> = { home: 140, office: 120, cafe: 115, clinic: 110 };
const LAKH = 100_000;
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

  const projects = planned.map((one, index) => {
    const client = clients.get(one.site[2]);
    if (!client) throw new Error(`${one.site[0]} has no client`);
    const crew = {
      manager: index % 2 ? team.joseph : team.meera,
      designer: index % 3 ? team.kabir : team.divya,
      engineer: index % 4 < 2 ? team.arjun : team.farhan,
      buyer: team.harpreet,
    };
    const area = (name: string): Tools => ({ ...shared, random: seededRandom(one.site[0], name) });
    const project = addProject(area('project'), one, client, crew);
    addTimelines(area('timelines'), one, project, crew);
    addAccounts(area('accounts'), one, project);
    addFiles({ ...area('files'), project, kind: one.site[1], crew, client });
    if (one.status === 1) {
      addOddJobs(area('odd jobs'), project, crew, index);
      addComments(area('comments'), project, [...Object.values(crew), team.asha], index);
    }
    return project;
  });
  addDeskWork({ ...shared, random: seededRandom('desk work') }, projects);
  return projects;
}

function addProject({ database, random, team, link }: Tools, planned: Planned, client: Person, crew: Crew) {
  const { site, status, start, days } = planned;
  const [name, kind, , location, city, , latitude, longitude] = site;
  const created = past(day(start, 9, random.between(0, 59)));
  const members = [crew.designer, crew.engineer, crew.buyer, ...(start > -15 ? [team.neel] : [team.latha])];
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

/** Where a piece of work from one day to another stands today. */
function standing(random: Random, from: number, to: number, late: number): Partial<Task> {
  const startedAt = past(day(from, 10, random.between(0, 59)));
  if (from > 0) return { status: 0, progress: '0%' };
  if (to >= 0) {
    const share = Math.round((-from / (to - from + 1)) * 20) * 5;
    return share === 0 ? { status: 0, progress: '0%' } : { status: 1, progress: `${share}%`, startedAt };
  }
  if (random.chance(late)) return { status: 1, progress: `${random.between(11, 18) * 5}%`, startedAt };
  return { status: 2, progress: '100%', startedAt, completedAt: past(day(to - random.between(-2, 2), 17)) };
}

function taskAdder({ database, random }: Tools, project: Project & Stored) {
  return (task: Partial<Task> & Pick<Task, 'taskType' | 'assignedBy'>, createdAt: string) => {
    const changed = [task.completedAt, task.startedAt, createdAt].find((moment) => moment !== undefined);
    return database.add<Task>('tasks', FIRM, {
      _id: random.id(),
      createdAt,
      updatedAt: changed,
      projectId: project._id,
      newTaskType: 'Task',
      status: 0,
      progress: '0%',
      priority: random.between(0, 3),
      notes: random.chance(0.4) ? [{ text: random.pick(work.notes) }] : [],
      fileLink: [],
      checkList: [],
      ...task,
    } as Task & { _id: string });
  };
}

function addTimelines(tools: Tools, planned: Planned, project: Project & Stored, crew: Crew) {
  const { database, random, link } = tools;
  const phases = work.phases[planned.site[1]];
  const add = taskAdder(tools, project);
  const timeline = (timelineName: string, from: number, to: number, isSharedWithClient: boolean) =>
    database.add<Timeline>('timelines', FIRM, {
      _id: random.id(),
      createdAt: project.createdAt,
      updatedAt: project.createdAt,
      projectId: project._id,
      timelineName,
      startDate: day(from),
      endDate: day(to, 18),
      isSharedWithClient,
    });

  const total = phases.reduce((sum, [, days]) => sum + days, 0);
  const onPaper = phases[0][1] + phases[1][1];
  const design = timeline('Design', planned.start, planned.start + onPaper, false);
  const site = timeline('Site work', planned.start + onPaper, planned.start + total, true);

  let from = planned.start;
  for (const [taskName, days, trade] of phases) {
    const to = from + days - 1;
    // Work on hold stops where it was; nothing further is planned.
    if (planned.status === 2 && to >= -40) break;
    const late = planned.status === 1 ? 0.12 : 0;
    const task = add(
      {
        taskType: 'Timeline',
        name: taskName,
        timelineId: trade === 'design' ? design._id : site._id,
        assignedTo: (trade === 'design' ? crew.designer : crew.engineer)._id,
        assignedBy: crew.manager._id,
        startDate: day(from),
        endDate: day(to, 18),
        ...standing(random, from, to, late),
        fileLink: trade === 'site' && to < 0 ? [{ link: link('Floor tiles.png') }] : [],
      },
      project.createdAt,
    );
    if (task.status === 1 && random.chance(0.6)) {
      const part = { timelineId: task.timelineId, task_id: task._id, assignedBy: crew.manager._id };
      if (random.chance(0.5)) {
        add(
          {
            ...part,
            taskType: 'SubTask',
            name: random.pick(work.subTasks),
            assignedTo: crew.engineer._id,
            startDate: day(-2),
            endDate: day(random.between(0, 4), 18),
            status: 1,
            progress: '30%',
            startedAt: past(day(-2, 11)),
          },
          past(day(-4, 12)),
        );
      } else {
        add(
          {
            ...part,
            taskType: 'Dependencies',
            newTaskType: 'Issue',
            name: random.pick(work.issues),
            assignedTo: crew.engineer._id,
            startDate: day(-1),
            endDate: day(random.between(1, 5), 18),
            priority: 3,
            fileLink: [{ link: link('Brick work.png'), isAttachedWhileCreating: true }],
          },
          past(day(-1, 15)),
        );
      }
    }
    from = to + 1;
  }
}

/** What comes up beside the plan: a few things for each running project, every kind in turn. */
function addOddJobs(tools: Tools, project: Project & Stored, crew: Crew, turn: number) {
  const { random, link } = tools;
  const add = taskAdder(tools, project);
  const { manager, designer, engineer, buyer } = crew;
  const kinds: ((number: string) => Partial<Task> & { taskType: string })[] = [
    (number) => ({
      taskType: 'Material Request',
      name: random.pick(work.materials),
      MaterialRequestId: `AF-MR-${number}`,
      assignedTo: buyer._id,
    }),
    () => ({
      taskType: 'Observation Task',
      newTaskType: 'Issue',
      name: random.pick(work.observations),
      assignedTo: engineer._id,
      fileLink: [{ link: link('Ceiling frame.png'), isAttachedWhileCreating: true }],
    }),
    () => ({
      taskType: 'Approval Task',
      name: random.pick(work.approvals),
      assignedTo: manager._id,
      assignedBy: designer._id,
    }),
    () => ({ taskType: 'Snaglist', name: random.pick(work.snags), assignedTo: engineer._id }),
    (number) => ({
      taskType: 'TimeSheet',
      name: 'Hours for working drawings',
      taskId: `TSP-${number}`,
      assignedTo: designer._id,
    }),
    () => ({ taskType: 'QA/QC', name: random.pick(work.checks), assignedTo: engineer._id }),
    () => ({
      taskType: 'RFI',
      name: random.pick(work.questions),
      assignedTo: designer._id,
      assignedBy: engineer._id,
    }),
  ];
  const jobs = [
    { taskType: 'Todo', name: work.todos[turn % work.todos.length], assignedTo: engineer._id },
    {
      taskType: 'Todo',
      name: work.todos[(turn + 5) % work.todos.length],
      assignedTo: manager._id,
    },
    kinds[turn % kinds.length](String(turn + 1).padStart(4, '0')),
  ];
  for (const job of jobs) {
    const from = random.between(-9, 3);
    const to = from + random.between(2, 9);
    add(
      {
        assignedBy: manager._id,
        startDate: day(from),
        endDate: day(to, 18),
        ...standing(random, from, to, 0.2),
        ...job,
      },
      past(day(Math.min(from, 0) - random.between(0, 4), 11, random.between(0, 59))),
    );
  }
}

function addDeskWork(tools: Tools, projects: (Project & Stored)[]) {
  const { random, team } = tools;
  const running = projects.filter(({ status }) => status === 1).reverse();
  for (const name of ['latha', 'sana', 'neel'] as const) {
    for (const [index, taskName] of work.deskWork[name].entries()) {
      const from = random.between(-5, 2);
      const to = from + random.between(1, 7);
      const people = { assignedTo: team[name]._id, assignedBy: team.vikram._id };
      const dates = { startDate: day(from), endDate: day(to, 18) };
      const add = taskAdder(tools, running[index]);
      add(
        { taskType: 'Todo', name: taskName, ...people, ...dates, ...standing(random, from, to, 0.5) },
        past(day(from - 2, 12)),
      );
    }
  }
}

function addComments({ database, random }: Tools, project: Project & Stored, people: Person[], turn: number) {
  for (let count = 0; count < 2; count++) {
    const [featureName, text] = work.comments[(turn * 2 + count) % work.comments.length];
    const said = past(day(-random.between(0, 16), random.between(9, 18), random.between(0, 59)));
    database.add<Comment>('comments', FIRM, {
      _id: random.id(),
      createdAt: said,
      updatedAt: said,
      projectId: project._id,
      featureName,
      text,
      createdBy: random.pick(people)._id,
    });
  }
}

/** Paid in stages as the work goes on; most of it is spent again. */
function addAccounts({ database, random }: Tools, planned: Planned, project: Project & Stored) {
  const netTotal = Number(project.budget);
  const dated = (offset: number) => ({
    _id: random.id(),
    createdAt: past(day(offset, 12)),
    updatedAt: past(day(offset, 12)),
  });
  const own = { projectId: project._id };
  database.add<Boq>('boqs', FIRM, { ...dated(planned.start + 5), ...own, BOQName: 'Interior works', netTotal });
  const stages: [string, number, number][] = [
    ['Advance', 0.4, 10],
    ['Carcass on site', 0.4, 70],
    ['Handover', 0.2, planned.days],
  ];
  for (const [description, share, after] of stages) {
    if (planned.start + after > 0) break;
    database.add<Credit>('credits', FIRM, {
      ...dated(planned.start + after),
      ...own,
      description,
      credit: netTotal * share,
    });
    const debit = Math.round((netTotal * share * random.between(62, 88)) / 100);
    const date = past(day(planned.start + after + 4));
    database.add<Debit>('debits', FIRM, {
      ...dated(planned.start + after + 4),
      ...own,
      description: 'Materials and labour',
      debit,
      date,
    });
  }
}
