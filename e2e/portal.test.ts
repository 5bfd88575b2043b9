import { journey, join, press, see, signIn, type } from './journey.ts';

const QUOTATION = /^Loose furniture \/ Loose furniture/;
const SMALL = { width: 360, height: 640 };

journey('a client asks about a quotation, approves it item by item and finds its work order', async (client, app) => {
  const manager = await join(client, app, 'joseph');
  await press(manager, 'Tools');
  await press(manager, 'Quotation');
  await press(manager, /^Iyer Weekend House/);
  await press(manager, QUOTATION);
  await press(manager, 'Edit quotation');
  await press(manager, 'Confirm');
  await type(manager, 'Price of Media unit', '70000');
  await press(manager, 'Next');
  await press(manager, 'Submit');
  await press(manager, 'Share With Client');
  await press(manager, 'Submit');
  await see(manager, 'Sent to Client •');

  await client.setViewportSize(SMALL);
  await signIn(client, 'rohan@clients.example');
  await press(client, 'Chat');
  await press(client, /^Site/);
  await type(client, 'Write Something', 'I will look at it tonight');
  await press(client, 'Send');
  await see(manager, 'Rohan Iyer wrote to Iyer Weekend House');
  await press(client, 'Go back');
  await press(client, 'Updates');
  await press(client, /^Joseph Mathew sent you the quotation “Loose furniture/);
  await press(client, /^Loose furniture/);
  await press(client, /^Comments on Media unit/);
  await type(client, 'Add comments...', 'Why is it dearer now?');
  await press(client, 'Send comment');
  await see(client, 'Why is it dearer now?');

  await press(manager, /^Comments on Media unit/);
  await type(manager, 'Add comments...', 'It comes in oak.');
  await press(manager, 'Send comment');
  await see(manager, 'Why is it dearer now?');

  await press(client, 'Go back');
  await press(client, /^Loose furniture/);
  await press(client, /^Comments on Media unit/);
  await see(client, 'It comes in oak.');
  await press(client, 'Approve Media unit, Living');
  await client.getByRole('button', { name: 'Approve Media unit, Living' }).waitFor({ state: 'hidden' });
  // The button turns into "Done", which leaves the quotation.
  await client.getByRole('button', { name: 'Next' }).dblclick();
  await see(client, /^Approved: 3 Items/);
  await press(client, 'Done');

  await press(manager, 'Go back');
  await press(manager, QUOTATION);
  await press(manager, 'Next');
  await press(manager, 'Submit');
  await press(manager, 'Approve for execution');
  await see(manager, 'Quotation has been marked Approved for Execution');

  await press(client, 'WO Approved');
  await press(client, /^WO 130-2/);
  await see(client, 'Media unit');
  await see(client, '70000');
});

journey('a client approves a drawing that the manager shares, and talks with them about it', async (client, app) => {
  const manager = await join(client, app, 'joseph');
  const openFolder = (page: typeof client) => press(page, /^Photos of the first visits/);
  await press(manager, 'Leads');
  await press(manager, 'Won');
  await manager.getByText('ROHAN IYER', { exact: true }).click();
  await press(manager, 'Files');
  await openFolder(manager);
  await press(manager, 'Options for Ceiling frame.png');
  await press(manager, 'Share');
  await press(manager, 'Client');
  await see(manager, 'Shared with Client!');

  await client.setViewportSize(SMALL);
  await signIn(client, 'rohan@clients.example');
  await press(client, 'Updates');
  await press(client, /^Joseph Mathew shared “Ceiling frame.png” with you/);
  await openFolder(client);
  await press(client, 'Approve Ceiling frame.png');
  await see(client, 'Approved');

  await press(manager, 'OK');
  await press(manager, 'Close sheet');
  await press(manager, 'Go back');
  await openFolder(manager);
  await see(manager, 'Approved');

  await manager.goto(app.address);
  await press(manager, /^Chat/);
  await press(manager, /Iyer Weekend House.*Site/);
  await type(manager, 'Write Something', 'Then we close the ceiling on Friday');
  await press(manager, 'Send');
  await press(client, 'Go back');
  await press(client, 'Go back');
  await press(client, 'Chat');
  await press(client, /^Site/);
  await client.getByText('Then we close the ceiling on Friday').click({ delay: 800 });
  await press(client, 'Reply');
  await type(client, 'Write Something', 'Friday is fine');
  await press(client, 'Send');
  await see(manager, 'Friday is fine');
  await type(client, 'Write Something', '@');
  await press(client, 'Joseph Mathew');
  // The text field must still be focused.
  await client.keyboard.type('who has the key?');
  await press(client, 'Send');
  await see(manager, '@Joseph Mathew who has the key?');

  await press(client, 'Attach');
  await press(client, 'File');
  await press(client, 'Select From Files');
  await press(client, 'Agreement.pdf');
  await press(client, 'Preview chosen files');
  await type(client, 'Write Something', 'It says so in here');
  await press(client, 'Send files');
  await see(manager, 'It says so in here');
});
