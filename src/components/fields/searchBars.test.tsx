import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { type SearchHandle, SearchBar2 } from './searchBars';

test('reports every text, the empty one too; its caller can empty it', async () => {
  const searchFunction = jest.fn();
  const bar = createRef<SearchHandle>();
  await render(<SearchBar2 searchFunction={searchFunction} searchRef={bar} />);
  const field = screen.getByPlaceholderText('Search Task');
  for (const text of ['t', '', 'tiles']) await fireEvent.changeText(field, text);
  expect(searchFunction.mock.calls).toEqual([['t'], [''], ['tiles']]);

  await act(async () => bar.current?.clear());
  expect(field).toHaveDisplayValue('');
  expect(searchFunction).toHaveBeenCalledTimes(3);
});
