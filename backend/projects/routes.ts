import { z } from 'zod';
import type { ProjectCounts, ProjectRecord, ProjectStatus } from '../../src/domain/projects/types.ts';
import { containsText, isSameText } from '../../src/services/textFilter.ts';
import { type Caller, checkStaff, followedProjects, follows, reachProject } from '../access.ts';
import { addMembers, type Room } from '../chat/rooms.ts';
import { winLead } from '../leads/leads.ts';
import { alwaysInTeam } from '../people/roles.ts';
import { isActive, type User } from '../people/users.ts';
import { id, ignored, link, list, moment, shortText, text } from '../schemas.ts';
import { checkSeen, refuse, requireRecord, route } from '../service.ts';
import { activeAnswers, projectAnswers } from './answers.ts';
import { canCorrectEmail, findOrAddClient, inviteClient, newClient } from './clients.ts';
import type { Project } from './records.ts';

const status = z.coerce.number<ProjectStatus>().pipe(z.literal([1, 2, 3]));
/** 0 stands for every status. */
const anyStatus = z.coerce.number<0 | ProjectStatus>().pipe(z.literal([0, 1, 2, 3]));
const latitude = z.number().min(-90).max(90);
const longitude = z.number().min(-180).max(180);

/** Returns the newest projects first, so that an edit doesn't move a project to another page of the list. */
const projectsNewestFirst = (caller: Caller, wanted: number) =>
  followedProjects(caller)
    .filter((project) => wanted === 0 || project.status === wanted)
    .reverse();

function remove(caller: Caller, projectId: string) {
  reachProject(caller, projectId);
  const { database, firm } = caller;
  database.change<Project>('projects', projectId, { isDeleted: true });
  for (const room of database.list<Room>('rooms', firm)) {
    if (room.projectId === projectId) database.change<Room>('rooms', room._id, { isDeleted: true });
  }
}

export const projectRoutes = [
  route('GET', '/api/projects/get-all-projects-app', {
    query: z.object({
      status: anyStatus,
      skip: z.coerce.number<number>().int().min(1).default(1),
      limit: z.coerce.number<number>().int().min(1).max(100).default(20),
      state: ignored,
      filter: ignored,
    }),
    run: (call) => {
      const { skip: page, limit } = call.query;
      return projectAnswers(call, projectsNewestFirst(call, call.query.status).slice((page - 1) * limit, page * limit));
    },
  }),

  route('GET', '/api/projects/get-project-count', {
    run: (call): ProjectCounts => {
      const projects = followedProjects(call);
      const count = (wanted: number) => projects.filter((project) => project.status === wanted).length;
      return { active: count(1), inActive: count(2), completed: count(3) };
    },
  }),

  route('GET', '/api/projects/get-active-projects', { run: (call) => activeAnswers(call, projectsNewestFirst(call, 1)) }),

  route('GET', '/api/projects/get-all-projects', {
    query: z.object({ status: anyStatus, state: ignored, filter: ignored }),
    run: (call) => activeAnswers(call, projectsNewestFirst(call, call.query.status)),
  }),

  route('POST', '/api/projects/search-project', {
    query: z.object({ status: anyStatus, type: ignored }),
    body: z.object({ name: shortText }),
    run: (call) => {
      const wanted = call.body.name.trim();
      const found = projectsNewestFirst(call, call.query.status).filter(({ name }) => containsText(name, wanted));
      return projectAnswers(call, found);
    },
  }),

  route('GET', '/api/projects/get-specific-project', {
    query: z.object({ id: id }),
    run: (call) => projectAnswers(call, [reachProject(call, call.query.id)])[0],
  }),

  route('GET', '/api/projects/get-project-byId', {
    query: z.object({ projectId: id }),
    run(call) {
      const { _id, name, clientId, userId, projectAdmin, teamMembers } = reachProject(call, call.query.projectId);
      const members = [...new Set([userId, projectAdmin, ...teamMembers, clientId])]
        .flatMap((member) => call.database.get<User>('users', member) ?? [])
        .filter(isActive);
      const teamMembersData = members.map(({ _id, fullName, email, isClient }) => ({ _id, fullName, email, isClient }));
      return { _id, name, clientId, teamMembersData };
    },
  }),

  route('GET', '/api/projects/getProjects', {
    query: z.object({ projectId: id.optional() }),
    run: (call) => {
      const { projectId } = call.query;
      if (projectId) {
        const project = reachProject(call, projectId);
        return { projects: projectAnswers(call, [project]).map((answer) => ({ ...answer, canCorrectEmail: canCorrectEmail(call, project) })) };
      }
      // Without a project id, return the names of all projects that the caller follows, active ones first. Forms list them.
      const projects = [1, 2, 3].flatMap((status) => projectsNewestFirst(call, status));
      return { projects: projects.map(({ _id, name }) => ({ _id, name }) as ProjectRecord) };
    },
  }),

  /** Returns the projects that both users follow. */
  route('GET', '/api/projects/project-by-members', {
    query: z.object({ user1: id, user2: id }),
    run(call) {
      const other = requireRecord<User>(call, 'users', call.query.user1 === call.user._id ? call.query.user2 : call.query.user1);
      return followedProjects(call)
        .filter((project) => follows(other, project))
        .map(({ _id, name }) => ({ _id, name }));
    },
  }),

  route('POST', '/api/projects/get-projects-members', {
    body: list(id),
    run: (call) =>
      call.body.map((projectId) => {
        const { userId, projectAdmin, teamMembers } = reachProject(call, projectId);
        const members = [...new Set([userId, projectAdmin, ...teamMembers])];
        const people = members.flatMap((member) => call.database.get<User>('users', member) ?? []);
        return { members: people.filter(isActive).map(({ _id }) => _id) };
      }),
  }),

  route('POST', '/api/projects/check-project-name', {
    body: z.object({ projectName: shortText }),
    run: ({ database, firm, body }) => {
      const projects = database.list<Project>('projects', firm);
      const taken = projects.some((project) => !project.isDeleted && isSameText(project.name, body.projectName));
      return { status: taken ? 1 : 0 };
    },
  }),

  route('POST', '/api/projects/addClient', {
    once: true,
    right: 'pmt.canCreateProject',
    query: z.object({ flag: z.enum(['0', '1']).default('0') }),
    body: newClient.extend({ projectName: shortText }),
    run: (call) => {
      const { projectName, ...details } = call.body;
      const client = findOrAddClient(call, details, projectName);
      if (call.query.flag === '1') inviteClient(call, client, projectName);
      return { _id: client._id };
    },
  }),

  route('POST', '/api/projects/save-all-data', {
    once: true,
    right: 'pmt.canCreateProject',
    body: z.object({
      clientId: id,
      name: shortText.trim().min(1),
      projectAdmin: id,
      teamMembers: list(id),
      latitude: latitude.optional(),
      longitude: longitude.optional(),
      location: shortText,
      city: shortText,
      kycType: z.literal([0, 1]),
      companyName: shortText.optional(),
      budget: shortText.optional(),
      area: shortText.optional(),
      areaUnit: shortText.optional(),
      gstBillTo: shortText.optional(),
      expectedStartDate: moment.optional(),
      expectedDeliveryDate: moment.optional(),
      notes: list(z.object({ text, createdate: moment })).default([]),
      links: list(z.object({ link })).default([]),
      projectAdminName: ignored,
      userId: ignored,
    }),
    run: (call) => {
      const { links, projectAdminName: _name, userId: _userId, ...details } = call.body;
      const client = requireRecord<User>(call, 'users', details.clientId);
      if (!client.isClient) refuse(400, 'clientId: is no client');
      checkStaff(call, [details.projectAdmin, ...details.teamMembers]);
      const teamMembers = [...new Set([...details.teamMembers, ...alwaysInTeam(call.database, call.firm)])];
      const given = { ...details, teamMembers, attachments: links.map((one) => ({ links: one.link })) };
      const { database, firm, user } = call;
      const begun = { userId: user._id, status: 1, startDate: new Date().toISOString() } as const;
      const project = database.add<Project>('projects', firm, { ...given, ...begun });
      winLead(call, client.email, project._id);
      return projectAnswers(call, [project])[0];
    },
  }),

  route('POST', '/api/projects/edit-location', {
    right: 'pmt.edit',
    query: z.object({ projectId: id }),
    body: z.object({
      name: shortText.trim().optional(),
      location: shortText.optional(),
      city: shortText.optional(),
      latitude: latitude.optional(),
      longitude: longitude.optional(),
      userId: ignored,
    }),
    run: (call) => {
      const project = reachProject(call, call.query.projectId);
      const { userId: _userId, name, ...place } = call.body;
      return call.database.change<Project>('projects', project._id, { ...place, name: name || project.name });
    },
  }),

  route('POST', '/api/projects/edit-project', {
    right: 'pmt.edit',
    query: z.object({ id }),
    body: z.object({ projectAdmin: id }),
    run: (call) => {
      const { _id, projectAdmin: former, clientId } = reachProject(call, call.query.id);
      const { projectAdmin } = call.body;
      checkStaff(call, [projectAdmin]);
      // The new admin has to read and answer what the client writes in the former one's channels. Others may be confidential.
      // Only the owner and a channel's members let the new admin in: otherwise, whoever edits projects could appoint themselves to
      // read it.
      for (const room of call.database.list<Room>('rooms', call.firm)) {
        const isWithClient = room.projectId === _id && !room.isDeleted && [former, clientId].every((one) => room.members.includes(one));
        const mayLetIn = call.user.isSuperAdmin || room.members.includes(call.user._id);
        if (isWithClient && mayLetIn && !room.members.includes(projectAdmin)) addMembers(call, room, [projectAdmin]);
      }
      return call.database.change<Project>('projects', _id, { projectAdmin });
    },
  }),

  route('POST', '/api/projects/edit-team-members/', {
    right: 'pmt.edit',
    query: z.object({ _id: id }),
    body: z.object({ teamMembers: list(id), newMembers: ignored }),
    run: (call) => {
      const project = reachProject(call, call.query._id);
      checkSeen(call, project);
      // Check only new members: others may have left the firm, and stay on the project until somebody removes them.
      checkStaff(
        call,
        call.body.teamMembers.filter((member) => !project.teamMembers.includes(member)),
      );
      return call.database.change<Project>('projects', call.query._id, { teamMembers: call.body.teamMembers });
    },
  }),

  route('POST', '/api/projects/edit-status', {
    right: 'pmt.edit',
    query: z.object({ _id: id }),
    body: z.object({ status }),
    run: (call) => {
      reachProject(call, call.query._id);
      return call.database.change<Project>('projects', call.query._id, call.body);
    },
  }),

  route('POST', '/api/projects/invite-client', {
    once: true,
    right: 'pmt.edit',
    query: z.object({ projectId: id }),
    run: (call) => {
      const project = reachProject(call, call.query.projectId);
      inviteClient(call, requireRecord<User>(call, 'users', project.clientId), project.name);
    },
  }),

  route('DELETE', '/api/projects/delete-project', {
    right: 'pmt.canDeleteProject',
    query: z.object({ projectId: id }),
    run: (call) => remove(call, call.query.projectId),
  }),

  route('POST', '/api/projects/addEditProject', {
    right: 'pmt.canDeleteProject',
    body: z.object({ id, isDeleted: z.literal(true), userId: ignored }),
    run: (call) => remove(call, call.body.id),
  }),
];
