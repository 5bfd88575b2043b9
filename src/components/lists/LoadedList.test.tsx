import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useLoaded } from '@/services/loading';
import type { RequestResult } from '@/services/requests';
import { LoadedList } from './LoadedList';

type Row = { _id: string };
type Answer = RequestResult<Row[]>;

const failure: Answer = { error: new Error('no connection') };
const answer = (...ids: string[]): Answer => ({ data: ids.map((_id) => ({ _id })), status: 200, headers: {} });

test('a failed load is no empty list, and rows that are there outlast a failed one', async () => {
  jest.spyOn(console, 'log').mockImplementation();
  const answers = [failure, answer('Tiles'), failure, answer()];
  function Screen() {
    const list = useLoaded('rows', async () => answers.shift()!, (rows: Row[]) => rows);
    const again = <Text onPress={() => void list.reload()}>Again</Text>;
    return <LoadedList list={list} header={again} drawRow={({ _id }) => <Text>{_id}</Text>} empty={<Text>Nothing yet</Text>} />;
  }
  await render(<Screen />);
  expect(screen.queryByText('Nothing yet')).toBeNull();
  await fireEvent.press(screen.getByText('Try again'));
  expect(screen.getByText('Tiles')).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Again'));
  expect(screen.getByText('Tiles')).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Again'));
  expect(screen.getByText('Nothing yet')).toBeOnTheScreen();
});

test('who may no longer see a list reads why, and is not asked to try again', async () => {
  jest.spyOn(console, 'log').mockImplementation();
  const response = { status: 403, data: { message: 'Your role doesn’t allow this' } };
  function Screen() {
    const list = useLoaded('rows', async (): Promise<Answer> => ({ error: Object.assign(new Error(), { response }) }), (rows: Row[]) => rows);
    return <LoadedList list={list} drawRow={() => <Text />} empty={<Text />} />;
  }
  await render(<Screen />);
  expect(screen.getByText('Your role doesn’t allow this')).toBeOnTheScreen();
  expect(screen.queryByText('Try again')).toBeNull();
});
