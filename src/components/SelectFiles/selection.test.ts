import type { FileRecord, SelectedFileEntry } from '@/domain/files/types';
import { isTicked, toggleFile } from './selection';

const ofProject = {
  projectId: { _id: 'project', name: 'Villa' },
  parentFolderId: 'folder',
  userId: 'kabir',
  createdAt: '2026-03-08T10:00:00Z',
  shareWith: [],
  fileType: 'application/pdf',
  fileSize: 2048,
};

const file = (_id: string): FileRecord => ({
  ...ofProject,
  _id,
  fileName: `${_id}.pdf`,
  fileLink: `https://files.example/${_id}.pdf`,
  updatedAt: '2026-03-09T10:00:00Z',
  status: 2,
});
const [plan, quote] = [file('plan'), file('quote')];

const single = (id: string) => ({ id, fileName: `${id}.pdf`, link: `https://files.example/${id}.pdf` });
const several = (id: string) => ({ id, fileName: `${id}.pdf`, updatedAt: '2026-03-09T10:00:00Z', status: 2 });
const byForm = { id: 'plan', fileName: 'plan.pdf' };

test.each([
  ['one file takes the place of another', false, [], [plan, quote], [single('quote')]],
  ['a second press takes it out', false, [], [plan, plan], []],
  ['several files gather', true, [], [plan, quote], [several('plan'), several('quote')]],
  ["the form's own entry leaves by a press", true, [byForm], [plan, quote], [several('quote')]],
])("own project: %s", (_what, multiple, before, pressed, after) => {
  let selectedFiles: SelectedFileEntry[] = before;
  const choice = () => ({ multiple, selectedFiles, setSelectedFiles: (files: SelectedFileEntry[]) => void (selectedFiles = files) });
  for (const one of pressed) toggleFile(choice(), one);
  expect(selectedFiles).toEqual(after);
  expect([plan, quote].map((one) => isTicked(choice(), one))).toEqual(
    ['plan', 'quote'].map((id) => after.some((entry) => entry.id === id)),
  );
});
