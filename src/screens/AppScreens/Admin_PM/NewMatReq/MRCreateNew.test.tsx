import { screen, waitFor } from '@testing-library/react-native';
import { getMaterialRequests } from '@/domain/material/requests';
import { getTask } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { navigationRef } from '@/navigation/navigationRef';
import { failNext, openStaffRoute, people, press, type } from '@/testing/app';

test('a request for any project, with an item of a work order', async () => {
  await openStaffRoute('Create_Report_MRNew', undefined, people.engineer);
  const name = await screen.findByLabelText('Task Name');
  await waitFor(() => expect(name).toHaveDisplayValue(/^Material Request_\d+-\d+-\d{4}\/\d+$/));
  await press('From Quot.');
  expect(await screen.findByText('No Quotation Found in Selected Project!')).toBeOnTheScreen();

  await press(/^Project Name/);
  await press('Shah Family Apartment');
  await press('From Quot.');
  await press(/^Vitrified tiles/, 'checkbox');
  await press('Add Items');
  await press(/^Assign To/);
  await type('Search Here', 'harp');
  await press('Harpreet Gill');
  await type('Task Name', 'Tiles for the hall');
  await press('Remove material');
  await press('Submit');
  expect(await screen.findByText('Empty Fields Not Allowed !!!')).toBeOnTheScreen();

  await type('Material', 'Tiles');
  await press('Unit Select');
  await press('Box(es)', 'radio');
  await type('Quantity', '1.5.2');
  expect(screen.getByLabelText('Quantity')).toHaveDisplayValue('');
  await type('Quantity', '1.5');
  failNext('/api/material-request/save-material-request', 500);
  await press('Submit');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await press('Submit');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('Create_Report_MRNew'));
  const stored = ((await getMaterialRequests()).data as TaskRecord[]).filter(({ taskName }) => taskName === 'Tiles for the hall');
  expect(stored).toHaveLength(1);
  expect((await getTask(stored[0]._id)).data).toMatchObject({
    assignedToName: 'Harpreet Gill',
    items: [{ isFromBOQ: true, part: [{ partName: 'Tiles', unit: 'Box(es)', quantity: '1.5' }] }],
  });
});
