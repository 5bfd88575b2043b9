import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getInventoryItems, getLedger, saveIssuedItems, saveReceivedItems } from '@/domain/material/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { pressBackKey } from '@/platform/backKey.fake';
import { device } from '@/platform/download.fake';
import { pickNext, sampleFile } from '@/platform/pickers.fake';
import { s3 } from '@/services/upload';
import { delayNext, failNext, goTo, holdNext, loseNext, openApp, people, press, restartApp, settle, signInAs, type } from '@/testing/app';

const RECEIVE = '/api/inventory/save-received-items';
const STORAGE = `/storage/${s3.bucket}`;
const WIRE = 'Copper wire, 1.5 sq mm, 90 m: Light and fan points';
const route = () => navigationRef.getCurrentRoute()?.name;

async function openStore() {
  const { _id: userId } = await signInAs(people.engineer);
  const { data: projects = [] } = await getActiveProjects(userId);
  const projectId = projects.find(({ name }) => name === 'Shah Family Apartment')!._id;
  const wire = async () => (await getInventoryItems(projectId)).data!.find(({ itemsName }) => itemsName === WIRE)!;
  await openApp();
  await goTo({ screen: 'Project_Home', params: { projectId } });
  await press('Inventory', 'tab');
  return { userId, projectId, wire };
}

async function enterDelivery(challanNumber: string, place = 'Studio') {
  await press('Select Vendor');
  await press('Brightline Electricals');
  await press('Select PO');
  await press('PR 137-02', 'checkbox');
  await act(async () => void pressBackKey());
  await press('Select Location');
  await press(place);
  await type('Add Challan No.', challanNumber);
  pickNext([sampleFile('challan.pdf')]);
  await press('Upload challan');
}

test('goods come in with their challan, and the ledger has it', async () => {
  const { projectId, wire } = await openStore();
  const { receivedQuantity, itemUid, orderedQuantity } = await wire();
  await press('Issue, receive or request material');
  await press('Material Received');
  await press('Update');
  expect(await screen.findByText('Please select vendor')).toBeOnTheScreen();
  failNext(STORAGE);
  await enterDelivery('DC 7/1');
  await press('Try again');
  await screen.findByRole('button', { name: 'Remove challan' });
  const tooMuch = String(Number(orderedQuantity) + 1);
  await type(`Received Qty of ${WIRE}`, tooMuch);
  expect(screen.getByLabelText(`Received Qty of ${WIRE}`)).toHaveDisplayValue(tooMuch);
  await press('Update');
  await waitFor(() => expect(screen.getAllByText('Quantity Exceeded!')).toHaveLength(2));
  await type(`Received Qty of ${WIRE}`, '13');
  loseNext(RECEIVE);
  await press('Update');
  expect(await screen.findByText('Try again later')).toBeOnTheScreen();
  // Restart the app, as if the system had ended it after the lost answer. The ledger already has the 13 from this form, so
  // the retry must not ask whether to store them again.
  await restartApp();
  await goTo({ screen: 'Project_Home', params: { projectId } });
  await press('Inventory', 'tab');
  await press('Issue, receive or request material');
  // "Update" waits for the ordered items, to which the typed quantities belong.
  await press('Material Received');
  await press('Update');
  await waitFor(() => expect(route()).toBe('Inventory'));
  expect((await wire()).receivedQuantity).toBe(Number(receivedQuantity) + 13);
  const { data: receipts = [] } = await getLedger(itemUid, 'received');
  expect(receipts).toHaveLength(2);

  await press(new RegExp(`^${WIRE}`));
  await screen.findByText('+13');
  const download = () => fireEvent.press(screen.getAllByRole('button', { name: 'Download challan' })[0]);
  failNext(new URL(receipts[1].challanFile!).pathname, 404);
  download();
  await screen.findByText('Try again later !!!');
  download();
  await waitFor(() => expect(Object.keys(device.downloads)).toEqual(['DC 7-1.pdf']));
});

test('a firm without a location receives goods at the project’s site', async () => {
  const { wire } = await openStore();
  await press('Issue, receive or request material');
  failNext('/api/enterprise/get-company-settings', 200, { data: [] });
  await press('Material Received');
  await enterDelivery('DC 11', 'Project site');
  await screen.findByRole('button', { name: 'Remove challan' });
  await type(`Received Qty of ${WIRE}`, '1');
  await press('Update');
  await waitFor(() => expect(route()).toBe('Inventory'));
  const { data: receipts = [] } = await getLedger((await wire()).itemUid, 'received');
  expect(receipts.at(-1)).toMatchObject({ challanNumber: 'DC 11', location: 'Project site' });
});

test('a delivery that the ledger has is stored again only when somebody insists', async () => {
  const { wire } = await openStore();
  const { receivedQuantity } = await wire();
  await press('Issue, receive or request material');
  await press('Material Received');
  await enterDelivery(' dc 7/1 ');
  await screen.findByRole('button', { name: 'Remove challan' });
  await type(`Received Qty of ${WIRE}`, '13');
  await press('Update');
  await screen.findByText('Received before?');
  await press('Cancel');
  expect((await wire()).receivedQuantity).toBe(receivedQuantity);
  await press('Update');
  await press('Store again');
  await waitFor(() => expect(route()).toBe('Inventory'));
  expect((await wire()).receivedQuantity).toBe(Number(receivedQuantity) + 13);
});

test('a firm’s own services may list an item once for each order, and have no ledger of it yet', async () => {
  const { wire } = await openStore();
  const { itemUid, receivedQuantity, orderedQuantity: quantity } = await wire();
  const row = { itemUid, itemsName: WIRE, quantity, receivedQuantity };
  await press('Issue, receive or request material');
  await press('Material Received');
  failNext('/api/vendorAssign/get-items-by-pos', 200, [row, row]);
  await enterDelivery('DC 10');
  await screen.findByRole('button', { name: 'Remove challan' });
  await fireEvent.changeText((await screen.findAllByLabelText(`Received Qty of ${WIRE}`))[0], '2');
  failNext('/api/inventory/get-specific-item', 404);
  await press('Update');
  await waitFor(() => expect(route()).toBe('Inventory'));
  expect((await wire()).receivedQuantity).toBe(Number(receivedQuantity) + 2);
});

test('a delivery that a colleague enters at the same moment doubles the stock only when somebody insists', async () => {
  const { wire } = await openStore();
  const { receivedQuantity } = await wire();
  await press('Issue, receive or request material');
  await press('Material Received');
  await enterDelivery('DC 8');
  await screen.findByRole('button', { name: 'Remove challan' });
  await type(`Received Qty of ${WIRE}`, '2');
  // The colleague's app sends the same goods after this one has looked into the ledger.
  const requests = jest.spyOn(globalThis, 'fetch');
  const release = holdNext(RECEIVE);
  await press('Update');
  const find = () => requests.mock.calls.find(([address]) => String(address).includes(RECEIVE));
  await waitFor(() => expect(find()).toBeDefined());
  await saveReceivedItems(JSON.parse(String(find()![1]?.body)), 'the colleague');
  requests.mockRestore();
  release();
  await screen.findByText('Received before?');
  expect((await wire()).receivedQuantity).toBe(Number(receivedQuantity) + 2);
  await press('Store again');
  await waitFor(() => expect(route()).toBe('Inventory'));
  expect((await wire()).receivedQuantity).toBe(Number(receivedQuantity) + 4);
});

test('a delivery that was stored while the user looked elsewhere can’t be overwritten by the next one', async () => {
  await openStore();
  await press('Issue, receive or request material');
  await press('Material Received');
  await enterDelivery('DC 9');
  await screen.findByRole('button', { name: 'Remove challan' });
  await type(`Received Qty of ${WIRE}`, '1');
  const release = delayNext(RECEIVE);
  await press('Update');
  await goTo({ screen: 'MyPermissions' });
  release();
  await settle();
  await act(async () => navigationRef.goBack());
  expect(await screen.findByRole('button', { name: 'Update' })).toBeDisabled();
});

test('an item forgotten at first can be added to those to issue, and whoever comes second sees what is left', async () => {
  const { userId, projectId, wire } = await openStore();
  await press('Issue, receive or request material');
  await press('Material Issue');
  await press('Select items');
  await press(WIRE, 'checkbox');
  await press('Next');
  await press('Assign To');
  await press('Divya Pillai');
  const { itemUid, quantity } = await wire();
  let all = Number(quantity);
  const label = `Issued Qty of ${WIRE}`;
  await type(label, String(all + 1));
  expect(screen.getByText('Quantity Exceeded!')).toBeOnTheScreen();
  await type(label, String(all));
  await press('Select items');
  await press(/^Switch with plate/, 'checkbox');
  await press('Next');
  await type('Issued Qty of Switch with plate: Light and fan points', '1');
  expect(screen.getByLabelText(label)).toHaveDisplayValue(String(all));

  // A colleague takes one piece and the app restarts before the user opens the form again.
  await saveIssuedItems([{ assignedTo: userId, projectId, itemUid, quantity: all, issuedQuantity: 1 }], 'before');
  await restartApp();
  await goTo({ screen: 'MaterialIssued', params: { projId: projectId } });
  expect(await screen.findByText('Quantity Exceeded!')).toBeOnTheScreen();
  all -= 1;
  await type(label, String(all));
  await saveIssuedItems([{ assignedTo: userId, projectId, itemUid, quantity: all, issuedQuantity: all - 1 }], 'quicker');

  await press('Update');
  expect(await screen.findByText('Others have taken some of it: less is left')).toBeOnTheScreen();
  await screen.findByText('1');
  await type(label, '1');
  // If only the answer gets lost, the stock that loads after a restart lacks this piece already.
  loseNext('/api/inventory/save-issued-items');
  await press('Update');
  await screen.findByText('Try again later');
  await restartApp();
  await goTo({ screen: 'MaterialIssued', params: { projId: projectId } });
  await settle();
  await press('Update');
  await waitFor(() => expect(route()).not.toBe('MaterialIssued'));
  expect((await wire()).quantity).toBe(0);
});
