import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { formatDate } from '@/services/dates';
import { DateField, TimeField } from './PickerFields';

const press = (name: string) => fireEvent.press(screen.getByLabelText(name));

test('a day is picked up to the limit, and a cancelled picker changes nothing', async () => {
  const onPick = jest.fn<void, [Date]>();
  await render(
    <OverlayHost>
      <DateField label="Due" value="2026-03-09T10:00:00" max={new Date(2026, 2, 20)} onPick={onPick} />
    </OverlayHost>,
  );
  await press('Due 09/03/2026');
  await press('12 March 2026');
  await press('Cancel');
  expect(onPick).not.toHaveBeenCalled();
  await press('Due 09/03/2026');
  expect(screen.getByLabelText('21 March 2026')).toBeDisabled();
  await press('12 March 2026');
  await press('OK');
  expect(formatDate(onPick.mock.lastCall?.[0], 'YYYY-MM-DD HH:mm')).toBe('2026-03-12 10:00');
});

function Start({ stored }: { stored: string }) {
  const [time, setTime] = useState(stored);
  return <TimeField label="Start" value={time} onPick={(picked) => setTime(formatDate(picked, 'h:mm A'))} />;
}

test.each([
  ['12:59 AM', ['One minute later'], '12:00 AM'],
  ['12:05 AM', ['PM'], '12:05 PM'],
  ['9:05 PM', ["12 o'clock", '30 minutes'], '12:30 PM'],
  ['1:00 PM', ['One minute earlier', 'AM', "11 o'clock"], '11:59 AM'],
])('%s changed by %j is %s', async (stored, steps, result) => {
  await render(
    <OverlayHost>
      <Start stored={stored} />
    </OverlayHost>,
  );
  await press(`Start ${stored}`);
  for (const step of steps) await press(step);
  await press('OK');
  expect(screen.getByRole('button', { name: `Start ${result}` })).toBeOnTheScreen();
});
