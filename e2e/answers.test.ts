import { join, journey, press, see, signIn, type } from './journey.ts';

const assignTo = async (...[page, field, name]: [...Parameters<typeof press>, string]) => {
  await press(page, field);
  await press(page, name);
};

journey('an issue on a subtask and a question to the designer come back answered', async (site, app) => {
  await signIn(site, 'arjun@alderfinch.example');
  await press(site, 'Task');
  await press(site, /^Iyer Residence, /);
  await press(site, /Clean the slab/);
  await press(site, 'Raise issue');
  await type(site, 'Issue Name', 'Slab is still wet');
  await assignTo(site, 'Assigned To: nobody yet', 'Kabir Sethi');
  await press(site, 'Due Date');
  await press(site, 'OK');
  await press(site, 'Submit');
  await site.getByRole('tab', { name: 'Issues' }).waitFor();
  await press(site, 'Go back');

  await press(site, 'Create');
  await press(site, 'RFI');
  await press(site, 'Iyer Residence');
  await assignTo(site, 'Select Assignee*', 'Kabir Sethi');
  await press(site, 'Due Date*');
  await press(site, 'OK');
  await type(site, 'Subject*', 'Study beam');
  await type(site, 'Query*', 'Is the beam to be boxed in?');
  await assignTo(site, 'Nature of info*', 'Clarification');
  await press(site, 'Submit');
  await see(site, 'successfully created');

  const designer = await join(site, app, 'kabir');
  await press(designer, /^Notifications/);
  await press(designer, /“Slab is still wet”/);
  await press(designer, /Slab is still wet/);
  await press(designer, 'Update Progress');
  await type(designer, 'Work Done Today', '100');
  await press(designer, 'Update');
  await see(designer, 'Completed');
  await press(designer, 'Go back');
  await press(designer, /Study beam/);
  await press(designer, 'Update Progress');
  await type(designer, 'Response', 'Boxed in, painted white');
  await press(designer, 'Update');
  await see(designer, 'Completed');

  // The list doesn't grow while it is open, so wait for the banner.
  await see(site, /answered “Study beam”/);
  await press(site, /^Notifications/);
  await see(site, 'Kabir Sethi resolved “Slab is still wet”');
  await press(site, /Kabir Sethi answered “Study beam”/);
  await press(site, /Study beam/);
  await see(site, 'Boxed in, painted white');
});
