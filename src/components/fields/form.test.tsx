import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { FormFoot } from '@/components/buttons/FormFoot';
import { DayButton } from '@/components/tasks/form/DayButton';
import { announced } from '@/platform/announce.fake';
import { colors } from '@/theme';
import { useForm } from './form';
import { FormScroll } from './FormScroll';
import { TextField } from './TextField';

function Sample({ day, uploading }: { day?: string; uploading: boolean }) {
  const form = useForm();
  const [name, setName] = useState('');
  return (
    <>
      <FormScroll form={form}>
        <TextField label="TASK NAME" value={name} missing={name === ''} onChangeText={setName} />
        <TextField label="Note" value="" />
        <DayButton name="Due Date*" text={day} missing={!day} onConfirm={() => {}} />
      </FormScroll>
      <FormFoot form={form} label="Send" disabled={name === '' || !day} uploading={uploading} onPress={() => {}} />
    </>
  );
}

test('a grey button says what it waits for, and marks that at a press', async () => {
  await render(<Sample uploading />);
  const red = { color: colors.error };
  const name = screen.getByLabelText('TASK NAME');
  expect(name).not.toHaveStyle(red);
  await fireEvent.press(screen.getByRole('button', { name: 'Still needed: Task Name, Due Date' }));
  expect(name).toHaveStyle(red);
  expect(screen.getByText('Due Date*')).toHaveStyle(red);
  expect(screen.getByLabelText('Note')).not.toHaveStyle(red);

  await fireEvent.changeText(name, 'Tiles');
  expect(name).not.toHaveStyle(red);
  expect(screen.getByText('Still needed: Due Date')).toBeOnTheScreen();
  await screen.rerender(<Sample uploading day="24/12/26" />);
  expect(screen.getByText('Waiting for the upload …')).toBeOnTheScreen();
  await screen.rerender(<Sample uploading={false} day="24/12/26" />);
  expect(screen.getByRole('button', { name: 'Send' })).toBeEnabled();
  expect(screen.queryByText(/Still needed|Waiting/)).toBeNull();
  expect(announced).toEqual(['Still needed: Task Name, Due Date']);
});
