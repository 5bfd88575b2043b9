import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getActiveProjects } from '@/domain/projects/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { goTo, holdNext, openApp, people, press, settle, signInAs, type } from '@/testing/app';

const route = () => navigationRef.getCurrentRoute()?.name;

test('a form asks before something typed is lost, and an empty one lets go at once', async () => {
  await signInAs(people.engineer);
  await openApp();
  const open = () => goTo({ screen: 'CreateRfi', params: { projectId: 'p1', projectName: 'Iyer Residence' } });
  await open();
  await press('Go back');
  await waitFor(() => expect(route()).not.toBe('CreateRfi'));

  await open();
  await type('Subject*', 'Beam');
  await press('Go back');
  await press('Cancel');
  expect(screen.getByLabelText('Subject*')).toHaveDisplayValue('Beam');
  await press('Go back');
  await fireEvent.press(await screen.findByRole('button', { name: 'Leave' }));
  await waitFor(() => expect(route()).not.toBe('CreateRfi'));
});

test('a late answer leaves alone who has moved on, and the question before that tells where their text is', async () => {
  const { _id } = await signInAs(people.engineer);
  const [{ _id: projectId, name: projectName }] = (await getActiveProjects(_id)).data!;
  await openApp();
  const open = async () => {
    await goTo({ screen: 'CreateRfi', params: { projectId, projectName } });
    await press('Select Assignee*');
    await press('Kabir Sethi');
    await press('Due Date*');
    await press('OK');
    await type('Subject*', 'Beam');
    await type('Query*', 'Steel?');
    await press('Nature of info*');
    await press('Clarification');
    const answer = holdNext('/api/rfi/create-rfi');
    await press('Submit');
    await press('Go back');
    expect(await screen.findByText('This is still being sent. If that fails, it will be lost.')).toBeOnTheScreen();
    return answer;
  };
  let answer = await open();
  await press('Leave');
  await goTo({ screen: 'addOutsideIssue' });
  await type('Issue Name', 'Crack');
  answer();
  expect(await screen.findByText('successfully created')).toBeOnTheScreen();
  await settle();
  expect(route()).toBe('addOutsideIssue');
  expect(screen.getByLabelText('Issue Name')).toHaveDisplayValue('Crack');

  // Once the form is stored, the question closes by itself.
  answer = await open();
  answer();
  await waitFor(() => expect(route()).toBe('addOutsideIssue'));
  expect(screen.queryByText('Leave')).toBeNull();
});
