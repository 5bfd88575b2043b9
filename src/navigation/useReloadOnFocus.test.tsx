import { act, screen } from '@testing-library/react-native';
import { notStored } from '@/components/feedback/snackbar';
import { addHolidays } from '@/domain/company/requests';
import { openStaffRoute, people, settle } from '@/testing/app';

test('after a lost answer the list shows whether the services have stored it', async () => {
  await openStaffRoute('CompanyHolidaysScreen', undefined, people.admin);
  await screen.findByText('Republic Day');
  await act(async () => void (await addHolidays([{ date: '4 Jan, 27', day: 'Monday', event: 'Stocktaking' }], 'a')));
  await act(async () => notStored('Not stored : ', new Error('Refused')));
  await settle();
  expect(screen.queryByText('Stocktaking')).toBeNull();
  await act(async () => notStored('Not stored : ', Object.assign(new Error('No answer'), { mayBeStored: true })));
  expect(await screen.findByText('Stocktaking')).toBeOnTheScreen();
});
