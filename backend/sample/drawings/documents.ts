/*
 * Builds the HTML of the sample PDFs and the text of two other files, all as strings put together
 * once when the module loads. Small helpers return SVG text in the coordinates of one flat; walls
 * plus one layer of names, furniture or lamps make a plan, and `sheet` wraps plans, tables and
 * letters in a page with title and logo. `documents` and `sources` collect the results under the
 * file names that draw.ts writes. Since constants are evaluated from top to bottom, a helper must
 * stand above its first use.
 */
import { invoices } from '../billing.ts';
import { logo } from './logo.ts';
import { rooms } from './rooms.ts';
import { box, disc, line, path, svg, times } from './shapes.ts';

/**
 * Besides colouring text and lines, this exact value is what `lighting` searches for to fade the
 * room names, so `label` has to keep writing it.
 */
const INK = '#2B2B2B';

/**
 * Title and content go in unescaped, so an ampersand must arrive as &amp;. The board has four
 * columns: two pictures spanning two each fill the first row, and the eight chips fill two more.
 * The logo is adjusted by replacing its first '<svg ', which relies on that exact opening with a
 * space.
 */
const sheet = (title: string, content: string, landscape = true) => `<!doctype html><title>${title}</title>
<style>
  @page { size: A4 ${landscape ? 'landscape' : 'portrait'}; margin: 12mm }
  body { margin: 0; font: 13px/1.5 Helvetica, Arial, sans-serif; color: ${INK} }
  header { display: flex; justify-content: space-between; align-items: center; border-bottom: 2px solid #2F5D50; margin-bottom: 14px }
  header svg { height: 56px; width: 160px }
  h1 { font: 22px Georgia, serif; margin: 0 }
  table { width: 100%; border-collapse: collapse; margin: 12px 0 }
  th, td { text-align: left; padding: 7px 8px; border-bottom: 1px solid #D9D4CA }
  th { background: #F1EEE7 } td.n, th.n { text-align: right }
  .board { display: grid; grid-template-columns: repeat(4, 1fr); gap: 10px }
  .board svg { width: 100%; height: auto; grid-column: span 2 }
  .chip { height: 96px; padding: 8px; box-sizing: border-box; border-radius: 6px }
  .plan { width: 100%; height: auto }
</style>
<header><h1>${title}</h1>${logo.replace('<svg ', '<svg preserveAspectRatio="xMaxYMid" ')}</header>${content}`;

/**
 * x is the middle of the text and y its baseline.
 */
const label = (x: number, y: number, text: string, size = 17) =>
  `<text x="${x}" y="${y}" font-family="Helvetica, Arial" font-size="${size}" text-anchor="middle" fill="${INK}">${text}</text>`;

/**
 * The hinge is at (x, y). Unturned, the opening runs 60 to the right, the leaf stands 60 upwards
 * and the arc joins their ends. The white box cuts the gap, so doors must be painted after the
 * walls. Turns are clockwise degrees: door(404, 362, 90) opens the wall from y 362 down to 422,
 * with its leaf to the right.
 */
const door = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">${box(-2, -8, 64, 16, '#FFFFFF')}${line('M0 0v-60', INK, 3)}${line('M0 -60a60 60 0 0 1 60 60', '#999999', 1.5)}</g>`;

/**
 * Each place is x, y, width and height. The outer wall is 14 thick around y 40, so it covers 33 to
 * 47; a window at 34 with height 12 lies within it and must be painted later to show.
 */
const windows = (places: [number, number, number, number][]) =>
  places.map(([x, y, w, h]) => box(x, y, w, h, '#FFFFFF', { s: INK, w: 2 })).join('');

/** A flat with three bedrooms, 13.5 by 8.4 m. */
const walls =
  box(40, 40, 1000, 560, '#FFFFFF', { s: INK, w: 14 }) +
  line(
    'M400 40v240M400 360v240M700 40v190M700 310v290M40 320h360M700 320h340M400 400h120M600 400h100M850 320v110M850 500v100',
    INK,
    9,
  ) +
  door(404, 362, 90) +
  door(702, 312, 90) +
  door(522, 400, 0) +
  door(852, 502, 90) +
  door(150, 320, 0) +
  windows([
    [120, 34, 180, 12],
    [480, 34, 160, 12],
    [780, 34, 180, 12],
    [34, 420, 12, 110],
    [1034, 400, 12, 110],
  ]);

/**
 * Sizes stand 25 below their room's name in smaller type. The positions follow `walls`, so moving
 * a wall means moving its labels too.
 */
const names =
  label(220, 180, 'MASTER BEDROOM') +
  label(220, 205, '4.5 × 3.6 m', 14) +
  label(550, 220, 'LIVING AND DINING') +
  label(550, 245, '4.0 × 4.8 m', 14) +
  label(870, 180, 'BEDROOM 2') +
  label(870, 205, '4.2 × 3.6 m', 14) +
  label(220, 470, 'KITCHEN') +
  label(220, 495, '4.5 × 3.4 m', 14) +
  label(550, 510, 'ENTRANCE') +
  label(775, 480, 'BATH') +
  label(945, 480, 'STUDY');

/**
 * The layer is painted over the walls and has to use the same 1080 by 640 coordinates. The added
 * class makes the drawing fill the width of the sheet.
 */
const plan = (extra: string) =>
  `<div>${svg(1080, 640, walls + extra).replace('<svg ', '<svg class="plan" ')}</div>
  <p>Scale 1:75 · All dimensions to be checked on site before work starts.</p>`;

/**
 * Later shapes cover earlier ones: the pillows follow the bed, and the two discs and the small box
 * at x 200 follow the L-shaped counter they sit on. Listed before it, they would vanish beneath
 * its fill.
 */
const furniture =
  box(110, 90, 150, 170, '#DDE6DC', { s: INK, r: 8 }) +
  box(122, 100, 56, 34, '#FFFFFF', { s: INK, r: 6 }) +
  box(192, 100, 56, 34, '#FFFFFF', { s: INK, r: 6 }) +
  box(330, 60, 50, 210, '#E9D9C5', { s: INK }) +
  box(430, 110, 60, 180, '#C9D8E2', { s: INK, r: 14 }) +
  box(530, 160, 80, 80, '#E9D9C5', { s: INK, r: 6 }) +
  box(668, 90, 20, 170, '#E9D9C5', { s: INK }) +
  box(780, 80, 150, 160, '#DDE6DC', { s: INK, r: 8 }) +
  box(960, 70, 60, 180, '#E9D9C5', { s: INK }) +
  path('M60 340h320v54h-266v190h-54z', '#F1EEE7', { s: INK }) +
  disc(95, 470, 14, '#FFFFFF', { s: INK }) +
  disc(95, 510, 14, '#FFFFFF', { s: INK }) +
  box(200, 352, 60, 32, '#FFFFFF', { s: INK, r: 6 }) +
  box(900, 340, 110, 50, '#E9D9C5', { s: INK }) +
  disc(955, 420, 22, '#C9D8E2', { s: INK }) +
  box(720, 340, 60, 46, '#FFFFFF', { s: INK, r: 20 }) +
  box(800, 540, 40, 48, '#FFFFFF', { s: INK, r: 16 });

/**
 * The cross reaches 9 each way from the centre, about 12.7 along the diagonal, and so ends just
 * inside the circle of radius 13.
 */
const lamp = (x: number, y: number) =>
  disc(x, y, 13, '#FFF1B8', { s: INK }) + line(`M${x - 9} ${y - 9}l18 18M${x + 9} ${y - 9}l-18 18`, INK, 1.5);
/**
 * The first sixteen come in groups of four, one group to a room; the last four stand alone. The
 * wiring in `lighting` repeats the coordinates of the groups by hand, so a lamp moved here needs
 * its line moved there.
 */
const lamps: [number, number][] = [
  [130, 110],
  [300, 110],
  [130, 270],
  [300, 270],
  [470, 110],
  [630, 110],
  [470, 320],
  [630, 320],
  [780, 110],
  [960, 110],
  [780, 270],
  [960, 270],
  [130, 400],
  [300, 400],
  [130, 550],
  [300, 550],
  [550, 460],
  [775, 420],
  [775, 550],
  [945, 400],
];
/**
 * Each line visits the four lamps of one group: from 130,110 it goes 170 right, 160 down and 170
 * back, ending at 130,270. replaceAll is needed because the colour occurs in every label; replace
 * would grey only the first.
 */
const lighting =
  lamps.map(([x, y]) => lamp(x, y)).join('') +
  line('M130 110h170v160h-170M470 110h160v210h-160M780 110h180v160h-180M130 400h170v150h-170', '#D98E5F', 2) +
  names.replaceAll(INK, '#8A8A8A');

/**
 * Units are 156 wide at steps of 160, which leaves joints of 4; the sixth ends at 60 + 800 + 156 =
 * 1016. The three rows of tiles run from y 200 to 313, between the wall units ending at 190 and
 * the counter at 320.
 */
const elevation = svg(
  1080,
  560,
  box(20, 20, 1040, 500, '#FAF8F4', { s: INK, w: 4 }) +
    times(6, (i) => box(60 + i * 160, 60, 156, 130, '#DDE6DC', { s: INK }) + line(`M${80 + i * 160} 172h40`, INK, 4)) +
    box(40, 320, 1000, 16, '#BDB8AE', { s: INK }) +
    times(
      6,
      (i) => box(60 + i * 160, 336, 156, 150, '#DDE6DC', { s: INK }) + line(`M${110 + i * 160} 356h56`, INK, 4),
    ) +
    times(20, (c) => times(3, (r) => box(44 + c * 50, 200 + r * 39, 46, 35, '#FFFFFF', { s: '#CCC6BA', w: 1 }))) +
    label(540, 548, '960 mm between counter and wall units · counter at 860 mm · plinth 100 mm', 16),
).replace('<svg ', '<svg class="plan" ');

/**
 * Background, text colour and caption, in that order. Pale backgrounds take INK and darker ones
 * white, so that the caption stays legible.
 */
const swatches: [string, string, string][] = [
  ['#7F9A83', '#FFFFFF', 'Sage, matt emulsion'],
  ['#A9794F', '#FFFFFF', 'Teak veneer, oiled'],
  ['#E4E9DF', INK, 'Lime plaster'],
  ['#D98E5F', '#FFFFFF', 'Terracotta linen'],
  ['#37423B', '#FFFFFF', 'Blackened steel'],
  ['#F4EFE6', INK, 'Kota stone, honed'],
  ['#C9B7A5', INK, 'Jute rug'],
  ['#E3B04B', INK, 'Brass, brushed'],
];

/**
 * Item, unit, quantity and rate in rupees per unit.
 */
type Row = [string, string, number, number];
const bill: Row[] = [
  ['Wardrobes in BWP plywood, laminate finish', 'sqft', 260, 1450],
  ['Kitchen units with soft-close fittings', 'sqft', 140, 2100],
  ['Quartz counter, 20 mm', 'sqft', 48, 620],
  ['False ceiling, gypsum board on steel frame', 'sqft', 780, 95],
  ['Wall putty, primer and two coats of emulsion', 'sqft', 3400, 32],
  ['Electrical points, copper wiring included', 'nos', 96, 850],
  ['Bathroom waterproofing, tested 48 hours', 'sqft', 210, 110],
  ['Engineered wood flooring', 'sqft', 420, 290],
];
/**
 * Indian grouping takes three digits, then pairs: 377000 becomes ₹ 3,77,000.
 */
const rupees = (amount: number) => `₹ ${amount.toLocaleString('en-IN')}`;
/**
 * Summed from the same rows that the table prints, so the two cannot drift apart. The first row
 * adds 260 × 1450 = 377000; all eight come to 1110160.
 */
const total = bill.reduce((sum, [, , quantity, rate]) => sum + quantity * rate, 0);

const quotation = `<p>Supply and installation, prices without tax, valid for 30 days.</p>
<table><tr><th>Item</th><th>Unit</th><th class="n">Quantity</th><th class="n">Rate</th><th class="n">Amount</th></tr>
${bill.map(([item, unit, quantity, rate]) => `<tr><td>${item}</td><td>${unit}</td><td class="n">${quantity}</td><td class="n">${rupees(rate)}</td><td class="n">${rupees(quantity * rate)}</td></tr>`).join('')}
<tr><th colspan="4">Total</th><th class="n">${rupees(total)}</th></tr></table>
<p>40 % with the order, 40 % when the carcass is on site, 20 % at handover.</p>`;

/**
 * Every row needs four cells in the order of the headings, as cells are placed by position alone.
 */
const schedule = `<table><tr><th>Area</th><th>Surface</th><th>Material</th><th>Note</th></tr>
${[
  ['Living', 'Floor', 'Engineered oak, 14 mm', 'Lay along the window wall'],
  ['Living', 'Feature wall', 'Lime plaster, two coats', 'Sample on site first'],
  ['Kitchen', 'Counter', 'Quartz, warm grey', 'Sink cut-out at the factory'],
  ['Kitchen', 'Splashback', 'Ceramic tile 75 × 150 mm', 'White grout'],
  ['Bathrooms', 'Floor', 'Anti-skid tile 300 × 300 mm', 'Slope 1:80 to the drain'],
  ['Bedrooms', 'Wardrobes', 'Laminate, linen texture', 'Handles in brushed brass'],
  ['Balcony', 'Floor', 'Kota stone, honed', 'Seal twice'],
]
  .map((cells) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`)
  .join('')}</table>`;

const agreement = `<p>Between Alder &amp; Finch Interiors and the client named in the project.</p>
<ol><li>The firm designs and carries out the work shown in the approved drawings and the quotation.</li>
<li>Changes are agreed in writing before they are carried out; their cost and time are added.</li>
<li>The client gives access to the site from 9 am to 6 pm on working days.</li>
<li>Payments follow the stages of the quotation.</li>
<li>Workmanship is covered for twelve months from handover, fittings as their makers say.</li></ol>
<p style="margin-top: 80px">Client ______________________ &nbsp;&nbsp;&nbsp; Alder &amp; Finch Interiors ______________________</p>`;

const challan = `<p>Goods for Alder &amp; Finch Interiors, with the vehicle KA 05 MN 4821. Count them before you sign.</p>
<table><tr><th>Goods</th><th class="n">Sent</th><th class="n">Received</th></tr>
${['As listed in the purchase order', 'Packing material, to be returned'].map((goods) => `<tr><td>${goods}</td><td class="n">complete</td><td class="n">complete</td></tr>`).join('')}</table>
<p style="margin-top: 60px">Driver ______________________ &nbsp;&nbsp;&nbsp; Received by ______________________</p>`;

/**
 * The number must be a key of `invoices`, or the destructuring throws; `documents` passes that
 * object's own keys. The amount is printed as it stands, with no tax added here.
 */
const invoice = (number: string) => {
  const { plan, amount } = invoices[number];
  return `<p>Korvane Technologies Private Limited<br>3rd Floor, Alder House, Residency Road, Bengaluru 560025</p>
<p>To Alder &amp; Finch Interiors, 100 Feet Road, Indiranagar, Bengaluru 560038 · GST 29AAKCA4821P1Z6</p>
<table><tr><th>Plan</th><th>Period</th><th class="n">Amount, with tax</th></tr>
<tr><td>${plan}</td><td>One year from the day of payment</td><td class="n">${rupees(amount)}</td></tr></table>
<p>Paid by card.</p>`;
};

/** The HTML of each PDF document, by file name. */
export const documents: Record<string, string> = {
  ...Object.fromEntries(Object.keys(invoices).map((number) => [`Invoice ${number}`, sheet(`Invoice ${number}`, invoice(number), false)])),
  'Floor plan': sheet('Floor plan', plan(names)),
  'Furniture layout': sheet('Furniture layout', plan(furniture)),
  'Lighting layout': sheet('Lighting layout', plan(lighting)),
  'Kitchen elevation': sheet('Kitchen elevation', elevation),
  'Mood board': sheet(
    'Mood board',
    `<div class="board">${rooms['Living room']}${rooms.Kitchen}${swatches
      .map(([fill, ink, text]) => `<div class="chip" style="background:${fill};color:${ink}">${text}</div>`)
      .join('')}</div>`,
  ),
  Quotation: sheet('Quotation', quotation, false),
  'Material schedule': sheet('Material schedule', schedule, false),
  Agreement: sheet('Agreement', agreement, false),
  'Delivery challan': sheet('Delivery challan', challan, false),
};

/** The contents of other documents, by file name. */
export const sources: Record<string, string> = {
  'Floor plan.svg': svg(1080, 640, walls + names),
  'Finishes.csv': `Room,Surface,Finish
Living and dining,Walls,"Emulsion, warm white"
Kitchen,Backsplash,Zellige tile 10 x 10 cm
Bath,Floor,Anti-skid vitrified tile
Study,Floor,Engineered oak
`,
};
