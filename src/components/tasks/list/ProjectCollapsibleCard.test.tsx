import { screen } from '@testing-library/react-native';
import { useState } from 'react';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { navigationRef } from '@/navigation/navigationRef';
import { staffScreens } from '@/navigation/staffScreens';
import { useSignedInUserId } from '@/services/signedInUser';
import { openStaffRoute, people, press } from '@/testing/app';
import { ProjectCollapsibleCard } from './ProjectCollapsibleCard';

const tasks = ['Seal the joints', 'Level the plinth'].map((taskName) => ({
  _id: taskName,
  taskName,
  taskType: 'Todo',
  assignedTo: 'somebody',
  status: 1,
  progress: '20%',
  projectId: 'villa',
  startDate: '2024-01-05T10:00:00Z',
  endDate: '2024-01-08T10:00:00Z',
})) as TaskRecord[];

staffScreens.Open_File = function Report() {
  const me = useSignedInUserId();
  const [lastPosition, setLastPosition] = useState({ group: '', id: '' });
  return (
    <ProjectCollapsibleCard
      data={{ projectId: 'villa', projectName: 'Villa Rosa' }}
      tasks={[tasks[0], { ...tasks[1], assignedTo: me }]}
      cameFrom="DPR"
      lastPosition={lastPosition}
      setLastPosition={setLastPosition}
    />
  );
};

test('a daily report lists what it has, counts the own tasks, and opens them in its own screen', async () => {
  const fetched = jest.spyOn(globalThis, 'fetch');
  await openStaffRoute('Open_File', undefined, people.engineer);
  await press('Villa Rosa, 1');
  expect(await screen.findByText('Delayed | 2')).toBeOnTheScreen();
  expect(fetched.mock.calls.filter(([address]) => String(address).includes('get-tasks-by-projectId'))).toEqual([]);

  await press(new RegExp(nameOf(tasks[1])));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'TaskSpecificTab-Dpr',
    params: { cameFrom: 'DPR', data: { _id: tasks[1]._id, projectId: { _id: 'villa', name: 'Villa Rosa' } } },
  });
});
