/** @services */
import type { PendingApprovals } from '@/domain/dashboard/types';
import * as files from '@/domain/files/requests';
import type { ApproverType } from '@/domain/files/reviews';
import { type FileRecord, type FileTransmittal, isFolder } from '@/domain/files/types';
import { getActiveProjects } from '@/domain/projects/requests';
import { answer, statusOf } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';
import { ask } from '../testing';

const emails = { asha: 'asha@alderfinch.example', meera: 'meera@alderfinch.example', kabir: 'kabir@alderfinch.example', arjun: 'arjun@alderfinch.example' };
type Name = keyof typeof emails;
const enter = (name: Name) => signInAs(emails[name]);

let projectId: string;
let plans: FileRecord[];
const ids = {} as Record<Name, string>;

beforeAll(async () => {
  for (const name of Object.keys(emails) as Name[]) ids[name] = (await enter(name))._id;
  await enter('meera');
  const projects = await answer(getActiveProjects(ids.meera));
  projectId = projects.find(({ name }) => name === 'Iyer Residence')!._id;
});

/** Gives each test new files, which nobody was asked to approve. */
beforeEach(async () => {
  await enter('kabir');
  const [drawings] = await answer(files.getAllRootFolders(projectId));
  const put = (name: string) =>
    answer(files.saveFile(files.newFile({ name, type: 'application/pdf', size: 7, link: `https://files.example/${name}` }, drawings._id, projectId)));
  plans = [await put('Plan.pdf'), await put('Section.pdf')];
});

const review = (people: Name[], approverType: ApproverType, changes = {}) => ({
  reviewName: 'Ground floor',
  fileIds: plans.map(({ _id }) => _id),
  description: '',
  dueDate: new Date().toISOString(),
  approvers: people.map((name, at) => ({ userId: ids[name], sequence: at + 1, approverType })),
  watchers: [ids.arjun],
  projectId,
  ...changes,
});
const create = (...given: Parameters<typeof review>) => files.createReview(review(...given), crypto.randomUUID());
const approve = async (name: Name) => {
  await enter(name);
  const all = await answer(files.getAllRootReviews(projectId));
  return statusOf(files.approveFiles(all.at(-1)!));
};

/** Returns somebody's notifications about these files, and the approvals that their dashboard shows. */
async function heard(name: Name) {
  const { accessToken: token, _id } = await enter(name);
  const bells = await ask(`/api/notifications/get-notifications?userId=${_id}&limit=200&skip=1`, { token });
  const { pendingApprovals }: PendingApprovals = (await ask('/api/newdashboard/get-admin-pending-approvals', { token })).body;
  const isNew = ({ createdAt }: { createdAt: string }) => createdAt >= plans[0].createdAt;
  return {
    bells: (bells.body as { notification: string; createdAt: string }[]).filter(isNew).map(({ notification }) => notification),
    asked: pendingApprovals.filter(isNew).map(({ taskName }) => taskName),
  };
}
const marks = async (at = 0) => {
  const [drawings] = await answer(files.getAllRootFolders(projectId));
  const all = await answer(files.getAllFileFolders(drawings._id, projectId));
  const plan = all.find(({ _id }) => _id === plans[at]._id);
  return plan && !isFolder(plan) ? [plan.status, plan.isApproved ?? false, plan.isSendForApproval] : undefined;
};

const wish = 'Kabir Sethi asks you to approve “Ground floor”';

test('a hierarchy is asked one after the other, and the files are approved when all have approved', async () => {
  await answer(create(['meera', 'asha'], 'Hierarchy Approval'));
  expect(await marks()).toEqual([0, false, true]);
  expect(await heard('meera')).toEqual({ bells: [wish], asked: ['Approve Ground floor'] });
  expect((await heard('asha')).bells).toEqual([]);
  expect(await approve('asha')).toBe(409);

  expect(await approve('meera')).toBe(200);
  expect((await heard('meera')).asked).toEqual([]);
  expect(await heard('asha')).toEqual({ bells: [wish], asked: ['Approve Ground floor'] });
  expect(await marks()).toEqual([0, false, true]);
  // Approving twice changes nothing, as after a second press or a lost answer.
  expect(await approve('meera')).toBe(200);

  expect(await approve('asha')).toBe(200);
  expect(await marks()).toEqual([2, true, false]);
  expect((await heard('asha')).asked).toEqual([]);
  const told = ['Asha Menon approved “Ground floor”', 'Meera Nair approved “Ground floor”'];
  expect((await heard('kabir')).bells).toEqual(told);
  expect((await heard('arjun')).bells).toEqual(told);
});

test('a group is asked all at once, and by nobody about files in the archive', async () => {
  await answer(create(['meera', 'asha'], 'Group Approval'));
  for (const name of ['meera', 'asha'] as const) {
    expect(await heard(name)).toEqual({ bells: [wish], asked: ['Approve Ground floor'] });
  }
  const fileIds = plans.map(({ _id }) => _id);
  await answer(files.archiveEntries(fileIds));
  expect((await heard('meera')).asked).toEqual([]);
  expect(await approve('meera')).toBe(409);
  await answer(files.restoreEntries(fileIds));
  expect((await heard('meera')).asked).toEqual(['Approve Ground floor']);
  expect(await approve('asha')).toBe(200);
  expect(await marks()).toEqual([0, false, true]);
  // Archive the second file: Meera then only approves the first one.
  await answer(files.archiveEntries([fileIds[1]]));
  expect(await approve('meera')).toBe(200);
  await answer(files.restoreEntries([fileIds[1]]));
  expect([await marks(), await marks(1)]).toEqual([[2, true, false], [0, false, false]]);
});

test.each<[string, () => ReturnType<typeof create>, number]>([
  ['somebody who may not approve', () => create(['kabir'], 'Group Approval'), 409],
  ['the same person twice', () => create(['meera', 'meera'], 'Group Approval'), 400],
  ['three in a hierarchy', () => create(['meera', 'asha', 'kabir'], 'Hierarchy Approval'), 400],
  ['a file of nobody', () => create(['meera'], 'Group Approval', { fileIds: ['gone'] }), 409],
  ['no file', () => create(['meera'], 'Group Approval', { fileIds: [] }), 400],
])('a request for approval is refused with %s', async (_, request, status) => expect(await statusOf(request())).toBe(status));

const send = (name: string, saveId: string = crypto.randomUUID()) =>
  files.sendTransmittal(
    {
      name,
      projectId,
      summary: '',
      attachments: [plans[0]._id],
      issue: ['Approved for Issue'],
      transmitTo: [ids.arjun],
      notify: [ids.meera],
      transmittalNumber: 'TR: 001',
    },
    saveId,
  );

test('transmittals sent at the same moment get two numbers, and one that comes again keeps its own', async () => {
  const before = await answer(files.getTransmittalCount(projectId));
  const both = await Promise.all([send('One'), send('Two')].map(answer));
  const first = before.received + before.sent + 1;
  expect(both.map(({ transmittalNumber }) => Number(transmittalNumber.slice(4))).sort()).toEqual([first, first + 1]);
  await answer(send('Three', 'a'));
  const again = await answer(send('Three, corrected', 'a'));
  expect(again.transmittalNumber).toBe(`TR: 00${first + 2}`);

  const seenBy = async (name: Name, flag: 1 | 2) => {
    await enter(name);
    const listed: FileTransmittal[] = await answer(files.getAllRootTransmittor(projectId, flag));
    const { received, sent } = await answer(files.getTransmittalCount(projectId));
    const arrived = listed.find((one) => one.name === 'Three, corrected');
    return [arrived?.fileIdsDetails[0].fileName === 'Plan.pdf', received + sent];
  };
  const all = first + 2;
  expect([await seenBy('kabir', 1), await seenBy('kabir', 2)]).toEqual([[true, all], [false, all]]);
  expect([await seenBy('arjun', 1), await seenBy('meera', 2)]).toEqual([[false, all], [true, all]]);
});

test('transmittals and issues ring for those whom they name, and lead to their tab', async () => {
  await answer(send('For the site'));
  await answer(
    files.createFileIssue(
      {
        issueName: 'Crack', issueType: 'Low', description: 'Over the door', location: 'Kitchen', dueDate: new Date().toISOString(),
        images: ['https://files.example/Crack.png'], refrenceFile: plans[0].fileLink, assignedTo: [ids.meera], notifyTo: [ids.arjun], projectId,
      },
      'a',
    ),
  );
  for (const name of ['meera', 'arjun'] as const) {
    const { accessToken: token, _id } = await enter(name);
    const { body } = await ask(`/api/notifications/get-notifications?userId=${_id}&limit=2&skip=1`, { token });
    expect(body).toMatchObject([
      { notification: 'Kabir Sethi assigned the issue “Crack” to Meera Nair', featureLink: 'Site Issues' },
      { notification: expect.stringMatching(/^Kabir Sethi sent out “For the site”, TR: \d+$/), featureLink: 'Transmittals' },
    ]);
  }
});
