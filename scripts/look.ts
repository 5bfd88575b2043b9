// Takes pictures of the app as the development server shows it.
import { parseArgs } from 'node:util';
import type { Page } from 'playwright-core';
import { openBrowser, openPhone } from '../e2e/browser.ts';

const USAGE = `Usage: node scripts/look.ts --out /tmp/x.png [--as asha@alderfinch.example] [--route Project_Home --params '{"projectId":"…"}']
  [--size 412x915] [--pace 0.05] [--wait 800] [--do "click:Sign In" --do "fill:Email=a@b.c" --do "shot:/tmp/y.png" …]
Steps: click:TEXT OR LABEL   fill:LABEL=VALUE   press:KEY   wait:MS   shot:FILE   scroll:PIXELS   text (prints the page's text)
Without --as the app starts signed out. What the page logs is printed.`;

const { values } = parseArgs({
  options: {
    out: { type: 'string' },
    as: { type: 'string' },
    route: { type: 'string' },
    params: { type: 'string' },
    size: { type: 'string', default: '412x915' },
    pace: { type: 'string', default: '0.05' },
    wait: { type: 'string', default: '800' },
    do: { type: 'string', multiple: true, default: [] },
    help: { type: 'boolean' },
  },
});

type Door = {
  signInAs(email: string): Promise<unknown>;
  ready(): boolean;
  open(screen: string, params?: object): void;
};
declare const door: Door;

async function step(page: Page, text: string) {
  const [, verb, given = ''] = text.match(/^(\w+):?([^]*)$/) ?? [];
  if (verb === 'click') {
    const target = page.getByRole('button', { name: given }).or(page.getByLabel(given)).or(page.getByText(given));
    await target.filter({ visible: true }).first().click({ timeout: 5000 });
  } else if (verb === 'fill') {
    const [label, ...value] = given.split('=');
    const field = page.getByLabel(label).or(page.getByPlaceholder(label));
    await field.filter({ visible: true }).first().fill(value.join('='), { timeout: 5000 });
  } else if (verb === 'press') await page.keyboard.press(given);
  else if (verb === 'wait') await page.waitForTimeout(Number(given));
  else if (verb === 'shot') await page.screenshot({ path: given });
  else if (verb === 'scroll') await page.mouse.wheel(0, Number(given));
  else if (verb === 'text') console.log(await page.locator('body').innerText());
  else throw new Error(`Unknown step ${text}`);
  await page.waitForTimeout(300);
}

if (values.help || !values.out) {
  console.log(USAGE);
} else {
  const [width, height] = values.size.split('x').map(Number);
  const browser = await openBrowser();
  try {
    const page = await openPhone(browser, { width, height });
    page.on('console', (message) => console.log(`[${message.type()}]`, message.text().slice(0, 400)));
    page.on('pageerror', (error) => console.log('[failure]', error.message.slice(0, 600)));
    const address = `${process.env.APP_ADDRESS ?? 'http://localhost:8081'}/?pace=${values.pace}`;
    await page.goto(address, { waitUntil: 'domcontentloaded', timeout: 120_000 });
    await page.waitForFunction(() => 'door' in window, undefined, { timeout: 120_000 });
    if (values.as) {
      await page.evaluate((email) => door.signInAs(email), values.as);
      await page.waitForTimeout(200);
      await page.reload();
    }
    await page.waitForFunction(() => 'door' in window && door.ready(), undefined, { timeout: 60_000 });
    if (values.route) {
      const params = values.params ? (JSON.parse(values.params) as object) : undefined;
      await page.evaluate(([name, given]) => door.open(name as string, given as object), [values.route, params]);
    }
    await page.waitForTimeout(Number(values.wait));
    for (const one of values.do) await step(page, one);
    await page.screenshot({ path: values.out });
  } finally {
    await browser.close();
  }
}
