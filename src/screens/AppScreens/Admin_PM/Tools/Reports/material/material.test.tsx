import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { itemsByCategory } from '@/domain/material/reportItems';
import { getActiveProjects } from '@/domain/projects/requests';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { getTask } from '@/domain/tasks/requests';
import { announced } from '@/platform/announce.fake';
import { getState } from '@/store';
import { failNext, goTo, holdNext, openApp, people, press, signInAs, type } from '@/testing/app';

test('categories of all work orders are one list, whatever their capitals', () => {
  const order = (categoryName: string, ...items: string[]) =>
    ({ categories: [{ categoryName, catergoryData: [{ name: '', item: items.map((_id) => ({ _id })) }, { name: 'None' }] }] }) as unknown;
  const orders = [order('Kitchen', 'a'), {}, order('Doors', 'b'), order('KITCHEN', 'c', 'a')] as WorkOrderRecord[];
  expect(itemsByCategory(orders).map(({ categoryName, items }) => [categoryName, ...items.map(({ _id }) => _id)])).toEqual([
    ['kitchen', 'a', 'c', 'a'],
    ['doors', 'b'],
  ]);
});

test('a daily report asks for material of a work order, also where its bill can’t be had', async () => {
  const { _id: userId } = await signInAs(people.engineer);
  const { data: projects = [] } = await getActiveProjects(userId);
  const project = projects.find(({ name }) => name === 'Shah Family Apartment')!;
  await openApp();
  await goTo({ screen: 'materialReqSelectedProjectsScreen', params: { selectedProjects: [project] } });
  await press(/^Shah Family Apartment/);
  await press('ASSIGN TO Team Members');
  await press('Harpreet Gill');

  const pick = async (name: RegExp) => {
    await press('From Quotation');
    await press(/^Kitchen/);
    await press(name, 'checkbox');
    await press('Add Items');
  };
  const answer = holdNext('/api/main-quotation/get-item-by-itemUid');
  await pick(/^Plywood with lift-up/);
  expect(await screen.findByRole('button', { name: 'Submit', busy: true })).toBeOnTheScreen();
  // The item also gets into the request if the user folds the card and leaves the screen while it loads.
  await press(/^Shah Family Apartment/);
  await press('Previous');
  await goTo({ screen: 'materialReqSelectedProjectsScreen', params: { selectedProjects: [project] } });
  expect(await screen.findByRole('button', { name: 'Submit', busy: true })).toBeOnTheScreen();
  answer();
  await waitFor(() => expect(getState().dprReducer.allProjectsForMaterialRequestArr[0].items).toHaveLength(1));
  await press(/^Shah Family Apartment/);
  failNext('/api/main-quotation/get-item-by-itemUid', 500);
  await pick(/^Slab of 20 mm/);
  await waitFor(() => expect(screen.getAllByLabelText('Material')).toHaveLength(4));

  await press('Outside Quotation');
  await type('WORK DESCRIPTION', 'Scaffold');
  // If the user closes the sheet by mistake, it keeps what they wrote.
  await press('Close sheet');
  await press('Outside Quotation');
  await press('Add');
  // The app sends no request while a material lacks its name or quantity.
  const fill = async (label: string, texts: string[]) => {
    const blank = screen.getAllByLabelText(label).slice(-texts.length);
    for (const [at, text] of texts.entries()) await fireEvent.changeText(blank[at], text);
  };
  // A folded card opens, so that its missing fields can be marked.
  await press(/^Shah Family Apartment/);
  await press('Submit');
  expect(await screen.findByText('Material Name Required!')).toBeOnTheScreen();
  await waitFor(() => expect(announced.at(-1)).toBe('Still needed: Material, Quantity'));
  await fill('Material', ['Granite', 'Tubes']);
  await press('Submit');
  expect(await screen.findByText('Quantity Required!')).toBeOnTheScreen();
  expect(getState().dprReducer.materialRequestIdsObj[project._id]).toBeUndefined();
  await fill('Quantity', ['2', '30']);
  await press('Submit');
  await waitFor(() => expect(getState().dprReducer.materialRequestIdsObj[project._id]).toHaveLength(1));
  const [id] = getState().dprReducer.materialRequestIdsObj[project._id];
  const { data: stored } = await getTask(id);
  expect(stored?.items).toMatchObject([
    { itemName: 'Plywood with lift-up shutters, light strip below', isFromBOQ: true, part: [{ quantity: 12 }, {}, {}] },
    { itemName: expect.stringMatching(/^Slab/), itemUid: expect.stringMatching(/./), isFromBOQ: true, part: [{ partName: 'Granite', quantity: '2', unit: '' }] },
    { itemName: 'Scaffold', isFromBOQ: false, part: [{ partName: 'Tubes', quantity: '30' }] },
  ]);
});
