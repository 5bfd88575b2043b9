import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { addItem, addSubtask, startTask } from '@/domain/tasks/draft';
import { SubtaskCard } from './SubtaskCard';

const members = { data: [], failed: false, loading: false, reload: async () => {}, setData: () => {} };
const stored = {
  ...addSubtask(startTask('villa', 'asha')).subTasks[0],
  _id: 's1',
  assignedToName: 'Arjun Das',
  subTaskFileLink: [{ link: 'https://files/uploads/u/Wall.PNG' }],
  checkList: [{ ...addItem([])[0], _id: 'c1', itemName: 'Shade', category: 5 }],
};

function Card({ edited }: { edited: boolean }) {
  const [subtask, setSubtask] = useState(stored);
  return (
    <OverlayHost>
      <SubtaskCard
        subtask={subtask}
        index={1}
        startingDate={stored.subTaskStartData}
        endingDate={stored.subTaskEndDate}
        members={members}
        edited={edited}
        onChange={(change) => setSubtask((latest) => ({ ...latest, ...change(latest) }) as typeof stored)}
        deleteSubtask={() => {}}
        onUploading={() => {}}
      />
    </OverlayHost>
  );
}

test.each([
  { edited: false, assignee: 'Assign to', files: 'ATTACHED FILES', note: 'NOTE', picture: false, shortAnswer: false },
  { edited: true, assignee: 'Arjun Das', files: 'Attached Files', note: 'Note', picture: true, shortAnswer: true },
])('a subtask in its form: %j', async ({ edited, assignee, files, note, picture, shortAnswer }) => {
  await render(<Card edited={edited} />);
  expect(screen.getByText('Subtask 1.2')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: assignee })).toBeOnTheScreen();
  expect(screen.getByText(files)).toBeOnTheScreen();
  expect(screen.queryByLabelText('Attachment 1') !== null).toBe(picture);
  await fireEvent.press(screen.getByRole('button', { name: 'Add Note' }));
  await fireEvent.changeText(screen.getByLabelText(note), 'Two coats');
  expect(screen.getByDisplayValue('Two coats')).toBeOnTheScreen();
  await fireEvent.press(screen.getByRole('button', { name: 'Category of item 1: Short Answer' }));
  expect(screen.queryByRole('button', { name: 'Short Answer' }) !== null).toBe(shortAnswer);
});
