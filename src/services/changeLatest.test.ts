/** @services */
import { editRoom, getChannels, getRoomData } from '@/domain/chat/requests';
import { editCompanyLocation, editCompanySettings, editWorkTiming, latestSettings } from '@/domain/company/requests';
import { getLeadsData, postFirstCall } from '@/domain/leads/requests';
import type { CallOutcome } from '@/domain/leads/types';
import { editOwnProfile } from '@/domain/people/ownProfile';
import { getUserById } from '@/domain/people/requests';
import { saveMember } from '@/domain/people/saveMember';
import { editRole, getMembers, getRoles, membersIn } from '@/domain/people/team';
import { editTeamMembers, getActiveProjects, getProject, getTeamMembers } from '@/domain/projects/requests';
import { addItem, editedFrom } from '@/domain/tasks/draft';
import { attachFiles } from '@/domain/tasks/posting';
import { getTask, getTasksByKind, saveTaskForm } from '@/domain/tasks/requests';
import type { ProjectTasksByKind } from '@/domain/tasks/types';
import { answer } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';
import type { RequestResult } from './requests';
import { signedInUserId } from './signedInUser';

beforeEach(() => signInAs('asha@alderfinch.example'));

const role = async (name: string) => (await answer(getRoles())).standard!.find(({ roleName }) => roleName === name)!;
const member = async (first: string) => membersIn(await answer(getMembers(1)))!.find(({ firstName }) => firstName === first)!;
const user = async (id: string) => (await answer(getUserById(id))).data;
const settings = () => answer(latestSettings());
const projectId = async () => (await answer(getActiveProjects(signedInUserId()!)))[0]._id;
const project = async () => (await answer(getProject(await projectId())))!;
const listed = async (kind: keyof ProjectTasksByKind) => (await answer(getTasksByKind(2))).flatMap((group) => group[kind] ?? [])[0];
const newLead = async () => (await answer(getLeadsData())).find(({ leadStatus }) => leadStatus === 1)!;

type Save = () => Promise<RequestResult<unknown>>;
/** What several people save at once, how to load the record, and what it has to contain then. */
type Case = [saves: Save[], load: () => Promise<unknown>, expected: unknown];

test.each<[string, () => Promise<Case>]>([
  [
    'a role',
    async () => {
      const read = await role('Site Engineer');
      const { quotation, timelines } = read.features;
      const changed = { quotation: { ...quotation, view: !quotation.view }, timelines: { ...timelines, view: !timelines.view } };
      const edit = (features: object): Save => () => editRole(read, { ...read, features: { ...read.features, ...features } });
      const saves = [edit({ quotation: changed.quotation }), edit({ timelines: changed.timelines })];
      return [saves, () => role('Site Engineer'), { features: changed }];
    },
  ],
  [
    'a member',
    async () => {
      const opened = await member('Harpreet');
      const edit = (changes: object): Save => () => saveMember({ opened, draft: { user: { ...opened, ...changes } }, picked: {} }, '');
      const saves = [edit({ phoneNumber: '9000000001' }), edit({ lastName: 'Singh' })];
      return [saves, () => member('Harpreet'), { phoneNumber: '9000000001', fullName: 'Harpreet Singh' }];
    },
  ],
  [
    'a member’s role and the rights in that role',
    async () => {
      const opened = await member('Divya');
      const read = await role('Site Engineer');
      const features = { ...read.features, crm: { ...read.features.crm, view: !read.features.crm.view } };
      const draft = { user: { ...opened, roleName: 'Site Engineer' } };
      const saves = [() => saveMember({ opened, draft, picked: {} }, ''), () => editRole(read, { ...read, features })];
      return [saves, () => user(opened._id), { roleName: 'Site Engineer', rolesAssigned: { crm: features.crm } }];
    },
  ],
  [
    'a user’s own profile',
    async () => {
      const id = signedInUserId()!;
      const saves = [() => editOwnProfile(id, { phoneNumber: '9000000002' }), () => editOwnProfile(id, { address: 'MG Road' })];
      return [saves, () => user(id), { phoneNumber: '9000000002', address: 'MG Road' }];
    },
  ],
  [
    'a channel’s texts',
    async () => {
      const [{ _id }] = await answer(getChannels(await projectId()));
      const { roomName, description } = await answer(getRoomData(_id));
      const edited = { roomName: 'Lighting', description: 'Lamps and switches' };
      const edit = (changes: object): Save => () => editRoom(_id, { roomName, description }, { roomName, description, ...changes });
      return [[edit({ roomName: edited.roomName }), edit({ description: edited.description })], () => answer(getRoomData(_id)), edited];
    },
  ],
  [
    'a project’s team',
    async () => {
      const read = await project();
      const [first, ...others] = read.teamMembers;
      const firm = (await answer(getTeamMembers(read.userId))).data!.map(({ memberId }) => memberId);
      const [one, other] = firm.filter((id) => !read.teamMembers.includes(id));
      const saves = [() => editTeamMembers(read, [first, ...others, one]), () => editTeamMembers(read, [...others, other])];
      return [saves, async () => new Set((await project()).teamMembers), new Set([...others, one, other])];
    },
  ],
  [
    'a task’s form',
    async () => {
      const task = (await answer(getTask((await listed('todoTasks'))._id)))!;
      const read = editedFrom(task, signedInUserId()!);
      const checkList = [...read.checkList, { ...addItem([])[0], itemName: 'Level', category: '2' }];
      const fileLink = [...read.fileLink, { link: 'https://files.example/wall.png' }];
      const edit = (changes: object): Save => () => saveTaskForm(task, read, { ...read, ...changes });
      const saves = [edit({ taskName: 'Tiles', checkList }), edit({ priority: 3, fileLink })];
      const expected = { taskName: 'Tiles', priority: 3, fileLink, checkList: checkList.map(({ itemName }) => ({ itemName })) };
      return [saves, () => answer(getTask(task._id)), expected];
    },
  ],
  [
    'files of a subtask',
    async () => {
      const { _id, task_id = '', fileLink = [] } = await listed('subTasks');
      const files = ['wall', 'floor'].map((name) => ({ link: `https://files.example/${name}.pdf` }));
      const saves = files.map((file) => () => attachFiles({ level: 'MTST', ids: [task_id, _id] }, [file]));
      const load = async () => new Set((await answer(getTask(_id)))!.fileLink);
      return [saves, load, new Set([...fileLink, ...files])];
    },
  ],
  [
    'the firm’s profile',
    async () => {
      const country = { country: 'Canada', countryCode: '+1', currency: 'CAD', currencySymbol: '$' };
      const saves = [() => editCompanySettings(country), () => editCompanySettings({ about: 'Since 1998' })];
      return [saves, settings, { ...country, about: 'Since 1998' }];
    },
  ],
  [
    'the firm’s places',
    async () => {
      const { _id = '', companyLocation } = await settings();
      const [one, other] = companyLocation;
      const pin = { location: 'Mill Road', latitude: '12.5', longitude: '77.5' };
      const edit = (read: typeof one, changes: object): Save => () => editCompanyLocation(_id, read, { ...read, ...changes });
      const saves = [edit(one, pin), edit(one, { locationName: 'Mill' }), edit(other, { locationName: 'Yard' })];
      return [saves, settings, { companyLocation: [{ ...pin, locationName: 'Mill' }, { ...other, locationName: 'Yard' }] }];
    },
  ],
  [
    'the working week and the rules for attendance',
    async () => {
      const closed = { isHoliday: true, startTime: '-', endTime: '-' };
      const close = (at: number): Save => () => editWorkTiming(({ workTiming }) => ({ workTiming: workTiming.with(at, { ...workTiming[at], ...closed }) }));
      const saves = [close(0), close(4), () => editWorkTiming(() => ({ attendanceRadius: '70' }))];
      return [saves, settings, { workTiming: [closed, {}, {}, {}, closed, {}, {}], attendanceRadius: '70' }];
    },
  ],
  [
    'a new lead that both have called',
    async () => {
      const { _id } = await newLead();
      const called = (callLeadStatus: CallOutcome) =>
        ({ isEmailSend: false, callLeadStatus, updateDate: '2026-12-24', updateTime: '3:45:12 PM' }) as const;
      const saves = [() => postFirstCall(_id, 'interested', called(3), 'one'), () => postFirstCall(_id, 'noResp', called(6), 'other')];
      const load = async () => (await answer(getLeadsData())).find((lead) => lead._id === _id);
      return [saves, load, { leadStatus: 3, leadUpdates: [{}, {}] }];
    },
  ],
])('of %s, what people save at once is all stored', async (_, prepare) => {
  const [saves, load, expected] = await prepare();
  await Promise.all(saves.map((save) => answer(save())));
  expect({ stored: await load() }).toMatchObject({ stored: expected });
});
