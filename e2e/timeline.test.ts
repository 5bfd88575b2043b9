import { PHONE } from './browser.ts';
import { journey, press, see, signIn } from './journey.ts';

journey('a manager reads how the work goes on a timeline’s chart, and moves two of its dates', async (page) => {
  await signIn(page, 'meera@alderfinch.example');
  await press(page, 'Tools');
  await press(page, 'Timelines');
  await press(page, /^Shah Family Apartment/);
  await press(page, /^Site work/);
  await press(page, 'Show as chart');
  await press(page, 'Electrical conduits and wiring');
  await see(page, 'Log Data');
  await see(page, /^Did \d+ meter/);
  await page.keyboard.press('Escape');

  await press(page, 'Edit timeline');
  // On a small phone, the app must scroll to the part that opens at the end of the screen.
  await page.setViewportSize({ width: 360, height: 500 });
  await press(page, /^Painting/);
  await page.waitForFunction(() => {
    const [note, foot] = ['[aria-label="Add Note"]', '[aria-label="Submit"]'].map((label) => document.querySelector(label)!);
    return note.getBoundingClientRect().bottom <= foot.getBoundingClientRect().top;
  });
  await page.setViewportSize(PHONE);
  for (const [task, date] of [['Bathroom waterproofing', 'End Date'], ['False ceiling', 'Start Date']]) {
    await press(page, new RegExp(`^${task}`));
    await press(page, new RegExp(`^${date}`));
    await press(page, 'Next month');
    await press(page, /^15 /);
    await press(page, 'OK');
  }
  await press(page, 'Submit');
  await press(page, 'Show as list');
  await see(page, /^15 /);
});
