import { waitFor } from '@testing-library/react-native';
import { DAY } from '@/services/days';
import { getState } from '@/store';
import { createOutbox } from './outbox';
import type { ChatMessage } from './types';

test('a notice that a service refuses holds back no other, and is given up after a day', async () => {
  const told: string[] = [];
  const outbox = createOutbox({
    emit: () => {},
    isReady: () => false,
    latestIn: () => '',
    onFound: () => {},
    onRefused: () => {},
    async onStored({ text }) {
      told.push(text);
      return text !== 'One';
    },
  });
  for (const text of ['One', 'Two', 'Three']) void outbox.put('newMessage', { senderId: 'me', roomId: 'site', text });
  const unsent = () => getState().chatReducer.unsent;
  for (const { sendId, payload } of unsent()) outbox.arrived({ sendId, text: payload.text } as ChatMessage);
  await waitFor(() => expect(unsent()).toMatchObject([{ payload: { text: 'One' } }]));
  expect(told).toEqual(['One', 'Two', 'Three']);

  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * DAY);
  await outbox.tellOthers();
  expect(unsent()).toEqual([]);
});
