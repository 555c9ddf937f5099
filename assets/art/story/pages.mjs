// The storybook: the opening tale, a page for each of the people met, and the four pictures of the guide.
import { drawStill } from '../../../tools/assets/lib/figures.mjs';
import forestFolk from '../../figures/forest.mjs';
import { hero } from '../../figures/hero.mjs';
import {
  blob,
  box,
  clipped,
  downwards,
  fill,
  flat,
  glow,
  group,
  icon,
  ink,
  inked,
  lettering,
  line,
  outwards,
  oval,
  palette,
  placed,
  poly,
  put,
  sprite,
  star,
  stroke,
  times,
} from '../../figures/kit.mjs';
import { tileArt } from '../frames/tiles.mjs';
import { lands } from '../regions/lands.mjs';
import * as prop from '../regions/props.mjs';
import { hazy, view } from '../regions/scenery.mjs';
import { elder, people } from './people.mjs';

const { gold, cream } = palette;
const [forest, desert, snow, volcano, swamp, coast] = lands;
const [boar, toadstool, , , , wolfKing] = forestFolk;
const dusk = { ...forest, sky: ['#6a6ab8', '#f5a878', '#ffe0a0'] };
const night = { ...forest, sky: ['#1c1c48', '#3a3a78', '#7a5a8a'] };

/** A figure with its feet at x, y; a negative size faces left. */
const standing = (figure, x, y, size) => put(x, y, size, put(-150, -300, 1, drawStill(figure)));
const piece = (recipe, level, x, y, size, degrees = 0) =>
  group(
    `translate(${x} ${y}) rotate(${degrees}) scale(${size / 240})`,
    put(-120, -120, 1, tileArt(level)),
    icon(recipe, 0, -4, 190),
  );
const rays = (x, y, radius) =>
  outwards(
    times(14, i => placed(poly('0,0 -11,-100 11,-100'), x, y, radius / 100, (i * 360) / 14)).join(''),
    [0.2, '#fff3b0', 0.9],
    [1, '#fff3b0', 0],
  );
const sparkle = (x, y, size) => flat(star(x, y, size, size * 0.32, 4), '#fff3b0', 3);
const arrow = (x, y, size, degrees = 0) =>
  inked(placed(poly('-50,-18 4,-18 4,-44 54,0 4,44 4,18 -50,18'), x, y, size, degrees), gold);

function page(name, width, height, ...elements) {
  const sheet = box(8, 8, width - 16, height - 16, 44);
  return sprite(
    name,
    width,
    height,
    [clipped(sheet, elements), line(sheet, ink, 14), line(box(19, 19, width - 38, height - 38, 34), cream, 6, 0.55)],
    { density: 0.6 },
  );
}

const [pageWidth, pageHeight] = [1920, 1200];
const backdrop = (land, left = 1300) => put(-left * 1.4, 790, 1.4, view(land, 570, 300));
const tale = (name, ...elements) => page(name, pageWidth, pageHeight, elements);

const bag = [
  inked(
    blob('-34,-120! 34,-120! 86,-60 78,-6 0,4 -78,-6 -86,-60'),
    '#c9a066',
    flat(box(14, -62, 36, 34, 3), '#a67a44', 2),
    stroke('-30,-112 -46,-70', 2.6, '#8a6438'),
  ),
  inked(blob('-32,-116! -58,-150! -20,-146 20,-152 58,-150! 32,-116!'), '#dab57c'),
  stroke('-36,-118 0,-113 36,-118', 8, '#b5402f'),
];

const opening = [
  tale(
    'storyVillage',
    hazy('#f5a070', 0.16, backdrop(dusk)),
    put(330, 900, 2.5, prop.cottage()),
    put(1580, 890, -2.3, prop.cottage('#3f78a8')),
    put(960, 850, 1.7, prop.cottage('#c98a3a')),
    put(60, 1040, 3.4, prop.oak()),
    put(1880, 1060, 3.6, prop.pine()),
    put(960, 1090, 1.7, prop.campfire()),
    standing(people[0], 650, 1100, 1.25),
    standing(people[6], 1260, 1090, -1.25),
    standing(people[4], 1500, 1140, -1.25),
  ),
  tale(
    'storyWilds',
    hazy('#24285a', 0.55, backdrop(night)),
    glow(1050, 330, 380, '#e8e8ff', 0.6),
    fill(oval(1050, 330, 130), '#f6f2dc'),
    put(90, 1040, 4, prop.deadTree('#2e2838')),
    put(1850, 1020, -4, prop.deadTree('#2e2838')),
    group('rotate(-14 400 1060)', put(400, 1060, 2, prop.signpost())),
    standing(wolfKing, 1180, 1010, -2.2),
    standing(boar, 740, 1130, -1.3),
    standing(toadstool, 1600, 1140, -1.25),
  ),
  tale(
    'storyBag',
    hazy('#f5a070', 0.16, backdrop(dusk, 900)),
    put(1660, 930, -3.4, prop.cottage()),
    rays(960, 700, 520),
    put(960, 1090, 2, bag),
    piece('wolf', 2, 810, 600, 170, -16),
    piece('dagger', 1, 975, 490, 170, 5),
    piece('shield', 3, 1125, 620, 170, 18),
    sparkle(700, 450, 36),
    sparkle(1190, 430, 28),
    standing(hero, 430, 1110, 2.2),
    standing(elder, 1480, 1110, -2.2),
  ),
  tale(
    'storyMerge',
    hazy('#34386a', 0.45, backdrop(night)),
    rays(1130, 400, 600),
    [830, 1130, 1430].map((x, i) => [
      piece('wolf', 1, x, 950, 230, (i - 1) * 8),
      arrow(1130 + (i - 1) * 210, 720, 1.1, -90 - (i - 1) * 30),
    ]),
    piece('wolf', 2, 1130, 400, 400),
    sparkle(840, 240, 48),
    sparkle(1430, 300, 38),
    sparkle(1380, 540, 26),
    standing(elder, 340, 1110, 2.2),
  ),
  tale(
    'storyRoad',
    backdrop(forest),
    fill(blob('1130,786! 1200,786! 1150,880 1260,1000 1240,1210! 420,1210! 860,1010 1030,880'), '#e8cf94'),
    put(1480, 1060, 2.4, prop.signpost()),
    put(40, 1120, 4.4, prop.pine()),
    put(1830, 1170, 2.4, prop.bush()),
    put(520, 1120, 1.15, bag),
    standing(hero, 820, 1120, 2.2),
  ),
];

const meetings = [
  [desert, prop.tent()],
  [volcano, prop.vent()],
  [swamp, prop.mushroom('#9a5ac8')],
  [coast, prop.barrel()],
  [forest, prop.cottage('#4f9d69')],
  [volcano, prop.spire()],
  [snow, prop.crystal('#8fd8f5')],
  [dusk, prop.tent()],
].map(([land, scenery], i) =>
  tale(
    `story${i + 1}`,
    backdrop(land, 1000 + i * 70),
    put(1660, 980, 2.7, scenery),
    put(90, 1060, 3.8, land.tall[0]),
    put(930, 1100, 1.4, prop.campfire()),
    standing(hero, 560, 1100, 2.05),
    standing(people[i], 1300, 1100, -2.05),
  ),
);

const [guideWidth, guideHeight] = [1400, 640];
const lesson = (number, ...elements) =>
  page(
    `guide${number}`,
    guideWidth,
    guideHeight,
    outwards(box(-300, -400, 2000, 1440), '#55784a', '#2a4028'),
    elements,
  );
const cells = (left, top, columns, rows, step) =>
  times(columns * rows, i =>
    fill(
      box(
        left + ((i % columns) - 0.47) * step,
        top + (Math.floor(i / columns) - 0.47) * step,
        step * 0.94,
        step * 0.94,
        step * 0.16,
      ),
      '#7fa062',
      0.75,
    ),
  );
const badge = (text, x, y) => [
  flat(box(x - 18 - text.length * 16, y - 34, 36 + text.length * 32, 68, 34), palette.attack, 6),
  lettering(text, x, y + 20, 58, cream, 10),
];
const flight = list => line(list, cream, 9, 0.85).replace('<path', '<path stroke-dasharray="4 24"');
const marked = (x, y, size, corner = size * 0.2) => line(box(x - size / 2, y - size / 2, size, size, corner), gold, 10);

const whetstone = 'rock tint=steel + sparkles at=tr';

// The numbers are those of the Short Sword, the Whetstone and the Grey Wolf.
const guide = [
  lesson(
    1,
    cells(520, 130, 5, 3, 190),
    flight('M230 280Q300 90 520 130'),
    flight('M230 280Q480 200 710 320'),
    flight('M230 280Q560 380 900 510'),
    piece('wolf', 1, 520, 130, 174),
    piece('shield tint=brown', 1, 710, 320, 174),
    piece('dagger', 2, 900, 510, 174),
    piece('bomb', 1, 1090, 130, 174),
    piece('herb', 1, 1280, 320, 174),
    piece('bow-and-arrow', 3, 1280, 510, 174),
    put(210, 570, 1.6, bag),
    piece('wolf', 1, 230, 230, 130, -18),
  ),
  lesson(
    2,
    cells(320, 130, 5, 3, 190),
    fill(box(226, 36, 568, 568, 36), gold, 0.45),
    marked(510, 320, 572, 36),
    piece(whetstone, 1, 510, 320, 174),
    [
      [320, 130, -135],
      [700, 320, 0],
      [700, 510, 45],
    ].map(([x, y, turn]) => [
      piece('dagger', 1, x, y, 174),
      arrow((x + 510) / 2, (y + 320) / 2, 0.7, turn),
      badge('5', x - 54, y + 54),
      lettering('+1', x + 44, y - 30, 66, '#8ff08a', 11),
    ]),
    piece('dagger', 1, 1080, 320, 174),
    badge('4', 1026, 374),
  ),
  lesson(
    3,
    cells(170, 130, 3, 3, 190),
    [
      [170, 130],
      [360, 320],
      [550, 320],
    ].map(([x, y]) => [piece('wolf', 1, x, y, 170), marked(x, y, 180), badge('3', x - 54, y + 54)]),
    rays(1110, 320, 380),
    arrow(790, 320, 1.6),
    piece('wolf', 2, 1110, 320, 320),
    badge('11', 1000, 440),
    sparkle(1300, 110, 44),
    sparkle(940, 110, 30),
    sparkle(1290, 540, 30),
  ),
  lesson(
    4,
    put(-1200, 500, 1, view(forest, 500, 150)),
    standing(hero, 200, 570, 1.4),
    standing(wolfKing, 1150, 570, -1.45),
    rays(660, 330, 300),
    piece('shield tint=brown', 1, 490, 400, 160, -9),
    piece('bomb', 2, 830, 400, 160, 9),
    piece('wolf', 5, 660, 330, 220),
    marked(660, 330, 236),
  ),
];

/** Three by three cells as a small sign: those listed are gold. */
const cellSign = (name, lit) =>
  sprite(
    name,
    160,
    160,
    times(9, i =>
      flat(box(6 + (i % 3) * 51, 6 + Math.floor(i / 3) * 51, 46, 46, 10), lit.includes(i) ? '#f5b041' : cream, 5),
    ),
  );
const signs = [cellSign('guideAdjacent', [0, 1, 2, 3, 5, 6, 7, 8]), cellSign('guideDiagonal', [0, 4, 8])];

export default [...opening, ...meetings, ...guide, ...signs];
