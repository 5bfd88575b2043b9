/**
 * Draws the pictures and documents of the sample firm into files/. They are kept in the repository;
 * run `node backend/sample/draw.ts` after changing a drawing.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { openBrowser } from '../../e2e/browser.ts';
import { documents, sources } from './drawings/documents.ts';
import { logo } from './drawings/logo.ts';
import { rooms } from './drawings/rooms.ts';

const folder = join(import.meta.dirname, 'files');
// Clearing first removes files whose drawing was renamed or dropped, and mkdirSync would throw if
// the folder still existed. Anything put there by hand is lost.
rmSync(folder, { recursive: true, force: true });
mkdirSync(folder);

const browser = await openBrowser();
const page = await browser.newPage();

/**
 * The screenshot covers the viewport, so width and height must equal the size of the SVG. All
 * drawings share one page and have to be awaited in turn.
 */
async function picture(name: string, svg: string, width: number, height: number) {
  await page.setViewportSize({ width, height });
  await page.setContent(`<style>body { margin: 0 }</style>${svg}`);
  writeFileSync(join(folder, name), await page.screenshot({ omitBackground: true }));
}

await picture('logo.png', logo, 400, 140);
for (const [name, svg] of Object.entries(rooms)) await picture(`${name}.png`, svg, 800, 600);
for (const [name, html] of Object.entries(documents)) {
  await page.setContent(html);
  await page.pdf({ path: join(folder, `${name}.pdf`), preferCSSPageSize: true, printBackground: true });
}
for (const [name, content] of Object.entries(sources)) writeFileSync(join(folder, name), content);
await browser.close();
