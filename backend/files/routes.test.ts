/** @services */
import * as files from '@/domain/files/requests';
import { type FileRecord, type FolderEntry, type FolderRecord, isFolder } from '@/domain/files/types';
import { getActiveProjects } from '@/domain/projects/requests';
import { answer, statusOf } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';
import { giveRights } from '../testing';

const ASHA = 'asha@alderfinch.example';

const names = (entries: FolderEntry[]) => entries.map((entry) => (isFolder(entry) ? entry.folderName : entry.fileName));
const named = <Entry extends FolderEntry>(entries: Entry[], name: string) =>
  entries.find((entry) => names([entry])[0] === name) as Entry;

let projects: { _id: string; name: string }[];
let projectId: string;
const content = (folderId: string) => answer(files.getAllFileFolders(folderId, projectId));
const root = async (name: string) => named<FolderRecord>(await answer(files.getAllRootFolders(projectId)), name);
const stored = { name: 'Plan.pdf', type: 'application/pdf', size: 7, link: 'https://files.example/Plan.pdf' };
const put = (folderId: string, name = stored.name) =>
  answer(files.saveFile(files.newFile({ ...stored, name }, folderId, projectId)));
const folderIn = (parent: FolderRecord, folderName: string) =>
  answer(files.createFolder({ projectId, parent }, { folderName, description: '' }, crypto.randomUUID()));

beforeEach(async () => {
  const { _id } = await signInAs(ASHA);
  projects = await answer(getActiveProjects(_id));
  projectId = projects[0]._id;
});

test('a project without folders gets one usual set, whoever asks for it at the same moment', async () => {
  projectId = projects.find(({ name }) => name === 'Tidewater Labs')!._id;
  expect(await answer(files.getAllRootFolders(projectId))).toEqual([]);
  const [one, other] = await Promise.all([files.createUsualFolders(projectId), files.createUsualFolders(projectId)].map(answer));
  expect(one.length).toBeGreaterThan(2);
  expect(other).toEqual(one);
});

test('folders are three levels deep, a save that comes again counts once, and the latest file is on top', async () => {
  const drawings = await root('Drawings');
  const second = await folderIn(drawings, 'Electrical');
  const third = await folderIn(second, 'Old');
  expect(await statusOf(files.createFolder({ projectId, parent: third }, { folderName: 'x', description: '' }, 'a'))).toBe(400);
  const draft = files.newFile(stored, third._id, projectId);
  await Promise.all([files.saveFile(draft), files.saveFile(draft)]);
  await put(third._id, 'Corrected.pdf');
  expect(names(await content(third._id))).toEqual(['Corrected.pdf', 'Plan.pdf']);
});

test('who sees a folder sees what comes into it, by upload or from another folder', async () => {
  const shared = await root('For the client');
  await put(shared._id, 'Samples.pdf');
  const moved = named(await content((await root('Drawings'))._id), 'Finishes.csv');
  await answer(files.moveFile(moved._id, shared._id));
  const [quotation] = (await content(shared._id)).filter((entry) => names([entry])[0] === 'Quotation.pdf');
  await answer(files.moveFile(quotation._id, (await root('Drawings'))._id));

  const seenBy = async (folder: FolderEntry, name: string) => named(await content(folder._id), name).shareWith;
  const seen = [seenBy(shared, 'Samples.pdf'), seenBy(shared, 'Finishes.csv'), seenBy(await root('Drawings'), 'Quotation.pdf')];
  expect(await Promise.all(seen)).toEqual([shared.shareWith, shared.shareWith, []]);
});

test('what is archived is gone with its content, until it or something in it comes back', async () => {
  const folder = await folderIn(await root('Drawings'), 'Plumbing');
  const file = await put(folder._id);
  const archive = async () => names(await answer(files.getAllRootArchive(projectId)));
  const before = await archive();
  expect(await statusOf(files.deleteEntries([folder._id]))).toBe(409);
  await answer(files.archiveEntries([file._id]));
  await answer(files.archiveEntries([folder._id]));
  expect(await archive()).toEqual(expect.arrayContaining([...before, 'Plumbing', 'Plan.pdf']));
  expect(names(await content((await root('Drawings'))._id))).not.toContain('Plumbing');
  expect(await statusOf(files.saveFile(files.newFile(stored, folder._id, projectId)))).toBe(404);

  await answer(files.restoreEntries([file._id]));
  expect(await archive()).toEqual(before);
  expect(names(await content(folder._id))).toEqual(['Plan.pdf']);

  await answer(files.archiveEntries([folder._id]));
  await answer(files.deleteEntries([folder._id]));
  expect(await statusOf(files.restoreEntries([file._id]))).toBe(404);
  expect(await archive()).toEqual(before);
});

test('who may only look at files deletes no folder with files of others', async () => {
  const { _id } = await signInAs('arjun@alderfinch.example');
  giveRights(_id, 'fileManager', 'view');
  const [own, shared] = [await folderIn(await root('Drawings'), 'Arjun’s'), await folderIn(await root('Drawings'), 'Everybody’s')];
  await signInAs(ASHA);
  await put(shared._id);
  await signInAs('arjun@alderfinch.example');
  await answer(files.archiveEntries([own._id, shared._id]));
  expect([await statusOf(files.deleteEntries([shared._id])), await statusOf(files.deleteEntries([own._id]))]).toEqual([403, 200]);
});

test('a file can’t leave its project, and a role without files changes none', async () => {
  const file = (await content((await root('Site photos'))._id)).find((entry): entry is FileRecord => !isFolder(entry))!;
  const [elsewhere] = await answer(files.getAllRootFolders(projects[1]._id));
  expect(await statusOf(files.moveFile(file._id, elsewhere._id))).toBe(400);
  const { _id } = await signInAs('arjun@alderfinch.example');
  expect(await statusOf(files.renameFile(file._id, 'Before.png'))).toBe(200);
  giveRights(_id, 'fileManager');
  expect(await statusOf(files.renameFile(file._id, 'After.png'))).toBe(403);
});
