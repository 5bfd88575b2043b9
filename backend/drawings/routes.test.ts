/** @services */
import * as files from '@/domain/drawings/requests';
import { getStatus } from '@/domain/drawings/status';
import type { DrawingStatus, FileContainer } from '@/domain/drawings/types';
import { getClientFiles, getUpdates } from '@/domain/portal/requests';
import { getActiveProjects, getProjectNotifications } from '@/domain/projects/requests';
import { get } from '@/services/operations';
import { getReq } from '@/services/requests';
import { answer, statusOf } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';
import { ask, giveRights } from '../testing';

const as = (name: string) => signInAs(`${name}@${name === 'rohan' ? 'clients' : 'alderfinch'}.example`);

let projectId: string;
const list = (status?: DrawingStatus) => answer(getReq<FileContainer[]>(files.filesAddress(projectId, status)));
const names = (entries: FileContainer[]) => entries.flatMap(({ fileDetails }) => fileDetails.map(({ fileName }) => fileName));
async function find(name: string) {
  const entry = (await list()).find(({ fileDetails }) => fileDetails.some(({ fileName }) => fileName === name))!;
  const file = entry.fileDetails.find(({ fileName }) => fileName === name)!;
  return { file, pair: { id: entry._id, fileId: file._id }, state: getStatus(file) };
}
const stored = { name: 'Plan.pdf', type: 'application/pdf', size: 7, link: 'https://files.example/Plan.pdf' };
const add = async (name: string) => answer(files.saveFile(projectId, { ...stored, name }, crypto.randomUUID()));
/** Returns the latest notifications of the signed-in user, each with the feature that it opens. */
const bells = async (userId: string, limit: number) =>
  (await answer(get('/api/notifications/get-notifications', { userId, limit, skip: 1 }))).map(
    ({ featureName, notification }) => `${featureName}: ${notification}`,
  );

beforeEach(async () => {
  const { _id } = await as('asha');
  // This project has a client who can sign in, and several of the staff work on it.
  projectId = (await answer(getActiveProjects(_id))).find(({ name }) => name === 'Iyer Residence')!._id;
});

test('a file goes from its upload to the site, and each step closes those before it', async () => {
  const meera = await as('meera');
  const uuId = crypto.randomUUID();
  await Promise.all([1, 2].map(() => files.saveFile(projectId, stored, uuId)));
  expect(names(await list()).filter((name) => name === stored.name)).toHaveLength(1);
  const { pair } = await find(stored.name);

  const people = (await answer(files.getFilePeople(projectId))).data;
  const arjun = people.find(({ fullName }) => fullName === 'Arjun Das')!;
  expect(arjun.approval).toBe(false);
  expect(await statusOf(files.askApproval(pair, projectId, arjun._id))).toBe(409);
  expect(await statusOf(files.uploadVersion(pair, stored, 'a'))).toBe(409);
  await answer(files.askApproval(pair, projectId, meera._id));
  expect((await find(stored.name)).state).toBe('pending');
  expect([await statusOf(files.renameFile(pair, 'New.pdf')), await statusOf(files.deleteFile(pair, projectId))]).toEqual([409, 409]);

  await Promise.all([1, 2].map(() => files.uploadVersion(pair, { ...stored, name: 'Plan 2.pdf' }, 'once')));
  expect((await find('Plan 2.pdf')).file).toMatchObject({ fileVersion: 'V2', uuId, fileSize: '1 MB' });

  await as('vikram');
  expect(await statusOf(files.approve(pair, 'V2'))).toBe(403);
  await as('meera');
  // Meera has seen only the first version, so the services refuse her approval.
  expect([await statusOf(files.approve(pair, 'V1')), (await find('Plan 2.pdf')).state]).toEqual([409, 'pending']);
  // Approve twice, as the app does after a lost answer.
  for (const _ of [1, 2]) await answer(files.approve(pair, 'V2'));
  expect(names(await list(2))).toContain('Plan 2.pdf');
  await answer(files.sendForExecution(pair, arjun._id));
  expect((await find('Plan 2.pdf')).state).toBe('inExecution');
  expect(await statusOf(files.approve(pair, 'V2'))).toBe(409);
  expect([names(await list(3)), names(await list(2))]).toEqual([
    expect.arrayContaining(['Plan 2.pdf']),
    expect.not.arrayContaining(['Plan 2.pdf']),
  ]);
});

test('a client sees only what is shared, and answers it', async () => {
  await add('Secret.pdf');
  await add('Tiles.pdf');
  const [secret, tiles] = [await find('Secret.pdf'), await find('Tiles.pdf')];
  await answer(files.shareWithClient(tiles.pair, projectId));

  await as('rohan');
  expect(names(await list())).toContain('Tiles.pdf');
  expect(names(await list())).not.toContain('Secret.pdf');
  expect((await list()).flatMap(({ fileDetails }) => fileDetails).every((file) => file.isSharedWithClient === 1)).toBe(true);
  await answer(files.sendFeedback(tiles.pair, 'Too dark'));
  await answer(files.approve(tiles.pair, 'V1', 2));
  const refused = [
    files.sendFeedback(secret.pair, 'What is this?'),
    files.getFileLogs(secret.file.uuId),
    files.renameFile(secret.pair, 'Mine.pdf'),
    files.deleteFile(secret.pair, projectId),
    files.renameFolder(secret.pair.id, 'Mine'),
    files.shareWithClient(tiles.pair, projectId),
    files.saveFolder(projectId, 'Mine', 'one'),
  ];
  expect(await Promise.all(refused.map(statusOf))).toEqual([404, 404, 404, 404, 404, 403, 403]);

  const { _id: userId } = await as('asha');
  expect(await bells(userId, 2)).toEqual(['drawings: Rohan Iyer approved “Tiles.pdf”', 'drawings: Rohan Iyer on “Tiles.pdf”: Too dark']);
  // Asha reads what the client was told, too, and finds the drawing behind it.
  const activity = await answer(getProjectNotifications(userId, projectId));
  expect(activity.findLast(({ notification }) => notification.includes('shared “Tiles.pdf”'))?.featureName).toBe('drawings');
  const { file, state } = await find('Tiles.pdf');
  expect([state, file.feedBack.map(({ message }) => message)]).toEqual(['Approved', ['Too dark']]);
  const logs = await answer(files.getFileLogs(file.uuId));
  expect(logs.map(({ updationText }) => updationText)).toEqual(['file shared', 'Reply on File', 'has been approved by']);
  expect(logs[2].approvedBy).toBe('Rohan Iyer');
});

test('a file’s history names who wrote and who approved, whatever name they had then', async () => {
  await add('Gate.pdf');
  const { pair, file } = await find('Gate.pdf');
  await answer(files.shareWithClient(pair, projectId));
  const { _id, fullName, accessToken: token } = await as('rohan');
  const rename = (name = '') => ask(`/user/edit-user-details?userId=${_id}`, { token, body: { fullName: name } });
  await rename('Meera Nair');
  await answer(files.sendFeedback(pair, 'Go ahead~-+-~Meera Nair'));
  await answer(files.approve(pair, 'V1', 2));
  await rename(fullName);
  const [, reply, approval] = await answer(files.getFileLogs(file.uuId));
  expect([reply.feedback[0].message, approval.approvedBy]).toEqual(['Go ahead~-+-~Rohan Iyer', 'Rohan Iyer']);
});

test('a client reads what was said about a file since it was shared, and their own words', async () => {
  await add('Windows.pdf');
  const { pair, file } = await find('Windows.pdf');
  const say = (message: string) => answer(files.sendFeedback(pair, message));
  const read = async () => (await find('Windows.pdf')).file.feedBack.map(({ message }) => message);
  const quoted = async () => (await answer(files.getFileLogs(file.uuId))).flatMap(({ feedback }) => feedback.map(({ message }) => message.split('~')[0]));
  await say('Cheaper ones would do');
  await answer(files.renameFile(pair, 'Windows.pdf'));
  await answer(files.shareWithClient(pair, projectId));
  await say('Which colour?');
  await answer(files.shareWithClient(pair, projectId));
  await as('rohan');
  await say('White');
  expect([await read(), await quoted()]).toEqual([['Which colour?', 'White'], ['Which colour?', 'White']]);
  expect((await answer(files.getFileLogs(file.uuId)))[0].updationText).toBe('file shared');

  // The client takes the file off their list, and staff share it again later.
  await answer(files.deleteFolder(pair.id, projectId));
  await as('asha');
  await say('White costs us more');
  await answer(files.shareWithClient(pair, projectId));
  await say('White it is');
  expect(await read()).toHaveLength(5);
  await as('rohan');
  expect([await read(), await quoted()]).toEqual([['White', 'White it is'], ['White', 'White it is']]);
});

test('a replaced version stays as a file of its own for staff, who are told when the client has replaced it', async () => {
  await add('Roof.pdf');
  const { pair, file } = await find('Roof.pdf');
  const roofs = async () => names(await list()).filter((name) => name.includes('Roof')).toSorted();
  const replaceBy = async (name: string) => {
    const saveId = crypto.randomUUID();
    // Send it twice, as the app does after a lost answer.
    for (const _ of [1, 2]) await answer(files.uploadVersion(pair, { ...stored, name, link: `https://files.example/${name}` }, saveId));
  };
  await answer(files.shareWithClient(pair, projectId));
  await replaceBy('Roof, wider.pdf');
  expect(await roofs()).toEqual(['(old V1) Roof.pdf', 'Roof, wider.pdf']);
  expect((await find('(old V1) Roof.pdf')).file.createdDateTime).toBe(file.createdDateTime);
  expect((await find('Roof, wider.pdf')).file.createdDateTime > file.createdDateTime).toBe(true);
  // The app shows the list in reverse order, so this puts the old version below the oldest file.
  const listed = names(await list());
  expect(listed.indexOf('(old V1) Roof.pdf')).toBeLessThan(listed.indexOf('Agreement.pdf'));
  expect(names(await list(0))).toEqual(expect.not.arrayContaining(['(old V1) Roof.pdf']));

  await as('rohan');
  await answer(files.approve(pair, 'V2', 2));
  const { _id: builder } = await as('arjun');
  await as('asha');
  await answer(files.sendForExecution(pair, builder));
  await as('rohan');
  await replaceBy('Roof of ours.pdf');
  expect(await roofs()).toEqual(['Roof of ours.pdf']);
  for (const name of ['arjun', 'asha']) {
    const { _id } = await as(name);
    expect(await bells(_id, 1)).toEqual(['drawings: Rohan Iyer replaced “Roof, wider.pdf” with a new version, “Roof of ours.pdf”']);
  }
  expect(await find('(old V2) Roof, wider.pdf')).toMatchObject({ state: '', file: { fileLink: 'https://files.example/Roof, wider.pdf' } });
  expect(await roofs()).toHaveLength(3);
});

test('who asked for an approval hears the answer, who builds from a file that a colleague has replaced it, and the others what they ask', async () => {
  await add('Hall.pdf');
  await add('Porch.pdf');
  const { pair } = await find('Hall.pdf');
  const { pair: porch } = await find('Porch.pdf');
  const { _id: meera } = await as('meera');
  const { _id: arjun } = await as('arjun');
  await answer(files.askApproval(pair, projectId, meera));
  await answer(files.shareWithClient(pair, projectId));
  await answer(files.shareWithClient(porch, projectId));
  await as('meera');
  await answer(files.sendFeedback(pair, 'The door opens the wrong way'));
  await answer(files.approve(pair, 'V1'));
  await answer(files.sendForExecution(pair, arjun));
  await as('asha');
  await answer(files.uploadVersion(pair, { ...stored, name: 'Hall 2.pdf' }, crypto.randomUUID()));

  await as('arjun');
  const news = ['Asha Menon replaced', 'Meera Nair sent you', 'Meera Nair approved', 'Meera Nair on'];
  expect(await bells(arjun, 4)).toEqual(news.map((words) => expect.stringMatching(`^drawings: ${words} “Hall.pdf”`)));
  await as('rohan');
  const [latest] = await answer(getUpdates());
  expect(latest).toMatchObject({ featureName: 'file manager', notification: 'Asha Menon replaced “Hall.pdf” with a new version, “Hall 2.pdf”' });
  await answer(files.approve(porch, 'V1', 2));
  await as('arjun');
  expect(await bells(arjun, 1)).toEqual(['drawings: Rohan Iyer approved “Porch.pdf”']);

  await answer(files.sendFeedback(pair, 'It hits the beam'));
  for (const name of ['asha', 'meera']) {
    const { _id } = await as(name);
    expect(await bells(_id, 1)).toEqual(['drawings: Arjun Das on “Hall 2.pdf”: It hits the beam']);
  }
});

test('who asks something about a file hears the answers of colleagues and of the client', async () => {
  await add('Stairs.pdf');
  const { pair } = await find('Stairs.pdf');
  await answer(files.shareWithClient(pair, projectId));
  const { _id: kabir } = await as('kabir');
  await answer(files.sendFeedback(pair, 'Oak or ash?'));
  for (const name of ['asha', 'rohan']) {
    await as(name);
    await answer(files.sendFeedback(pair, 'Oak'));
  }
  await as('kabir');
  expect(await bells(kabir, 2)).toEqual(['Rohan Iyer', 'Asha Menon'].map((name) => `drawings: ${name} on “Stairs.pdf”: Oak`));
});

test('what a client deletes leaves their own list alone, and can be shared again', async () => {
  const shared = await find('Brick work.png');
  const hidden = await find('Conduits in the wall.png');
  expect(shared.pair.id).toBe(hidden.pair.id);
  await add('Doors.pdf');
  const doors = await find('Doors.pdf');
  await answer(files.shareWithClient(doors.pair, projectId));

  await as('rohan');
  await answer(files.deleteFile(shared.pair, projectId));
  await answer(files.deleteEntry(shared.pair, projectId));
  await answer(files.deleteFolder(doors.pair.id, projectId));
  expect(names(await list())).toEqual(expect.not.arrayContaining(['Brick work.png', 'Doors.pdf']));

  await as('asha');
  expect(names(await list())).toEqual(expect.arrayContaining(['Brick work.png', 'Conduits in the wall.png', 'Doors.pdf']));
  // The client can't approve the file any more, so the request for approval has ended.
  expect((await find('Doors.pdf')).state).toBe('');
  await answer(files.shareWithClient(doors.pair, projectId));
  await as('rohan');
  expect((await find('Doors.pdf')).state).toBe('pending');
});

test('what a client sends for execution goes to the project’s admin', async () => {
  await add('Stairs.pdf');
  const { pair, file } = await find('Stairs.pdf');
  await answer(files.shareWithClient(pair, projectId));
  await as('rohan');
  expect(await statusOf(files.sendForExecution(pair))).toBe(409);
  await answer(files.approve(pair, 'V1', 2));
  await answer(files.sendForExecution(pair));
  const { _id } = await as('meera');
  expect((await find('Stairs.pdf')).file).toMatchObject({ status: 3, executionRequestTo: _id });
  expect((await answer(files.getFileLogs(file.uuId))).at(-1)).toMatchObject({ forExecution: 'Meera Nair' });
  expect(await bells(_id, 1)).toEqual(['drawings: Rohan Iyer sent you “Stairs.pdf” for execution']);
});

test('sharing a file with the client takes it from nobody who is asked about it', async () => {
  const { pair, file } = await find('Lighting layout.pdf');
  await answer(files.shareWithClient(pair, projectId));
  expect((await find('Lighting layout.pdf')).file).toMatchObject({ isSharedWithClient: 1, approvalRequestTo: file.approvalRequestTo });
});

test('a folder keeps its place without files; an entry without its only file is out of sight', async () => {
  const folder = await answer(files.saveFolder(projectId, '  Tiles ', 'one'));
  expect(folder.folderName).toBe('Tiles');
  expect(await statusOf(files.saveFolder(projectId, '  ', 'two'))).toBe(400);
  await add('Old.pdf');
  const { pair } = await find('Old.pdf');
  await answer(files.deleteFile(pair, projectId));
  const ids = (await list()).map(({ _id }) => _id);
  expect([ids.includes(folder._id), ids.includes(pair.id)]).toEqual([true, false]);
  await answer(files.deleteFolder(folder._id, projectId));
  expect((await list()).map(({ _id }) => _id)).not.toContain(folder._id);
});

test('who may only look at files deletes none of others', async () => {
  await add('Meera’s.pdf');
  const theirs = await find('Meera’s.pdf');
  const { _id } = await as('arjun');
  giveRights(_id, 'fileManager', 'view');
  await add('Own.pdf');
  const own = await find('Own.pdf');
  const remove = async ({ pair }: typeof own) => [
    await statusOf(files.deleteFile(pair, projectId)),
    await statusOf(files.deleteFolder(pair.id, projectId)),
  ];
  expect([await remove(theirs), await remove(own)]).toEqual([[403, 403], [200, 200]]);
  giveRights(_id, 'fileManager', 'edit');
  expect(await remove(theirs)).toEqual([200, 200]);
});

test('sending to the site takes its right, and so does approving', async () => {
  const { _id } = await as('meera');
  const { pair } = await find('Lighting layout.pdf');
  const { pair: material, file } = await find('Material schedule.pdf');
  giveRights(_id, 'fileManager', 'view');
  expect([await statusOf(files.sendForExecution(material, _id)), await statusOf(files.approve(pair, 'V1'))]).toEqual([403, 403]);
  expect(await statusOf(files.renameFile(material, 'Materials.pdf'))).toBe(200);
  giveRights(_id, 'fileManager');
  expect(await statusOf(getReq(files.filesAddress(projectId)))).toBe(403);
  expect(await statusOf(files.getFileLogs(file.uuId))).toBe(403);
  expect(await statusOf(getClientFiles(projectId))).toBe(403);
});

test('a replaced version stays in its folder', async () => {
  const { pair } = await find('Conduits in the wall.png');
  await answer(files.sendForExecution(pair, (await as('asha'))._id));
  await answer(files.uploadVersion(pair, { ...stored, name: 'Conduits.png' }, crypto.randomUUID()));
  expect((await find('(old V1) Conduits in the wall.png')).pair.id).toBe(pair.id);
});
