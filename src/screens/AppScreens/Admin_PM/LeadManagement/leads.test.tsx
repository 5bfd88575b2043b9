import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { giveRights, outbox } from '@/backend/testing';
import { companyDetails } from '@/companyDetails';
import { addComment, deleteLead, editLead, getLeadsData, postCall } from '@/domain/leads/requests';
import type { LeadRecord } from '@/domain/leads/types';
import { navigationRef } from '@/navigation/navigationRef';
import { announced } from '@/platform/announce.fake';
import { opened } from '@/platform/openAddress.fake';
import { storage } from '@/platform/storage';
import { signedInUserId } from '@/services/signedInUser';
import { setPace } from '@/services/timing';
import { failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, restartApp, settle, signInAs, type } from '@/testing/app';

const route = () => navigationRef.getCurrentRoute()?.name;
const subjects = () => outbox().map(({ subject }) => subject);
const POST = '/user/newleadActions';

async function named(name: string): Promise<LeadRecord> {
  const { data } = await act(() => getLeadsData());
  return data!.find((lead) => lead.name === name)!;
}

async function openLead(name: string, email = people.owner) {
  await signInAs(email);
  const lead = await named(name);
  await openStaffRoute('Leads_Home', undefined, email);
  await goTo({ screen: 'Single_Lead', params: { data: lead } });
  await screen.findByRole('header', { name });
  return lead;
}

test('an engineer adds a lead; who may assign it is told', async () => {
  await openStaffRoute('Add_Lead', { addNewLead: true, leadDetails: [] }, people.engineer);
  await press('Next');
  expect(await screen.findByText('Please Enter All The Details!!!')).toBeOnTheScreen();
  await type('FIRST NAME*', 'Maya');
  await type('LAST NAME*', 'Rao');
  await type('EMAIL*', 'maya');
  await press('Next');
  expect(await screen.findByText('Please Enter Valid Details!!!')).toBeOnTheScreen();
  expect(announced.at(-1)).toBe('Still needed: Email');
  await type('EMAIL*', 'nisha.thomas@mail.example');
  await type('BUDGET', '12,50,000');
  await type('CITY', '1234');
  await press('Next');
  expect(await screen.findByText('Email Already Registered')).toBeOnTheScreen();
  await type('EMAIL*', 'maya@mail.example');
  loseNext('/user/addEditLead');
  await press('Next');
  expect(await screen.findByText('Error !!! Try Later!')).toBeOnTheScreen();
  await press('Next');
  expect(await screen.findByText('New Lead Added Successfully')).toBeOnTheScreen();
  await waitFor(() => expect(route()).not.toBe('Add_Lead'));
  expect(screen.queryByLabelText('ASSIGN TO')).toBeNull();
  await waitFor(() => expect(outbox().at(-1)).toMatchObject({ subject: 'New lead: Maya Rao', to: expect.arrayContaining(['sana@alderfinch.example']) }));
  expect(outbox().at(-1)!.text).toMatch(/Phone: -\s+E-mail: maya@mail\.example\s+Source: -/);
  await signInAs(people.owner);
  const { data } = await act(() => getLeadsData());
  expect(data!.filter(({ name }) => name === 'Maya Rao')).toMatchObject([{ budget: '1250000', leadStatus: 1 }]);
  expect(data![0]).not.toHaveProperty('city');
});

test('an edit sends what was changed, an emptied field too, and leaves what others have written', async () => {
  const lead = await openLead('Leela Chandran');
  await press('More options');
  await press('Edit');
  expect(await screen.findByRole('button', { name: 'Next', disabled: true })).toBeOnTheScreen();
  await act(() => editLead(lead._id, { city: 'Madurai' }));
  await type('ADDRESS', '');
  await press('Next');
  await waitFor(() => expect(route()).toBe('Overview'));
  expect(await named('Leela Chandran')).toMatchObject({ address: '', city: 'Madurai', assignedTo: lead.assignedTo });
  await waitFor(() => expect(screen.getByText('Leela Chandran')).toBeOnTheScreen());
});

test('a lead that is edited again at once has what was just changed, though the list still loads', async () => {
  await openStaffRoute('Leads_Home', undefined, people.owner);
  const edit = async () => {
    await press('Options of AARAV BANSAL');
    await press('Edit Lead');
  };
  await edit();
  await type('ADDRESS', '9 Anna Salai');
  const answer = holdNext('/user/newLeadsData');
  await press('Next');
  await waitFor(() => expect(route()).toBe('Leads_Home'));
  await edit();
  await waitFor(() => expect(screen.getByLabelText('ADDRESS')).toHaveDisplayValue('9 Anna Salai'));
  expect(screen.getByRole('button', { name: 'Next', disabled: true })).toBeOnTheScreen();
  answer();
});

test('a first call counts once, as sent last, though its answer was lost, and the list shows it', async () => {
  const { _id } = await openLead('Nisha Thomas');
  expect(screen.queryByRole('button', { name: 'Update' })).toBeNull();
  await press('Interested', 'tab');
  await type('Minutes of Call', 'Likes wood');
  loseNext(POST);
  await press('Update');
  expect(await screen.findByText('Error!!! Try Later!')).toBeOnTheScreen();
  expect(screen.getByLabelText('Minutes of Call')).toHaveDisplayValue('Likes wood');
  await press('Follow Up', 'tab');
  await type('Minutes of Call', 'Likes oak');
  await press('Update');
  await press('No');
  expect(await screen.findByText('Lead Successfully Updated')).toBeOnTheScreen();
  await waitFor(() => expect(route()).toBe('Leads_Home'));
  expect(await named('Nisha Thomas')).toMatchObject({ _id, leadStatus: 2, leadUpdates: [{ text: 'Likes oak', callLeadStatus: 2 }] });
});

test('who opens a lead that somebody else has just called sees so, and what was said', async () => {
  await signInAs(people.owner);
  const listed = await named('Aarav Bansal');
  const entry = { isEmailSend: false, callLeadStatus: 3, updateDate: '2026-12-24', updateTime: '3:45:12 PM', text: 'Wants a quiet kitchen' } as const;
  await act(() => postCall(listed._id, 3, entry, 'the first call'));
  await openStaffRoute('Single_Lead', { data: listed });
  await press('View Remark');
  expect(await screen.findByText('Wants a quiet kitchen')).toBeOnTheScreen();
});

test('a lead that was deleted meanwhile says so, to who opens it and to who writes about a call', async () => {
  const lead = await openLead('Pooja Hegde Shetty');
  await press('No Response', 'tab');
  await act(() => deleteLead(lead._id));
  await press('Update');
  expect(await screen.findByText('Somebody has deleted this lead')).toBeOnTheScreen();
  await press('Go back');
  await press('Leave');
  await goTo({ screen: 'Single_Lead', params: { data: lead } });
  expect(await screen.findByText('This lead is no longer there')).toBeOnTheScreen();
});

test('what was written of a call, and of a new lead, is there after the system ended the app', async () => {
  const lead = await openLead('Tanvi Gokhale');
  await press('Interested', 'tab');
  await type('Minutes of Call', 'Wants a quiet');
  const followUp = () => screen.getByRole('button', { name: /^To follow up on/ }).props.accessibilityLabel;
  const proposed = followUp();
  const chosen = screen.getAllByText('Interested').length;
  // Move the stored dates into the past, as if the user had written this days ago.
  await waitFor(async () => expect(await storage.getItem('unsentForms')).toContain('quiet'));
  const written = (await storage.getItem('unsentForms')) ?? '';
  await storage.setItem('unsentForms', written.replaceAll(/"\$day":"[^"]+"/g, '"$day":"2026-03-04T09:00:00.000Z"'));
  await restartApp();
  await goTo({ screen: 'Single_Lead', params: { data: lead } });
  expect(await screen.findByLabelText('Minutes of Call')).toHaveDisplayValue('Wants a quiet');
  expect(followUp()).toBe(proposed);
  expect(screen.getAllByText('Interested')).toHaveLength(chosen);

  const form = { screen: 'Add_Lead', params: { addNewLead: true } } as const;
  await goTo(form);
  await type('FIRST NAME*', 'Maya');
  await restartApp();
  await goTo(form);
  expect(await screen.findByLabelText('FIRST NAME*')).toHaveDisplayValue('Maya');
});

test('a call is stored before the app asks for a reference mail, which goes out once', async () => {
  const { email, leadUpdates } = await openLead('Swati Kamath');
  await press('Interested', 'tab');
  await type('Minutes of Call', 'Goes abroad in May');
  await press('Interested, Lead Status');
  await press('Not Interested');
  await press('Reason for Not Interested');
  await press('Create Your Own');
  await type('Your reason', 'Moves abroad');
  await press(/Send a Follow up mail to Swati/, 'checkbox');
  failNext(POST, 500);
  await press('Update');
  expect(await screen.findByText('Error!!! Try Later!')).toBeOnTheScreen();
  expect(screen.queryByText('Send Reference Mail')).toBeNull();
  // The call is stored, but its reason isn't.
  failNext('/user/edit-lead', 500);
  await press('Update');
  await waitFor(async () => expect((await named('Swati Kamath')).leadStatus).toBe(5));
  await settle();
  expect(screen.queryByText('Send Reference Mail')).toBeNull();
  await press('Update');
  await screen.findByText('Send Reference Mail');
  const lead = await named('Swati Kamath');
  expect(lead).toMatchObject({ leadStatus: 5, reasonForNotInterested: 'Moves abroad' });
  expect(lead.leadUpdates).toHaveLength(leadUpdates!.length + 1);
  expect(lead.leadUpdates!.at(-1)).toMatchObject({ callLeadStatus: 5, text: 'Goes abroad in May' });

  await press('Yes');
  await screen.findByRole('header', { name: 'Send a Follow Up mail to Swati Kamath' });
  await press('Not Interested', 'tab');
  await waitFor(() => expect(screen.getByLabelText('Subject')).toHaveDisplayValue('Thank you for your time'));
  await type('Subject', ' ');
  await press('Submit');
  expect(await screen.findByText('Subject for mail is Required!')).toBeOnTheScreen();
  await type('Subject', 'Good luck');
  // Slower than in other tests, to see the button between the success message and the closing of the sheet.
  setPace(0.6);
  await press('Submit');
  await screen.findByText('Mail Sent Successfully');
  await waitFor(() => expect(screen.queryByText('Mail Sent Successfully')).toBeNull());
  expect(screen.getByRole('button', { name: 'Submit' })).toBeBusy();
  setPace(0.02);
  expect(await screen.findByText('Lead Successfully Updated')).toBeOnTheScreen();
  await waitFor(() => expect(route()).toBe('Leads_Home'));
  const mails = outbox().filter(({ to }) => to.includes(email!)).map(({ subject }) => subject.trim());
  expect(mails).toEqual(['Not Interested', 'Good luck']);
});

test('“Lead Status” shows what a call will store, also when the minutes change it', async () => {
  await openLead('Naveen Shenoy');
  await press('Interested', 'tab');
  await press('Follow Up', 'tab');
  expect(await screen.findByRole('button', { name: 'Follow Up, Lead Status' })).toBeOnTheScreen();
  await press('Update');
  await press('No');
  await waitFor(() => expect(route()).toBe('Leads_Home'));
  expect(await named('Naveen Shenoy')).toMatchObject({ leadStatus: 2 });

  await openLead('Ruchi Saxena');
  await press('Follow Up', 'tab');
  expect(await screen.findByRole('button', { name: 'Interested, Lead Status' })).toBeOnTheScreen();
  await type('Minutes of Call', 'Back in May');
  expect(await screen.findByRole('button', { name: 'Follow Up, Lead Status' })).toBeOnTheScreen();
  await press('Update');
  await press('No');
  await waitFor(() => expect(route()).toBe('Leads_Home'));
  expect(await named('Ruchi Saxena')).toMatchObject({ leadStatus: 2 });
});

test('who closes the reference mail unsent has updated the lead all the same', async () => {
  const { email, leadUpdates } = await openLead('Vikas Tiwari');
  await press('No Response', 'tab');
  await press(/Send a Follow up mail to Vikas/, 'checkbox');
  failNext('/user/lead-email');
  await press('Update');
  await press('Yes');
  await press('Cancel');
  expect(await screen.findByText('Lead Successfully Updated')).toBeOnTheScreen();
  await waitFor(() => expect(route()).toBe('Leads_Home'));
  expect((await named('Vikas Tiwari')).leadUpdates).toHaveLength(leadUpdates!.length + 1);
  // The follow-up mail, which the connection lost at first, is sent again.
  const signed = { text: expect.stringMatching(/Thank you,\s+Alder & Finch Interiors$/) };
  await waitFor(() => expect(outbox().filter(({ to }) => to.includes(email!))).toMatchObject([signed]));
});

test('a comment loads the history first; without it nothing is posted, and the text stays', async () => {
  const lead = await openLead('Parth Desai');
  const { _id, leadUpdates } = lead;
  await press('View Remark');
  await press('Add Comment');
  await type('Text Here', 'Prefers mornings');
  await restartApp();
  await goTo({ screen: 'Single_Lead', params: { data: lead } });
  await press('View Remark');
  await press('Add Comment');
  await press('Close');
  await press('Go back');
  await screen.findByText('Leave this page?');
  await press('Cancel');
  await press('Add Comment');
  failNext('/user/get-specific-leads', 500);
  await press('Submit');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  expect(screen.getByLabelText('Text Here')).toHaveDisplayValue('Prefers mornings');
  await act(() => addComment(_id, { createdDate: new Date().toISOString(), isComment: true, text: 'Another’s', senderId: signedInUserId()! }));
  loseNext('/user/edit-lead');
  await press('Submit');
  await settle();
  await press('Submit');
  expect(await screen.findByText('Comment Added Successfully!')).toBeOnTheScreen();
  expect(await screen.findByText('Prefers mornings')).toBeOnTheScreen();
  const { leadUpdates: after } = await named('Parth Desai');
  expect(after!.slice(leadUpdates!.length).map(({ text }) => text)).toEqual(['Another’s', 'Prefers mornings']);
});

test('a late answer takes nobody away from what they write meanwhile', async () => {
  await openLead('Yusuf Ansari');
  await press('No Response', 'tab');
  const release = holdNext(POST);
  await press('Update');
  await press('Send Mail');
  await type('Subject', 'Half a thought');
  await act(async () => release());
  await press('No');
  expect(await screen.findByText('Leave this page?')).toBeOnTheScreen();
  await press('Cancel');
  expect(screen.getByLabelText('Subject')).toHaveDisplayValue('Half a thought');
});

test('a mail that is sent late closes no other one', async () => {
  await openStaffRoute('Leads_Home');
  const answer = holdNext('/api/get-all-emailTemplate');
  await press('Send Mail AARAV BANSAL');
  await press(/Template$/);
  expect(await screen.findAllByText('Loading …')).toHaveLength(1);
  expect(screen.queryByText('Nothing found')).toBeNull();
  answer();
  await press('Close menu');
  await waitFor(() => expect(screen.getByLabelText('Subject')).toHaveDisplayValue(/./));
  const release = holdNext('/user/lead-email');
  await press('Submit');
  expect(screen.getByRole('button', { name: 'Cancel' })).toBeDisabled();
  await press('Close sheet');
  await waitFor(() => expect(screen.queryByLabelText('Subject')).toBeNull());
  await press('Send Mail NISHA THOMAS');
  await type('Subject', 'Half a thought');
  await act(async () => release());
  await settle();
  expect(screen.getByLabelText('Subject')).toHaveDisplayValue('Half a thought');
});

test('a mail is there after the system ended the app, for its lead only, until the user discards it', async () => {
  await openStaffRoute('Leads_Home');
  const openMail = async (name: string) => {
    await press(`Send Mail ${name}`);
    await waitFor(() => expect(screen.getByLabelText('Subject')).toHaveDisplayValue(/./));
    return screen.getByLabelText('Subject').props.value as string;
  };
  const cancel = async () => {
    await press('Cancel');
    await waitFor(() => expect(screen.queryByLabelText('Subject')).toBeNull());
  };
  const proposed = await openMail('AARAV BANSAL');
  await type('Subject', 'Half a thought');
  await restartApp();
  await goTo({ screen: 'Leads_Home', params: undefined });
  expect(await openMail('NISHA THOMAS')).toBe(proposed);
  await cancel();
  expect(await openMail('AARAV BANSAL')).toBe('Half a thought');
  await cancel();
  expect(await openMail('AARAV BANSAL')).toBe(proposed);

  // A sent template is kept until the answer arrives, although the user has changed nothing in it.
  const mails = () => subjects().filter((subject) => subject === proposed).length;
  const before = mails();
  loseNext('/user/lead-email');
  await press('Submit');
  await settle();
  await restartApp();
  await goTo({ screen: 'Leads_Home', params: undefined });
  await openMail('AARAV BANSAL');
  await press('Submit');
  await waitFor(() => expect(screen.queryByLabelText('Subject')).toBeNull());
  expect(mails()).toBe(before + 1);
});

test('unassigned leads are picked and given to somebody, who is told of each; not what was deleted meanwhile', async () => {
  await openStaffRoute('Leads_Home');
  await press('Unassigned', 'tab');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Open NISHA THOMAS' })).toBeNull());
  await fireEvent(await screen.findByRole('button', { name: 'Open AARAV BANSAL' }), 'longPress');
  await press('RAHUL KHANNA', 'checkbox');
  await press('BHAVNA OZA', 'checkbox');
  expect(await screen.findByRole('header', { name: '3 Selected' })).toBeOnTheScreen();
  await press('Assign');
  const buttons = await screen.findAllByRole('button', { name: 'Assign' });
  await fireEvent.press(buttons.at(-1)!);
  await press('Enter User Name');
  await press('Meera Nair');
  const { _id: gone } = await named('Bhavna Oza');
  await act(() => deleteLead(gone));
  await fireEvent.press(buttons.at(-1)!);
  expect(await screen.findByRole('header', { name: '2 Selected', includeHiddenElements: true })).toBeOnTheScreen();
  await fireEvent.press(buttons.at(-1)!);
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Open AARAV BANSAL' })).toBeNull());
  await waitFor(() => expect(subjects()).toEqual(expect.arrayContaining(['New lead for you: Aarav Bansal', 'New lead for you: Rahul Khanna'])));
  expect((await named('Rahul Khanna')).assignedTo?.fullName).toBe('Meera Nair');
});

test('a lead is called from its card, deleted, or opened as the project that came of it', async () => {
  await openStaffRoute('Leads_Home');
  await screen.findByRole('button', { name: 'Open RAHUL KHANNA' });
  const { data: leads } = await act(() => getLeadsData());
  await press('Call RAHUL KHANNA');
  const { phoneNumber } = leads!.find(({ firstName }) => firstName === 'Rahul')!;
  expect(opened.at(-1)).toBe(`tel:${phoneNumber}`);
  await press('Whatsapp RAHUL KHANNA');
  await waitFor(() => expect(opened.at(-1)).toBe(`whatsapp://send?text=hello&phone=91${phoneNumber}`));

  await press('Options of RAHUL KHANNA');
  await press('Delete Lead');
  loseNext('/user/edit-lead');
  await press('Confirm');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await press('Options of RAHUL KHANNA');
  await press('Delete Lead');
  await press('Confirm');
  expect(await screen.findByText('Lead Successfully Deleted')).toBeOnTheScreen();
  await press('Close sheet');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Open RAHUL KHANNA' })).toBeNull());

  // The list for the previous chip arrives after the user has pressed the next one.
  const release = holdNext('/user/newLeadsData?type=3');
  await press('Interested', 'tab');
  await press('Won', 'tab');
  await press('Open ROHAN IYER');
  await act(async () => release());
  await waitFor(() => expect(route()).toBe('Activity'));
});

test('minutes that open from a lead belong to its project, not to somebody of the lead’s name', async () => {
  await openLead('Rohan Iyer');
  await press('MOM', 'tab');
  await screen.findByRole('button', { name: /Measures of the study/ });
  await settle();
  await press(/Measures of the study/);
  await waitFor(() => expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Single_Mom', params: { projectName: 'Iyer Weekend House' } }));
});

test('a lead that became a project can’t be deleted from its own page either', async () => {
  await openLead('Rohan Iyer');
  await press('More options');
  expect(await screen.findByText('Edit')).toBeOnTheScreen();
  expect(screen.queryByText('Delete')).toBeNull();
});

test('a role shows what it allows: a menu, the picking, or neither', async () => {
  const { _id } = await openStaffRoute('Leads_Home', undefined, people.manager);
  await press('Options of AARAV BANSAL');
  expect(await screen.findByText('Edit Lead')).toBeOnTheScreen();
  expect(screen.queryByText('Delete Lead')).toBeNull();
  await press('Edit Lead');
  giveRights(_id, 'crm', 'view');
  await waitFor(() => expect(route()).toBe('Add_Lead'));
  await press('Cancel');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Options of AARAV BANSAL' })).toBeNull());
});

test('the home’s search narrows the leads, and a filter those of the screen', async () => {
  await openStaffRoute('Admin_PMHome');
  await press('Leads', 'tab');
  await screen.findByRole('button', { name: 'Open AARAV BANSAL' });
  await press('Search');
  await type('Search', 'nish');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Open AARAV BANSAL' })).toBeNull());
  expect(screen.getByRole('button', { name: 'Open NISHA THOMAS' })).toBeOnTheScreen();
  await press('Filter and assign leads');
  await press('Filters');
  await press('Area', 'tab');
  await press('Kochi', 'checkbox');
  await press('Apply');
  expect(await screen.findByRole('button', { name: 'Open NISHA THOMAS' })).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Open AARAV BANSAL' })).toBeNull();
  expect(screen.getByRole('button', { name: 'Filters, in use' })).toBeOnTheScreen();
});

test('that firm’s own build asks for the minutes of a call, and has its own lists', async () => {
  jest.replaceProperty(companyDetails, 'name', 'Ostavel');
  await openLead('George Varghese');
  await press('Active', 'tab');
  await press('Update');
  expect(await screen.findByText('Please write Minutes of Call')).toBeOnTheScreen();
  await press('OK');
  await press('On Hold', 'tab');
  await press('Update');
  await waitFor(() => expect(route()).toBe('Leads_Home'));
  expect(await named('George Varghese')).toMatchObject({ leadStatus: 5 });

  await goTo({ screen: 'Add_Lead', params: { addNewLead: true, leadDetails: [] } });
  await press('POSSESSION STATUS');
  await press('Possession ready');
  expect(screen.queryByLabelText('AREA')).toBeNull();
  jest.restoreAllMocks();
});
