import { join, journey, press, see, signIn, type } from './journey.ts';

journey('a caller becomes a lead, and after two calls and a mail a client, whose project opens from the lead', async (site, app) => {
  await signIn(site, 'arjun@alderfinch.example');
  await press(site, 'Create');
  await press(site, 'Lead');
  await type(site, 'FIRST NAME*', 'Maya');
  await type(site, 'LAST NAME*', 'Rao');
  await type(site, 'EMAIL*', 'maya@mail.example');
  await press(site, 'Next');
  await see(site, 'New Lead Added Successfully');

  const sales = await join(site, app, 'sana');
  await press(sales, /^Notifications/);
  await press(sales, /added the lead Maya Rao/);
  await press(sales, 'Open MAYA RAO');
  await press(sales, 'Interested');
  await type(sales, 'Minutes of Call', 'Wants a quiet kitchen');
  await press(sales, 'Update');
  await press(sales, 'No');
  await see(sales, 'Lead Successfully Updated');

  await press(sales, 'Open MAYA RAO');
  await press(sales, 'View Remark');
  await see(sales, 'Wants a quiet kitchen');
  await press(sales, 'Hide Remark');
  await press(sales, 'No Response');
  await press(sales, 'Update');
  await press(sales, 'Yes');
  await press(sales, 'Submit');
  await see(sales, 'Mail Sent Successfully');
  await see(sales, 'Lead Successfully Updated');

  const owner = await join(site, app, 'asha');
  await press(owner, 'Create');
  await press(owner, 'Project');
  await press(owner, 'Existing Lead');
  await press(owner, 'Maya Rao');
  await type(owner, 'Project Name*', 'Rao House');
  await type(owner, 'Address*', '14 Perry Cross Road, Bandra West, Mumbai');
  await type(owner, 'City*', 'Mumbai');
  await type(owner, 'Country*', 'indi');
  await press(owner, 'India');
  await press(owner, 'Next');
  await see(owner, 'Add Location');
  await press(owner, 'Next');
  await press(owner, 'Project Admin');
  await press(owner, 'Meera Nair');
  await press(owner, '+ Add Arjun Das');
  await press(owner, 'Finish');
  await see(owner, 'New Project Successfully Created');

  await press(sales, 'Won');
  await press(sales, 'Open MAYA RAO');
  await see(sales, 'Rao House');
});
