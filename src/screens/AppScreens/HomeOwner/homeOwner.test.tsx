import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { createSheetControl } from '@/components/overlay/sheetControl';
import { navigationRef } from '@/navigation/navigationRef';
import type { HomeOwnerRoutes } from '@/navigation/routes';
import { getState, getStore } from '@/store';
import { setFooterTab, setPasswordChangeToast } from '@/store/homeOwner/actions';
import { openApp, press, settle, type } from '@/testing/app';
import { DescriptionDialog, FeedbackRBS, LinkDialog } from './components/FileOverlays';
import { chatInitials } from './components/initials';
import { NoteInputs, TodosInput } from './components/NoteForms';
import { NotesBlank, TodosBlank } from './components/NoteLists';
import { SingleMessage } from './components/SingleMessage';
import { EmptyTimeline } from './TimelineHome';

const open = async (name: keyof HomeOwnerRoutes) => {
  await openApp();
  await act(async () => navigationRef.navigate('HomeOwnerStack', { screen: name }));
};
const route = () => navigationRef.getCurrentRoute()?.name;
const tab = (name: string) => press(name, 'tab');
const highlighted = () =>
  ['Home', 'RFI', 'Notes', 'Profile'].filter((name) => screen.queryAllByRole('tab', { name, selected: true }).length > 0);

test.each([
  ['General Discussion', 'GD'],
  ['Measurement', 'M'],
  ['Plans of the house', 'PH'],
  ['plans ', 'P'],
  [' plans', 'P'],
  ['new  plans', 'NP'],
  ['', ''],
])('the initials of "%s" are "%s"', (title, initials) => expect(chatInitials(title)).toBe(initials));

test('the bar follows the page in sight, and the menu stays until it is closed', async () => {
  await open('Home');
  expect(await screen.findByText('Hi User!')).toBeOnTheScreen();
  expect(highlighted()).toEqual(['Home']);
  await tab('RFI');
  expect(highlighted()).toEqual(['Home']);
  await act(async () => void getStore().dispatch(setFooterTab('task')));
  expect(highlighted()).toEqual([]);

  expect(screen.queryByRole('button', { name: 'Project' })).toBeNull();
  await press('Open menu');
  await press('Project');
  await tab('Folders');
  expect(screen.getByText('Timelines')).toBeOnTheScreen();
  await press('Profile');
  await waitFor(() => expect(route()).toBe('Profile'));
  expect(highlighted()).toEqual(['Profile']);
  expect(getState().homeOwnerOnboarding.footerTab).toBe('profile');
  await act(async () => navigationRef.goBack());
  expect(highlighted()).toEqual(['Home']);
  expect(screen.getByText('Timelines')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Project' })).toBeNull();
});

test('chats and folders lead to their screens and back', async () => {
  await open('Home');
  await tab('Chats');
  await press(/Measurement/);
  expect(await screen.findByText('General Discussion')).toBeOnTheScreen();
  expect(screen.getAllByText('12:31 PM')).toHaveLength(7);
  await press('Go back');
  await tab('Folders');
  for (const [folder, name] of [['Files', 'FilesAndMedia'], ['MOM', 'MOM'], ['Timelines', 'SingleTimeline']] as const) {
    await press(new RegExp(folder));
    await waitFor(() => expect(route()).toBe(name));
    if (name === 'MOM') {
      await press(/layout 4/);
      expect(await screen.findByText('Discussed layouts for the furniture')).toBeOnTheScreen();
      await press('Go back');
    }
    await press('Go back');
    await waitFor(() => expect(route()).toBe('Home'));
  }
});

test('notes and to-dos', async () => {
  await open('Notes');
  expect(await screen.findAllByText('Today 6:10 pm')).toHaveLength(9);
  await press('Add note');
  await tab('To-do');
  expect(screen.getAllByText('7 Check list item')).toHaveLength(3);
  expect(highlighted()).toEqual(['Notes']);
});

test('a family member is asked about, typed in, and never stored', async () => {
  await open('Profile');
  await tab('Edit Members');
  await press('Remove Guest Dev Iyer');
  await press('Remove');
  await press('Cancel');
  expect(screen.queryByText('Are you sure you want to remove guest?')).toBeNull();
  expect(screen.getByText('Dev Iyer')).toBeOnTheScreen();

  await press('Add +');
  await type('Full name', 'Asha');
  const access = { name: 'Allow approval of drawings and concepts', disabled: false };
  await fireEvent.press(screen.getByRole('checkbox', access));
  await press('Add');
  await press('Close sheet');
  await waitFor(() => expect(screen.queryByLabelText('Full name')).toBeNull());
  await press('Add +');
  expect(screen.getByLabelText('Full name')).toHaveDisplayValue('Asha');
  expect(screen.getByRole('checkbox', access)).toBeChecked();
});

test('a changed password is told once, not at each change of the tab', async () => {
  await open('Profile');
  await act(async () => void getStore().dispatch(setPasswordChangeToast(true)));
  const text = 'Password changes succesfully';
  expect(screen.getByText(text)).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText(text)).toBeNull(), { timeout: 5000 });
  await tab('Edit Members');
  await settle();
  expect(screen.queryByText(text)).toBeNull();
  await act(async () => void getStore().dispatch(setPasswordChangeToast(false)));
});

test('the filter counts what is applied, and keeps what is chosen', async () => {
  await open('FilesAndMedia');
  await fireEvent.press((await screen.findAllByRole('checkbox'))[0]);
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1);
  await tab('Requested');
  expect(screen.getAllByText('Approve/Feedback')).toHaveLength(2);
  await tab('Approved Files');
  expect(screen.queryAllByRole('checkbox', { checked: true })).toHaveLength(0);

  await press('Filter');
  for (const chip of screen.getAllByRole('checkbox', { name: 'Document' })) await fireEvent.press(chip);
  await press('Close sheet');
  await waitFor(() => expect(screen.queryByText('Apply')).toBeNull());
  expect(screen.queryByText('2')).toBeNull();
  await press('Filter');
  await press('Apply');
  expect(await screen.findByText('2')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Apply')).toBeNull());
  await press('Filter');
  await press('Clear');
  await waitFor(() => expect(screen.queryByText('Clear')).toBeNull());
  expect(screen.queryByText('2')).toBeNull();
});

test('files show in others’ messages alone, with buttons until they are approved', async () => {
  const files = [
    { name: 'a.pdf', type: 'pdf', isApproved: true, feedback: 'Fine' },
    { name: 'b.pdf', type: 'pdf', isApproved: false },
  ];
  const view = await render(<SingleMessage message={{ sender: 'Meera', text: 'Here', createAt: '1', files }} />);
  expect(screen.getByText('Fine')).toBeOnTheScreen();
  expect(screen.getAllByRole('button', { name: 'Approve' })).toHaveLength(1);
  expect(screen.getAllByLabelText('Approved')).toHaveLength(1);
  await view.rerender(<SingleMessage message={{ sender: 'me', text: 'Here', createAt: '1', files }} />);
  expect(screen.queryByText('b.pdf')).toBeNull();
});

test('what nothing opens yet works by itself', async () => {
  const feedback = createSheetControl();
  const close = jest.fn();
  const view = await render(
    <OverlayHost>
      <FeedbackRBS feedbackSheetRef={feedback} />
    </OverlayHost>,
  );
  await act(async () => feedback.open());
  await type('Comment', 'Lighter');
  await press('Close');
  await waitFor(() => expect(feedback.phase()).toBe('closed'));
  await act(async () => feedback.open());
  expect(screen.getByLabelText('Comment')).toHaveDisplayValue('Lighter');
  await act(async () => feedback.close());

  await view.rerender(
    <OverlayHost>
      <DescriptionDialog visible onDismiss={close} />
    </OverlayHost>,
  );
  expect(screen.getAllByPlaceholderText('Add description')).toHaveLength(2);
  await press('Cancel');
  await view.rerender(
    <OverlayHost>
      <LinkDialog visible onDismiss={close} />
    </OverlayHost>,
  );
  await press('Next');
  await fireEvent.press(screen.getByTestId('backdrop'));
  expect(close).toHaveBeenCalledTimes(2);
});

test('the entry forms, and what stands in place of empty lists', async () => {
  const view = await render(<TodosInput />);
  const boxes = () => screen.getAllByRole('checkbox');
  await fireEvent.press(boxes()[0]);
  expect(boxes()[0]).toBeChecked();
  await press('Checked Item');
  expect(boxes()).toHaveLength(4);
  expect(boxes()[2]).toBeDisabled();
  expect(boxes()[2]).toBeChecked();
  await press('Checked Item');
  expect(boxes()).toHaveLength(2);

  await view.rerender(<NoteInputs />);
  await type('Description', 'Blue');
  expect(screen.getByLabelText('Description')).toHaveDisplayValue('Blue');
  await view.rerender(<NotesBlank />);
  expect(screen.getByText('Note your idea and start your journey!')).toBeOnTheScreen();
  await view.rerender(<TodosBlank />);
  expect(screen.getByText('Get organised and become focused!')).toBeOnTheScreen();
  await view.rerender(<EmptyTimeline />);
  expect(screen.getByRole('image')).toBeOnTheScreen();
});
