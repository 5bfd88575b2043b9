import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { createSheetControl } from '@/components/overlay/sheetControl';
import { AddNoteSheet } from './AddNoteSheet';
import type { Priority } from './draft';
import { PrioritySheet } from './PrioritySheet';

const sheet = createSheetControl();
const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));
const closed = () => waitFor(() => expect(sheet.phase()).toBe('closed'));

function Note() {
  const [note, setNote] = useState('Two coats');
  return (
    <>
      <Text>{`Kept: ${note}`}</Text>
      <AddNoteSheet sheetRef={sheet} value={note} setValue={setNote} />
    </>
  );
}

test.each([
  ['Cancel', 'Kept: Two coats'],
  ['Submit', 'Kept: Three coats'],
])('a note is edited in its sheet: %s', async (button, kept) => {
  await render(<OverlayHost><Note /></OverlayHost>);
  await act(async () => sheet.open());
  await fireEvent.changeText(await screen.findByLabelText('Note'), 'Three coats');
  await press(button);
  await closed();
  expect(screen.getByText(kept)).toBeOnTheScreen();
});

function Choice() {
  const [priority, setPriority] = useState<Priority>('medium');
  return <PrioritySheet sheetRef={sheet} selected={priority} setSelected={setPriority} />;
}

test('a priority counts at once, and the sheet stays', async () => {
  await render(<OverlayHost><Choice /></OverlayHost>);
  await act(async () => sheet.open());
  const chosen = () => screen.getAllByRole('radio', { checked: true }).map((row) => row.props.accessibilityLabel);
  await screen.findAllByRole('radio');
  expect(chosen()).toEqual(['Medium']);
  await fireEvent.press(screen.getByRole('radio', { name: 'High' }));
  expect(chosen()).toEqual(['High']);
  await press('Clear Selection');
  expect(chosen()).toEqual(['Clear']);
  await press('OK');
  await closed();
});
