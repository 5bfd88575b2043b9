import { screen, waitFor } from '@testing-library/react-native';
import { getMaterialRequests, getOrderCounts, saveMaterialRequest, saveOrderHistory } from '@/domain/material/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import { getWorkOrders } from '@/domain/quotations/requests';
import { itemsOf } from '@/domain/quotations/totals';
import { getTask } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { navigationRef } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { answer } from '@/testing/answers';
import { failNext, goTo, openApp, people, press, restartApp, signInAs, type } from '@/testing/app';

const SAVE = '/api/material-request/save-material-request';

/**
 * Opens a material request as Arjun, for a project whose kitchen isn't ordered yet. A daily report has asked for glue for the
 * counter.
 */
async function openRequest() {
  const { _id } = await signInAs(people.engineer);
  const { data: projects = [] } = await getActiveProjects(_id);
  const project = projects.find(({ name }) => name === 'Shah Family Apartment')!;
  const { data: workOrders = [] } = await getWorkOrders(project._id);
  const counter = workOrders.flatMap(({ categories }) => itemsOf(categories)).find(({ itemName }) => itemName === 'Quartz counter')!;
  const glue = { ...counter, itemId: counter._id, itemName: '', part: [{ partName: 'Glue', unit: 'nos', quantity: '1' }], isFromBOQ: true };
  const report = { projectId: project._id, taskName: 'Glue', dueDate: new Date(), userId: _id, assignee: { userId: _id, name: '' } };
  await answer(saveMaterialRequest({ ...report, items: [glue] }, 'report'));
  await openApp();
  await goTo({ screen: 'Material_Request', params: { projectId: project._id, projectName: project.name } });
  return { itemUid: String(counter.itemUid), quantity: Number(counter.quantity) };
}

test('somebody on site asks for what a work order leaves, and for a thing beside it', async () => {
  const { itemUid, quantity } = await openRequest();
  await press('Submit');
  expect(await screen.findByText('Task Name Required!')).toBeOnTheScreen();

  await press('From Quotation');
  expect(await screen.findByText('Glue')).toBeOnTheScreen();
  expect(screen.getByText(`Balance ${quantity}`)).toBeOnTheScreen();
  await press('Quartz counter', 'checkbox');
  await press('Next');
  await press('Remove material');
  const label = 'Quantity of Quartz counter';
  await type(label, String(quantity + 1));
  expect(await screen.findByText('Quantity Exceeded!')).toBeOnTheScreen();
  expect(screen.getByLabelText(label)).toHaveDisplayValue('');
  await type(label, String(quantity));

  await press('Outside Quotation');
  await type('Item Name', 'Ladder');
  await press('Add');
  expect(await screen.findByText('Please Fill All The Details!')).toBeOnTheScreen();
  await type('Description', '3 m');
  await type('Quantity', '2');
  await press('Unit Select');
  await press('Nos');
  await press('Add');

  await type('Task Name', 'Kitchen');
  await press('Assigned To');
  await press('Harpreet Gill');
  await press('Due Date');
  await press('OK');
  // A colleague orders one counter while the app is closed, and another one while the form is open.
  const orderOne = () => saveOrderHistory([{ itemUid, orderedBy: '', materialName: 'Quartz counter', unit: 'nos', total: '1' }]);
  await orderOne();
  const { params } = navigationRef.getCurrentRoute()!;
  await restartApp();
  await goTo({ screen: 'Material_Request', params: params as StaffRoutes['Material_Request'] });
  expect(await screen.findByText('Pending 1')).toBeOnTheScreen();
  await orderOne();
  await press('Submit');
  expect(await screen.findByText('Others have asked for some of it: less is left')).toBeOnTheScreen();
  expect(await screen.findByText('Pending 2')).toBeOnTheScreen();
  await type(label, String(quantity - 2));
  await press('Outside Quotation');
  await type('Item Name', 'Rope');
  await press('Close sheet');
  await press('Submit');
  expect(await screen.findByText('Add these items, or cancel them')).toBeOnTheScreen();
  await press('Cancel');
  failNext(SAVE, 500);
  await press('Submit');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  expect(screen.getByLabelText('Task Name')).toHaveDisplayValue('Kitchen');
  await press('Submit');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('Material_Request'));

  expect((await getOrderCounts([itemUid])).data).toMatchObject([{ totalQuantity: quantity }]);
  const requests = ((await getMaterialRequests()).data as TaskRecord[]).filter(({ taskName }) => taskName === 'Kitchen');
  expect(requests).toHaveLength(1);
  expect((await getTask(requests[0]._id)).data).toMatchObject({
    assignedToName: 'Harpreet Gill',
    items: [
      { itemUid, isFromBOQ: true, quantity: String(quantity - 2) },
      { itemName: 'Ladder', itemDes: '3 m', isFromBOQ: false, unit: 'nos', quantity: '2' },
    ],
  });
});
