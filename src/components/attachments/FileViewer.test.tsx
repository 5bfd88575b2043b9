import { fireEvent, render, screen } from '@testing-library/react-native';
import { opened } from '@/platform/openAddress.fake';
import { FilePage } from './FileViewer';

test('a photo that the browser can’t show opens outside the app', async () => {
  const link = 'https://files.example/uploads/a/IMG_0001.HEIC';
  await render(<FilePage link={link} />);
  await fireEvent(screen.getByLabelText('Attached picture'), 'error');
  await fireEvent.press(screen.getByRole('button', { name: 'Open' }));
  expect(opened).toEqual([link]);
  await fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByLabelText('Attached picture')).toBeOnTheScreen();
});
