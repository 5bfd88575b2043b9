import { render, screen, waitFor } from '@testing-library/react-native';
import { people, press, signInAs } from '@/testing/app';
import { TagUsersBox } from './TagUsersBox';

test('offers the members of a room by name, but nobody whom the services don’t know', async () => {
  const { _id } = await signInAs(people.manager);
  const picked = jest.fn();
  await render(<TagUsersBox room={{ members: [_id, 'gone'] }} handleCurrentTaggedUser={picked} />);
  await press('Meera Nair');
  expect(picked).toHaveBeenCalledWith(expect.objectContaining({ _id, fullName: 'Meera Nair' }));
  await waitFor(() => expect(screen.getAllByRole('button')).toHaveLength(1));
});
