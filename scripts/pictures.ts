// Draws the app's icon, splash and logos. Run it after changing a drawing: node scripts/pictures.ts
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { openBrowser } from '../e2e/browser.ts';

const PURPLE = '#4F378B';
const LILAC = '#D0BCFF';

/** Draws the app's mark, a K of 96 by 96: a wall, a door and the quarter circle of its swing, as on a floor plan. */
const mark = (wall: string, leaf: string) => `
  <path d="M21 12H35V84H21Z" fill="${wall}"/>
  <path d="M39 46H56L75 12H58Z" fill="${leaf}"/>
  <path d="M39 50A34 34 0 0 1 73 84H59A20 20 0 0 0 39 64Z" fill="${wall}"/>`;

const at = (x: number, y: number, scale: number, drawing: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;

const word = (x: number, y: number, size: number, color: string, text: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${color}" ${more}>${text}</text>`;

const icon = (size: number, markSize: number, back: string, wall = '#FFF', leaf = LILAC) => ({
  width: size,
  height: size,
  drawing: `<rect width="${size}" height="${size}" fill="${back}"/>
    ${at((size - markSize) / 2, (size - markSize) / 2, markSize / 96, mark(wall, leaf))}`,
});

const tile = (size: number) =>
  `<rect width="${size}" height="${size}" rx="${size / 4}" fill="${PURPLE}"/>
   ${at(size * 0.18, size * 0.18, (size * 0.64) / 96, mark('#FFF', LILAC))}`;

const companyLogo = { width: 190, height: 48, scale: 3, drawing: `${tile(48)}${word(60, 35, 32, PURPLE, 'Korvane')}` };

const proLogo = {
  width: 248,
  height: 48,
  scale: 3,
  drawing: `${tile(48)}${word(60, 35, 32, PURPLE, 'Korvane')}
    <rect x="190" y="11" width="54" height="26" rx="8" fill="#E8DEF8"/>
    ${word(217, 30, 16, PURPLE, 'PRO', 'text-anchor="middle" letter-spacing="1"')}`,
};

const splash = {
  width: 412,
  height: 915,
  scale: 3,
  drawing: `<rect width="412" height="915" fill="#000"/>
    ${at(150, 366, 112 / 96, mark('#FFF', LILAC))}
    ${word(206, 528, 32, '#FFF', 'Korvane', 'text-anchor="middle"')}
    ${word(206, 560, 16, LILAC, 'Design and build, on one plan', 'text-anchor="middle" font-weight="400"')}`,
};

type Picture = { width: number; height: number; scale?: number; drawing: string };

const pictures: Record<string, Picture> = {
  'src/assets/images/icon.png': icon(1024, 620, PURPLE),
  // Android crops this icon to the shape that the phone's launcher uses.
  'src/assets/images/iconFront.png': icon(1024, 460, 'none'),
  'src/assets/images/iconPlain.png': icon(1024, 460, 'none', '#FFF', '#FFF'),
  'src/assets/images/favicon.png': { width: 64, height: 64, drawing: tile(64) },
  'src/assets/images/noticon.png': icon(96, 84, 'none', '#FFF', '#FFF'),
  'src/assets/images/compLogo.png': companyLogo,
  'src/assets/images/prolo.png': proLogo,
  'companyDetails/comp_logo.png': companyLogo,
  'companyDetails/prolo.png': proLogo,
  'splashScreen/splashImg.png': splash,
};

const font = readFileSync('node_modules/@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf', 'base64');

const browser = await openBrowser();
for (const [path, { width, height, scale = 1, drawing }] of Object.entries(pictures)) {
  const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: scale });
  await page.setContent(`<style>
      @font-face { font-family: Roboto; src: url(data:font/ttf;base64,${font}) }
      body { margin: 0 } svg { display: block } text { font-family: Roboto }
    </style>
    <svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`);
  await page.evaluate(() => document.fonts.ready);
  mkdirSync(dirname(path), { recursive: true });
  await page.screenshot({ path, omitBackground: true });
  await page.close();
}
await browser.close();
