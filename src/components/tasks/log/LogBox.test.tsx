import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import type { TaskLog } from '@/domain/tasks/types';
import { getStore } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';
import { LogBox } from './LogBox';

const links = (count: number) => Array.from({ length: count }, (_, at) => `https://files/u/plan%20${at + 1}.pdf`);
const entry = (_id: string, logText: string, more: Partial<TaskLog>): TaskLog => ({
  _id,
  logText,
  logCreatedBy: 'arjun',
  createdAt: '2024-01-05T13:05:09.000Z',
  ...more,
});
const logs = [
  entry('1', 'assigned "Tiles" to~receiver~asha', { type: 1, isNewAdded: true }),
  entry('2', `attached files on "Tiles"~files~${links(5).join('~')}`, { type: 1 }),
  entry('3', 'Wall is wet~more', { logCreatedBy: 'asha', fileLink: links(3).map((link) => ({ link })) }),
];

test('shows changes and notes, their people and files, and those with attachments alone', async () => {
  getStore().dispatch(storeUserInfo({ data: { _id: 'asha', accessToken: 'token', fullName: 'Asha Menon' } }));
  const names: Record<string, string> = { asha: 'Asha Menon', arjun: 'Arjun Rao' };
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const { pathname, searchParams } = new URL(String(address));
    if (pathname === '/api/timelines2/get-task-logs') return Response.json(logs);
    return Response.json({ data: { data: [{ fullName: names[searchParams.get('designerId') ?? ''] }] } });
  });
  await render(
    <Provider store={getStore()}>
      <OverlayHost>
        <LogBox mainTaskId="tiles" />
      </OverlayHost>
    </Provider>,
  );
  expect(await screen.findByText('Arjun Rao assigned "Tiles" to Asha Menon')).toBeOnTheScreen();
  expect(screen.getByText('Note - You')).toBeOnTheScreen();
  expect(screen.getByText('Wall is wet')).toBeOnTheScreen();
  expect(screen.getByText(/^5 \w+ 24, /)).toBeOnTheScreen();
  expect(screen.getAllByText(/plan/)).toHaveLength(6);
  await fireEvent.press(screen.getByText('+2'));
  expect(screen.getAllByText(/plan/)).toHaveLength(8);

  await fireEvent.press(screen.getByLabelText('Filter the log'));
  await fireEvent.press(screen.getByText('Attachments'));
  expect(screen.queryByText(/attached files/)).toBeNull();
  expect(screen.getByText('Note - You')).toBeOnTheScreen();
});
