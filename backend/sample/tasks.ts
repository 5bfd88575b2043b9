import { placeholderOf } from '../../src/domain/tasks/categories.ts';
import type { Comment } from '../comments/records.ts';
import type { Stored } from '../database.ts';
import { nextRequestId } from '../material/numbers.ts';
import type { Project } from '../projects/records.ts';
import { nextRfiNumber } from '../rfi/numbers.ts';
import { logTexts } from '../tasks/logs.ts';
import type { Task, TaskLogEntry, Timeline } from '../tasks/records.ts';
import type { StoredTask } from '../tasks/tasks.ts';
import { atMostNow, day } from './days.ts';
import { FIRM } from './people.ts';
import { pointsFor } from './lists.ts';
import { type Random, seededRandom } from './random.ts';
import type { Crew, Person, Planned, Tools } from './tools.ts';
import * as work from './work.ts';

/**
 * Returns the status and progress that a task has today. `from` and `to` are its planned days, `late` is the chance that it
 * is overdue.
 */
function standing(random: Random, from: number, to: number, late: number): Partial<Task> {
  const startedAt = atMostNow(day(from, 10, random.between(0, 59)));
  if (from > 0) return { status: 0, progress: '0%' };
  if (to >= 0) {
    const share = Math.round((-from / (to - from + 1)) * 20) * 5;
    return share === 0 ? { status: 0, progress: '0%' } : { status: 1, progress: `${share}%`, startedAt };
  }
  if (random.chance(late)) return { status: 1, progress: `${random.between(11, 18) * 5}%`, startedAt };
  return { status: 2, progress: '100%', startedAt, completedAt: atMostNow(day(to - random.between(-2, 2), 17)) };
}

type NewTask = Partial<Task> & Pick<Task, 'taskType' | 'name' | 'assignedTo' | 'assignedBy' | 'startDate' | 'endDate'>;

/** Returns functions that add tasks to a project, with log entries and comments. */
function recorder({ database, random, link }: Tools, { _id: projectId }: Stored) {
  const at = (moment: string) => ({ _id: random.id(), createdAt: moment, updatedAt: moment });
  /** Returns a time of day at work between the task's start (`share` is 0) and its end, or yesterday (`share` is 1). */
  function since(task: StoredTask, share: number): string {
    const from = Date.parse(task.startedAt ?? task.createdAt);
    const to = task.completedAt ? Date.parse(task.completedAt) : Math.max(from, Date.parse(day(-1)));
    const moment = new Date(from + (to - from) * share);
    moment.setHours(10 + Math.floor(share * 7), random.between(0, 59));
    return atMostNow(moment.toISOString());
  }

  function add(task: NewTask, createdAt: string): StoredTask {
    return database.add<Task>('tasks', FIRM, {
      ...at(createdAt),
      updatedAt: task.completedAt ?? task.startedAt ?? createdAt,
      projectId,
      newTaskType: 'Task',
      status: 0,
      progress: '0%',
      priority: random.pick([0, 1, 2, 3]),
      notes: random.chance(0.4) ? [{ text: random.pick(work.notes) }] : [],
      fileLink: [],
      checkList: [],
      // The first progress report fixes the task's unit.
      isUpdatedFirstTime: (task.progress ?? '0%') !== '0%' || undefined,
      ...task,
    });
  }

  function log({ _id: taskId, assignedTo, progress }: StoredTask, moment: string, entry: Partial<TaskLogEntry>) {
    database.add<TaskLogEntry>('taskLogs', FIRM, {
      ...at(moment),
      taskId,
      projectId,
      logCreatedBy: assignedTo,
      logText: '',
      isNewAdded: false,
      progress,
      fileLink: [],
      ...entry,
    });
  }

  /** Adds a log entry for each day of work, the last one with a picture or document. */
  function logWork(task: StoredTask, file: string) {
    const done = Number.parseInt(task.progress, 10);
    const total = Number(task.uomTotalWork ?? 100);
    const steps = Math.ceil(done / 35);
    let before = 0;
    for (let step = 1; step <= steps; step++) {
      const percent = Math.round((done * step) / steps);
      const amount = Math.round((total * percent) / 100);
      log(task, since(task, step / steps), {
        logText: logTexts.work(amount - before, amount, task),
        progress: `${percent}%`,
        fileLink: step === steps ? [{ link: link(file) }] : [],
      });
      before = amount;
    }
  }

  function say(task: StoredTask, people: Person[], texts: string[]) {
    for (const [index, text] of texts.entries()) {
      const moment = since(task, (index + 1) / (texts.length + 1));
      const { _id: createdBy } = people[index % people.length];
      database.add<Comment>('comments', FIRM, {
        ...at(moment),
        projectId,
        featureName: 'Task',
        text,
        createdBy,
        taskId: task._id,
      });
      log(task, moment, { logText: logTexts.comment, logCreatedBy: createdBy });
    }
  }

  return { add, log, logWork, say, since };
}

function unitOf(unit: [string, number] | undefined, random: Random, isStarted: boolean, progress = '0%'): Partial<Task> {
  if (!unit || !isStarted) return { isUpdatedFirstTime: isStarted || undefined };
  const uomTotalWork = Math.round((unit[1] * random.between(80, 130)) / 100);
  const totalWorkDone = Math.round((uomTotalWork * Number.parseInt(progress, 10)) / 100);
  const percent = Math.round((totalWorkDone / uomTotalWork) * 100);
  return { uomType: unit[0], uomTotalWork, totalWorkDone, progress: `${percent}%`, isUpdatedFirstTime: true };
}

export function addTimelines(tools: Tools, planned: Planned, project: Project & Stored, crew: Crew) {
  const { database, random, link } = tools;
  const phases = work.phases[planned.site[1]];
  const { add, logWork, say } = recorder(tools, project);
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
  const { manager, designer, engineer } = crew;

  let from = planned.start;
  let before: StoredTask | undefined;
  for (const [index, [name, days, file, unit, partName, issueName, said]] of phases.entries()) {
    const to = from + days - 1;
    // Projects on hold stopped 40 days ago, and have no later tasks.
    if (planned.status === 2 && to >= -40) break;
    const isDesign = index < 2;
    const worker = isDesign ? designer : engineer;
    const state = standing(random, from, to, planned.status === 1 ? 0.12 : 0);
    const isStarted = state.startedAt !== undefined;
    const people = { assignedTo: worker._id, assignedBy: manager._id };
    const timelineId = (isDesign ? design : site)._id;
    const task = add(
      {
        taskType: 'Timeline',
        name,
        timelineId,
        ...people,
        startDate: day(from),
        endDate: day(to, 18),
        ...state,
        ...unitOf(unit, random, isStarted, state.progress),
        fileLink: isStarted ? [{ link: link(file) }] : [],
      },
      project.createdAt,
    );
    if (isStarted) logWork(task, file);
    if (task.status === 1) {
      say(task, [worker, manager], [said]);
      const place = { timelineId, task_id: task._id, ...people };
      const part = random.chance(0.5)
        ? add(
            {
              ...place,
              taskType: 'SubTask',
              name: partName,
              startDate: day(-2),
              endDate: day(random.between(0, 4), 18),
              status: 1,
              progress: '30%',
              startedAt: atMostNow(day(-2, 11)),
            },
            atMostNow(day(-4, 12)),
          )
        : undefined;
      if (part) logWork(part, file);
      if (random.chance(0.5)) {
        add(
          {
            ...place,
            taskType: part ? 'SubTask Dependencies' : 'Dependencies',
            newTaskType: 'Issue',
            subTask_id: part?._id,
            name: issueName,
            assignedTo: random.pick([worker, manager])._id,
            assignedBy: worker._id,
            startDate: day(-1),
            endDate: day(random.between(1, 5), 18),
            priority: 3,
            fileLink: [{ link: link('Brick work.png'), isAttachedWhileCreating: true }],
          },
          atMostNow(day(-1, 15)),
        );
      }
    }
    if (isDesign && index === 1 && planned.status === 1) addHours(tools, project, crew, task, before);
    before = task;
    from = to + 1;
  }
}

/** Adds a timesheet task for the designer's hours on the drawings. */
function addHours(tools: Tools, project: Project & Stored, crew: Crew, drawings: StoredTask, before?: StoredTask) {
  const { random } = tools;
  const { add, log, since } = recorder(tools, project);
  const share = Number.parseInt(drawings.progress, 10) / 100;
  const allocatedHours = random.between(4, 9) * 8;
  const isShort = share > 0.4 && share < 1;
  const task = add(
    {
      taskType: 'TimeSheet',
      name: `Hours for ${drawings.name.toLowerCase()}`,
      taskId: `TSP-${random.between(1000, 9999)}`,
      timeSheetId: random.id(),
      phaseId: random.id(),
      phaseName: 'Design development',
      predecessorId: before?._id,
      assignedTo: crew.designer._id,
      assignedBy: crew.manager._id,
      status: drawings.status,
      progress: drawings.progress,
      startedAt: drawings.startedAt,
      completedAt: drawings.completedAt,
      startDate: drawings.startDate,
      endDate: drawings.endDate,
      allocatedHours,
      spentHours: Math.round(allocatedHours * share),
      additionalHours: isShort ? [{ hours: '12', note: 'The client moved the kitchen.', createdAt: atMostNow(day(-1, 16)) }] : [],
      checkList: checkListOf(tools, [['Sheets that are checked', '2', 6], ['Sizes taken on site?', '3', 'Yes']], share > 0.4),
    },
    project.createdAt,
  );
  if (share > 0) {
    log(task, since(task, 0.5), { logText: 'Daily Log : Plan and two sections are drawn', progress: `${Math.round(share * 50)}%` });
    log(task, since(task, 1), { logText: logTexts.hours(6) });
  }
}

const checkListOf = ({ random, link }: Tools, checks: work.Check[], isAnswered: boolean): Task['checkList'] =>
  checks.map(([itemName, category, answer]) => ({
    _id: random.id(),
    itemName,
    assignedTo: '',
    priority: 0,
    category,
    type: isAnswered && category !== '4' ? answer : placeholderOf(category),
    form: '',
    file: isAnswered && category === '4' ? [link(String(answer))] : [],
  }));

const onHold: Partial<Task> = {
  holdTask: true,
  holdReason: 'Client Hold',
  holdReasonNote: 'The client is away until Monday.',
};

type Records = ReturnType<typeof recorder>;

/** Adds a larger task with subtasks, a checklist, an issue and comments. */
function addJob(tools: Tools, { add, log, logWork, say, since }: Records, crew: Crew, turn: number, earliest: number) {
  const { random, link } = tools;
  const { manager, engineer } = crew;
  const job = work.jobs[turn % work.jobs.length];
  const from = Math.max(earliest, random.between(-6, 0));
  const to = random.between(3, 8);
  const people = { assignedTo: engineer._id, assignedBy: manager._id };
  const dates = { startDate: day(from), endDate: day(to, 18) };
  const state = standing(random, from, to, 0);
  const isStarted = state.startedAt !== undefined;
  const isHeld = isStarted && turn % 3 === 1;
  const created = atMostNow(day(from - 1, 11, random.between(0, 59)));
  const task = add(
    {
      taskType: 'Todo',
      name: job.name,
      ...people,
      ...dates,
      ...state,
      ...unitOf(job.work, random, isStarted, state.progress),
      notes: [{ text: job.note }],
      fileLink: [{ link: link(job.file), isAttachedWhileCreating: true }],
      checkList: checkListOf(tools, job.checks, isStarted),
      ...(isHeld && onHold),
    },
    created,
  );
  const parts = job.parts.map((name) => add({ ...people, ...dates, taskType: 'SubTask', name, task_id: task._id }, created));
  if (!isStarted) return;
  logWork(task, 'Brick work.png');
  say(task, [engineer, manager], job.talk);
  add(
    {
      ...people,
      ...dates,
      taskType: 'SubTask Dependencies',
      newTaskType: 'Issue',
      name: job.issue,
      task_id: task._id,
      subTask_id: parts[1]._id,
      priority: 2,
    },
    since(task, 0.5),
  );
  log(parts[1], since(task, 0.5), { logText: logTexts.issue(job.issue) });
  if (isHeld) {
    log(task, since(task, 1), { logText: logTexts.hold(onHold), logCreatedBy: manager._id });
  }
}

/** Adds a few tasks outside the timelines to a running project. The projects take the kinds in turn. */
export function addOddJobs(tools: Tools, planned: Planned, project: Project & Stored, crew: Crew, turn: number) {
  const { random, link } = tools;
  const records = recorder(tools, project);
  const { manager, designer, engineer, buyer, carpenter } = crew;
  const material = random.pick(work.materials);
  const [approval, file] = random.pick(work.approvals);

  const kinds: (Partial<Task> & Pick<Task, 'taskType' | 'name' | 'assignedTo'>)[] = [
    {
      taskType: 'Material Request',
      name: material.name,
      MaterialRequestId: nextRequestId(tools.database, FIRM),
      assignedTo: buyer._id,
      assignedBy: engineer._id,
      items: outsideItems(random, material),
    },
    {
      taskType: 'Observation Task',
      newTaskType: 'Issue',
      name: random.pick(work.observations),
      assignedTo: manager._id,
      assignedBy: engineer._id,
      isApproved: false,
      status: 0,
      progress: '0%',
      startedAt: undefined,
      completedAt: undefined,
      images: [{ _id: random.id(), link: link('Ceiling frame.png'), description: 'Seen from the door' }],
      fileLink: [{ link: link('Ceiling frame.png'), isAttachedWhileCreating: true }],
    },
    {
      taskType: 'Approval Task',
      name: approval,
      featureName: 'File Manager',
      notes: [{ text: file }],
      assignedTo: manager._id,
      assignedBy: designer._id,
    },
    { taskType: 'Snaglist', name: random.pick(work.snags), assignedTo: carpenter._id, assignedBy: engineer._id },
    { taskType: 'QA/QC', name: random.pick(work.checks), assignedTo: engineer._id },
    { taskType: 'RFI', name: random.pick(work.questions)[0], assignedTo: designer._id, assignedBy: engineer._id },
  ];
  const jobs = [
    { taskType: 'Todo', name: work.todos[(turn * 2) % work.todos.length], assignedTo: engineer._id },
    { taskType: 'Todo', name: work.todos[(turn * 2 + 1) % work.todos.length], assignedTo: manager._id },
    kinds[turn % kinds.length],
    kinds[(turn + 3) % kinds.length],
  ];
  for (const job of jobs) {
    const from = Math.max(planned.start, random.between(-9, 3));
    const to = from + random.between(2, 9);
    const state = { status: 0, progress: '0%', ...standing(random, from, to, 0.2) };
    const { taskType } = job;
    const createdAt = atMostNow(day(Math.max(planned.start, Math.min(from, 0) - random.between(0, 4)), 11, random.between(0, 59)));
    const task = records.add(
      {
        assignedBy: manager._id,
        startDate: day(from),
        endDate: day(to, 18),
        ...state,
        ...job,
        ...((taskType === 'Snaglist' || taskType === 'QA/QC') &&
          pointsFor(seededRandom('points', project._id, taskType), link, taskType, state)),
        ...(taskType === 'RFI' && askedAs(tools, crew, job.name, createdAt, state.status === 2)),
      },
      createdAt,
    );
    if (taskType === 'Todo') records.logWork(task, 'Brick work.png');
    if (task.rfi) {
      const { rfiAttachments, reply: [answer] } = task.rfi;
      records.log(task, task.createdAt, { logText: logTexts.asked, logCreatedBy: task.assignedBy, fileLink: rfiAttachments });
      if (answer) records.log(task, task.completedAt ?? task.updatedAt, { logText: logTexts.answered, fileLink: answer.attachedFiles });
    }
    const resolved = task.images?.filter(({ isResolved }) => isResolved) ?? [];
    if (resolved.length > 0) {
      records.log(task, records.since(task, 1), {
        logText: logTexts.resolved(resolved.length, resolved.length, task.images?.length ?? 0),
        fileLink: resolved.map(({ resolvedLink = '' }) => ({ link: resolvedLink })),
      });
    }
  }
  if (turn % 3 === 2) addJob(tools, records, crew, Math.floor(turn / 3), planned.start);
}

/** Returns the fields of a request for information, which is either open or answered. */
function askedAs(
  { database, link }: Tools,
  { manager, designer, buyer }: Crew,
  name: string,
  askedAt: string,
  isAnswered: boolean,
): Partial<Task> {
  const [, details, text, file] = work.questions.find(([subject]) => subject === name) ?? work.questions[0];
  const files = [{ link: link(file) }];
  const RFINO = nextRfiNumber(database, FIRM);
  const answer = { text, userId: designer._id, replyDate: '', attachedFiles: files, rfiId: '' };
  return {
    ...(!isAnswered && { status: 1, progress: '0%', startDate: askedAt, startedAt: askedAt }),
    rfi: {
      RFINO,
      natureOfInfo: isAnswered ? 4 : 1,
      details,
      rfiAttachments: [{ link: link('Brick work.png') }],
      isCostImpact: false,
      isTimeImpact: true,
      notifyTo: [manager._id, buyer._id],
      reply: isAnswered ? [answer] : [],
    },
  };
}

const outsideItems = (random: Random, { items }: (typeof work.materials)[number]): Task['items'] =>
  items.map(([itemName, itemDes, unit, quantity]) => ({
    _id: random.id(),
    isFromBOQ: false,
    itemName,
    itemDes,
    unit,
    quantity,
    part: [],
  }));

export function addDeskWork(tools: Omit<Tools, 'random'>, projects: (Project & Stored)[]) {
  const { team } = tools;
  const running = projects.filter(({ status }) => status === 1).reverse();
  for (const person of Object.keys(work.deskWork) as (keyof typeof work.deskWork)[]) {
    const random = seededRandom('desk work', person);
    const assignedBy = person === 'vikram' ? team.asha._id : team.vikram._id;
    for (const [index, name] of work.deskWork[person].entries()) {
      const from = random.between(-5, 2);
      const to = from + random.between(1, 7);
      const people = { assignedTo: team[person]._id, assignedBy: person === 'asha' ? team.asha._id : assignedBy };
      recorder({ ...tools, random }, running[index]).add(
        { taskType: 'Todo', name, ...people, startDate: day(from), endDate: day(to, 18), ...standing(random, from, to, 0.5) },
        atMostNow(day(from - 2, 12)),
      );
    }
  }
}
