/*
 * Draws the pictures of rooms and building sites as SVG text, 800 by 600 each, which draw.ts turns
 * into PNG files and the mood board partly reuses. A finished room is a layout function that takes
 * a palette, so one layout gives several pictures; `shell` lays the wall and floor beneath it.
 * Sites use fixed colours over `bare` instead. Shapes are painted in the order they are joined, so
 * whatever stands in front must come later in the sum. The keys of `rooms` become file names.
 */
import { box, disc, line, path, svg, times } from './shapes.ts';

/**
 * `shell` uses wall and floor for the background; the layouts take the other four for furniture
 * and details. A layout should not assume that a colour is light or dark beyond what all three
 * palettes share.
 */
type Palette = { wall: string; floor: string; wood: string; soft: string; accent: string; dark: string };

const sage: Palette = {
  wall: '#E4E9DF',
  floor: '#D2B48F',
  wood: '#A9794F',
  soft: '#7F9A83',
  accent: '#D98E5F',
  dark: '#37423B',
};
const clay: Palette = {
  wall: '#F3E4D7',
  floor: '#C9B7A5',
  wood: '#8A5A3C',
  soft: '#C9785B',
  accent: '#3F6E73',
  dark: '#40302A',
};
const mist: Palette = {
  wall: '#DFE7EE',
  floor: '#B9A58C',
  wood: '#B98B5E',
  soft: '#5E7F9E',
  accent: '#E3B04B',
  dark: '#2C3A47',
};

/**
 * The wall meets the floor at y 440. The floor lines are 160 apart at the front edge but 140 at
 * the wall, which gives depth: the first runs from x -20 to 50, the last from 780 to 750. The pale
 * band from 430 to 442 covers the joint, and the content comes last so that it stands in front of
 * everything here.
 */
const shell = (p: Palette, content: string) =>
  svg(
    800,
    600,
    box(0, 0, 800, 440, p.wall) +
      box(0, 440, 800, 160, p.floor) +
      times(6, (i) => line(`M${i * 160 - 20} 600L${i * 140 + 50} 440`, '#00000014', 2)) +
      box(0, 430, 800, 12, '#FFFFFF', { o: 0.7 }) +
      content,
  );

/**
 * The hills start just inside the lower left corner and their steps add up to 0.95 of the width,
 * so they scale with the window and stay within its frame. The middle bar follows them to divide
 * the view. The curtains overlap the window by 6 and reach 34 beyond it on both sides, so leave
 * that much room: at x 90 and width 200 they span 56 to 324.
 */
const windowAt = (x: number, y: number, w: number, h: number, p: Palette) =>
  box(x, y, w, h, '#CFE6F2', { s: '#FFFFFF', w: 10 }) +
  path(
    `M${x + 6} ${y + h - 6}v-${h * 0.3}l${w * 0.2}-20l${w * 0.2} 34l${w * 0.25}-44l${w * 0.3} 38v${h * 0.28}z`,
    '#9DC3A8',
  ) +
  line(`M${x + w / 2} ${y}v${h}`, '#FFFFFF', 8) +
  box(x - 34, y - 16, 40, h + 40, p.accent, { o: 0.85, r: 4 }) +
  box(x + w - 6, y - 16, 40, h + 40, p.accent, { o: 0.85, r: 4 });

/**
 * x is the middle of the pot, whose foot is at y + 4. The leaves all spring from y - 40 and the
 * tallest ends at y - 170. The pot is painted second because its rim, at y - 46, hides the point
 * where they meet.
 */
const plant = (x: number, y: number) =>
  path(
    `M${x} ${y - 40}c-50-30-46-90-30-110c20 26 30 60 30 110zM${x} ${y - 40}c50-30 50-80 34-104c-24 22-34 56-34 104zM${x} ${y - 40}c-8-60 0-110 4-130c16 30 12 90-4 130z`,
    '#4F7F5B',
  ) + path(`M${x - 26} ${y - 46}h52l-8 50h-36z`, '#E9DDD0');

/**
 * The cord hangs from the top edge of the picture, and the shade is half an ellipse whose top lies
 * at drop + 2, just under its end. With a drop of 0, as in the cafe, there is no cord and the
 * shade sits at the ceiling.
 */
const pendant = (x: number, drop: number, fill: string) =>
  line(`M${x} 0v${drop}`, '#55555588', 3) +
  path(`M${x - 30} ${drop + 34}a30 32 0 0 1 60 0z`, fill) +
  disc(x, drop + 36, 8, '#FFF3C4');

/**
 * The sofa is built from back to front: back, two arms, seat, cushions. The seat is painted twice,
 * the second time in faint white, which sets it off from the back in any palette without a further
 * colour. The seat spans 345 to 645 and tucks under neither arm: it overlaps both by 15.
 */
const living = (p: Palette) =>
  shell(
    p,
    windowAt(90, 90, 200, 210, p) +
      box(430, 100, 90, 110, '#FFFFFF', { s: p.wood, w: 6 }) +
      disc(475, 150, 24, p.accent) +
      box(540, 100, 130, 80, '#FFFFFF', { s: p.wood, w: 6 }) +
      path('M550 172l34-44l26 30l18-18l32 32z', p.soft) +
      path('M180 560h470l40-60h-550z', '#FFFFFF', { o: 0.55 }) +
      box(330, 330, 330, 90, p.soft, { r: 22 }) +
      box(300, 370, 60, 110, p.soft, { r: 20 }) +
      box(630, 370, 60, 110, p.soft, { r: 20 }) +
      box(345, 400, 300, 66, p.soft, { r: 12 }) +
      box(345, 400, 300, 66, '#FFFFFF', { r: 12, o: 0.16 }) +
      box(370, 350, 70, 62, p.accent, { r: 12 }) +
      box(560, 352, 64, 60, '#F6EFE4', { r: 12 }) +
      box(390, 510, 200, 16, p.wood, { r: 8 }) +
      line('M415 526l-8 38M565 526l8 38', p.dark, 6) +
      line('M740 470V230', p.dark, 6) +
      path('M700 230h80l-18-62h-44z', '#FFE9B0') +
      plant(250, 480),
  );

/**
 * The headboard comes first, then the mattress, the cover from y 400 down, and the pillows over
 * the mattress edge. The cover starts 50 below the mattress top, which leaves a white strip under
 * the pillows. The lamp at x 75 hangs over the middle of the bedside table, which runs from 40 to
 * 110, so move the two together.
 */
const bedroom = (p: Palette) =>
  shell(
    p,
    windowAt(560, 90, 150, 200, p) +
      box(140, 210, 380, 180, p.wood, { r: 14 }) +
      times(5, (i) => line(`M${200 + i * 64} 222v150`, '#00000022', 3)) +
      box(130, 350, 400, 130, '#FFFFFF', { r: 16 }) +
      box(130, 400, 400, 96, p.soft, { r: 14 }) +
      box(170, 326, 130, 56, '#F7F1E8', { r: 18 }) +
      box(360, 326, 130, 56, '#F7F1E8', { r: 18 }) +
      box(150, 492, 16, 30, p.dark) +
      box(494, 492, 16, 30, p.dark) +
      box(40, 400, 70, 90, p.wood, { r: 6 }) +
      pendant(75, 210, p.accent) +
      path('M540 560h220l30-50h-250z', p.accent, { o: 0.35 }),
  );

/**
 * A tile takes the accent where column and row leave the same remainder by 3, which gives
 * diagonals: columns 0, 3, 6 in the first row, 1, 4, 7 in the next. From the third wall unit on,
 * 180 is added to make room for the hood: the second ends at 306, the third starts at 490. The
 * hood is painted after the units because it slightly overlaps the second.
 */
const kitchen = (p: Palette) =>
  shell(
    p,
    times(14, (c) =>
      times(4, (r) => box(50 + c * 50, 210 + r * 28, 48, 26, c % 3 === r % 3 ? p.accent : '#FFFFFF', { o: 0.55 })),
    ) +
      times(4, (i) => box(50 + i * 130 + (i > 1 ? 180 : 0), 60, 126, 140, p.soft, { r: 4, s: '#00000022' })) +
      path('M330 60h120v60l30 70h-180l30-70z', '#C9CED2') +
      box(40, 320, 720, 18, '#F4F2EE', { r: 4 }) +
      times(
        5,
        (i) =>
          box(50 + i * 142, 338, 138, 130, p.soft, { r: 4, s: '#00000022' }) +
          line(`M${95 + i * 142} 356h48`, '#F4F2EE', 6),
      ) +
      box(310, 306, 160, 14, p.dark, { r: 4 }) +
      path('M350 306v-34h70v34z', p.accent) +
      line('M346 272h78', p.dark, 5) +
      line('M610 320v-52h34v14', '#8A9299', 8) +
      box(150, 500, 480, 20, p.wood, { r: 6 }) +
      times(
        3,
        (i) =>
          box(210 + i * 150, 540, 70, 14, p.dark, { r: 7 }) +
          line(`M${226 + i * 150} 554v46M${264 + i * 150} 554v46`, p.dark, 5),
      ),
  );

/**
 * Ten columns of 80 fill the width, and the sixth row ends at 438, just above the floor. Every
 * fourth tile along a row is coloured, shifted by one from row to row. The tall panel at x 560 is
 * half transparent and follows the tiles, so they show through it.
 */
const bathroom = (p: Palette) =>
  shell(
    p,
    times(10, (c) => times(6, (r) => box(c * 80, 200 + r * 40, 78, 38, (c + r) % 4 ? '#F5F7F6' : p.soft, { o: 0.7 }))) +
      disc(300, 170, 92, '#D7E8EE', { s: p.wood, w: 12 }) +
      path('M250 200l80-90', 'none', { s: '#FFFFFF', w: 10, o: 0.7 }) +
      box(150, 340, 310, 22, '#FFFFFF', { r: 8 }) +
      path('M230 300h140c0 30-20 42-70 42s-70-12-70-42z', '#FFFFFF', { s: '#C9CED2' }) +
      line('M300 296v-30h24', '#8A9299', 8) +
      box(160, 362, 290, 88, p.wood, { r: 6 }) +
      line('M305 372v68', '#00000033', 3) +
      box(560, 60, 180, 400, '#D7E8EE', { o: 0.55, s: '#9AA5AB', w: 4 }) +
      line('M690 90v60M670 90h40', '#8A9299', 8) +
      plant(520, 470),
  );

/**
 * The remainder makes the lines on the board uneven yet the same on every run: 120, 167, 144, 121
 * and 168 long, all ending before the short strokes at x 280. Cups on the upper shelf differ in
 * height, but what is added to y is taken off the height, so they all stand on the shelf at 110.
 */
const cafe = (p: Palette) =>
  shell(
    p,
    box(60, 70, 280, 170, p.dark, { r: 8 }) +
      times(5, (i) => line(`M90 ${105 + i * 26}h${120 + ((i * 47) % 70)}M280 ${105 + i * 26}h30`, '#F4EFE6', 5)) +
      box(390, 110, 350, 12, p.wood) +
      box(390, 190, 350, 12, p.wood) +
      times(8, (i) =>
        box(402 + i * 42, 74 + (i % 3) * 6, 26, 36 - (i % 3) * 6, i % 2 ? p.accent : '#F4EFE6', { r: 5 }),
      ) +
      times(7, (i) => box(408 + i * 46, 156, 30, 34, i % 2 ? p.soft : p.accent, { r: 8 })) +
      pendant(180, 0, p.accent) +
      pendant(420, 0, p.accent) +
      pendant(660, 0, p.accent) +
      box(40, 330, 720, 22, p.wood, { r: 6 }) +
      times(18, (i) => box(56 + i * 38, 352, 34, 120, p.soft, { s: '#00000018' })) +
      box(90, 270, 130, 60, '#C9CED2', { r: 8 }) +
      box(110, 296, 90, 12, p.dark, { r: 3 }) +
      box(560, 260, 160, 70, '#E8F1F3', { r: 8, s: '#9AA5AB' }) +
      times(4, (i) => disc(584 + i * 38, 312, 13, i % 2 ? p.accent : '#C99A5B')) +
      times(
        4,
        (i) =>
          box(120 + i * 160, 500, 76, 16, p.dark, { r: 8 }) +
          line(`M${158 + i * 160} 516v70M${136 + i * 160} 586h44`, p.dark, 6),
      ),
  );

const office = (p: Palette) =>
  shell(
    p,
    times(4, (i) => box(40 + i * 182, 70, 174, 250, '#CFE6F2', { s: '#FFFFFF', w: 8 })) +
      path('M44 316v-70h60v-50h70v90h60v-130h60v110h80v-70h70v90h60v-120h64v80h70v-50h70v120z', '#A9BFCF', { o: 0.8 }) +
      times(3, (i) => box(110 + i * 220, 20, 140, 10, '#FFF3C4', { r: 5 })) +
      times(3, (i) => {
        // Left edge of a desk 200 wide: 60, 300 and 540. Screen, stand and chair are centred on x
        // + 100, and the chair comes after the desk to stand in front of it.
        const x = 60 + i * 240;
        return (
          box(x + 44, 290, 112, 74, p.dark, { r: 6 }) +
          box(x + 50, 296, 100, 60, i % 2 ? p.accent : p.soft) +
          box(x + 92, 364, 16, 18, p.dark) +
          box(x, 382, 200, 16, p.wood, { r: 4 }) +
          line(`M${x + 14} 398v92M${x + 186} 398v92`, p.dark, 7) +
          box(x + 58, 430, 84, 74, p.soft, { r: 16 }) +
          line(`M${x + 100} 504v44M${x + 66} 552h68`, p.dark, 7)
        );
      }) +
      plant(765, 560),
  );

/**
 * The cross is centred on x 290, the middle of the panel behind it. Each seat starts 4 above the
 * end of its backrest, so no gap shows between them.
 */
const clinic = (p: Palette) =>
  shell(
    p,
    box(80, 70, 420, 230, '#FFFFFF', { r: 10, o: 0.8 }) +
      path('M262 120h56v40h40v56h-40v40h-56v-40h-40v-56h40z', p.soft) +
      box(60, 340, 460, 24, p.wood, { r: 6 }) +
      box(72, 364, 436, 110, '#FFFFFF', { r: 4 }) +
      times(10, (i) => line(`M${94 + i * 43} 374v90`, p.soft, 4)) +
      box(360, 286, 90, 54, p.dark, { r: 5 }) +
      times(
        3,
        (i) => box(560 + i * 76, 370, 66, 60, p.accent, { r: 12 }) + box(560 + i * 76, 426, 66, 22, p.accent, { r: 8 }),
      ) +
      line('M574 448v44M780 448v44', p.dark, 6) +
      box(580, 110, 170, 110, '#FFFFFF', { s: p.wood, w: 6 }) +
      path('M596 206l44-50l30 26l24-30l40 54z', p.soft) +
      plant(545, 490),
  );

/**
 * Odd rows shift left by half a brick. That is why there are eleven columns: with ten, a shifted
 * row would end at 756 and leave the right edge bare. Eleven rows of 40 reach the floor at 440.
 */
const bricks = times(11, (r) =>
  times(11, (c) => box(c * 80 - (r % 2 ? 40 : 0), r * 40, 76, 36, (r * 3 + c) % 5 ? '#C07A5A' : '#B06A4C')),
);

/**
 * The rails lean towards each other, so each rung starts 6 further right and is 10 shorter than
 * the one below: the lowest is 92 long, the seventh 32.
 */
const ladder = (x: number) =>
  line(`M${x} 560L${x + 50} 150M${x + 110} 560L${x + 70} 150`, '#E0A33B', 10) +
  times(7, (i) => line(`M${x + 8 + i * 6} ${500 - i * 50}h${92 - i * 10}`, '#E0A33B', 8));

/**
 * The counterpart of `shell` for sites: the caller passes the wall as finished SVG, which has to
 * cover the area down to y 440 itself.
 */
const bare = (wall: string, content: string) =>
  svg(800, 600, wall + box(0, 440, 800, 160, '#A8A39B') + path('M0 470l800-20v12l-800 20z', '#00000012') + content);

/**
 * Where a line is drawn twice, as for the conduits, the wide dark stroke is the groove and the
 * narrow light one the pipe, so both paths must stay the same. In the tiled floor, r + c < 8
 * leaves three places at the front right unlaid.
 */
const site = {
  'Brick work': bare(
    bricks,
    box(300, 120, 190, 320, '#E9EEF0') +
      box(290, 96, 210, 26, '#9B958C') +
      path('M300 440v-90l80-40l110 60v70z', '#B8C9BE') +
      ladder(560) +
      times(3, (i) => box(60 + (i % 2) * 26, 500 - i * 34, 130, 32, '#D8D2C4', { r: 10, s: '#B8B09E' })),
  ),
  'Conduits in the wall': bare(
    box(0, 0, 800, 440, '#CFC8BC'),
    times(3, (i) => line(`M${160 + i * 210} 0v${200 + i * 40}h${i % 2 ? -70 : 70}v90`, '#A59C8D', 26)) +
      times(3, (i) => line(`M${160 + i * 210} 0v${200 + i * 40}h${i % 2 ? -70 : 70}v90`, '#F2F2F2', 10)) +
      times(3, (i) => {
        // The box hangs where its pipe ends, so x and y repeat the sums of the path above: the
        // first pipe goes down 200, right 70 and down 90, ending at 230, 290. The middle one turns
        // left.
        const x = 160 + i * 210 + (i % 2 ? -70 : 70);
        const y = 290 + i * 40;
        return (
          box(x - 34, y, 68, 48, '#5B6168', { r: 4 }) +
          line(`M${x - 10} ${y + 24}c-10 40 -26 30 -20 62`, '#D64545', 4) +
          line(`M${x} ${y + 24}c4 40 10 40 4 70`, '#2F7A4D', 4) +
          line(`M${x + 10} ${y + 24}c20 30 30 40 22 60`, '#1F1F1F', 4)
        );
      }) +
      box(600, 500, 130, 50, '#3F6E73', { r: 8 }) +
      line('M640 500v-18h50v18', '#2C3A47', 6),
  ),
  'Ceiling frame': bare(
    box(0, 0, 800, 440, '#DAD6CE') + path('M0 0h800l-120 150h-560z', '#BDB8AE'),
    times(9, (i) => line(`M${i * 100} 0L${120 + i * 70} 150`, '#8A9299', 6)) +
      times(4, (i) => line(`M${30 + i * 32} ${38 + i * 36}h${740 - i * 64}`, '#8A9299', 6)) +
      path('M0 0h300l0 150h-180z', '#F7F6F3') +
      line('M180 560V280h420v280M180 300l420 240M600 300L180 540', '#E0A33B', 9) +
      box(160, 268, 460, 18, '#A9794F', { r: 3 }) +
      box(240, 232, 110, 36, '#F7F6F3', { s: '#C9C4BA' }),
  ),
  'Floor tiles': bare(
    box(0, 0, 800, 440, '#E6E0D6'),
    times(5, (r) =>
      times(6, (c) =>
        r + c < 8
          ? path(`M${c * 118 - r * 26} ${446 + r * 31}h112l-26 28h-112z`, (r + c) % 2 ? '#F4F1EA' : '#CDB79C')
          : '',
      ),
    ) +
      times(6, (i) => box(610, 420 - i * 10, 120, 9, i % 2 ? '#F4F1EA' : '#CDB79C', { s: '#B9AC98', w: 1 })) +
      path('M500 500h70l-8 66h-54z', '#3F6E73') +
      line('M500 500c0-50 70-50 70 0', '#2C3A47', 4) +
      line('M60 330h660', '#D64545', 3),
  ),
  'First coat of paint': bare(
    box(0, 0, 800, 440, '#E9E3D8') + path('M0 0h470l-20 60l26 50l-40 70l30 60l-50 70l34 60l-30 70h-420z', '#7F9A83'),
    line('M520 470L470 250', '#A9794F', 9) +
      line('M470 250v-30h50v-30', '#8A9299', 7) +
      box(430, 150, 140, 42, '#9DB7A1', { r: 16 }) +
      times(
        2,
        (i) =>
          box(590 + i * 90, 480 + i * 16, 74, 70, i ? '#D98E5F' : '#7F9A83', { r: 6 }) +
          box(590 + i * 90, 476 + i * 16, 74, 14, '#C9CED2', { r: 5 }),
      ) +
      path('M40 540l240-60l170 40l-220 66z', '#FFFFFF', { o: 0.6 }),
  ),
};

/** Pictures of finished rooms and of sites at work, by file name. */
export const rooms: Record<string, string> = {
  'Living room': living(sage),
  'Living room at dusk': living(clay),
  'Family room': living(mist),
  Bedroom: bedroom(clay),
  'Guest bedroom': bedroom(sage),
  Nursery: bedroom(mist),
  Kitchen: kitchen(sage),
  'Kitchen island': kitchen(mist),
  Bathroom: bathroom(sage),
  'Cafe counter': cafe(clay),
  'Cafe bar': cafe(sage),
  Workstations: office(mist),
  'Meeting corner': office(clay),
  'Clinic reception': clinic(mist),
  'Waiting area': clinic(sage),
  ...site,
};
