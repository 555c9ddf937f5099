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

const [guideWidth, guideHeight] = [1200, 1000];
const lesson = (number, ...elements) =>
  page(
    `guide${number}`,
    guideWidth,
    guideHeight,
    outwards(box(-300, -300, 1800, 1600), '#55784a', '#2a4028'),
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
const badge = (text, x, y, colour = palette.attack) => [
  flat(box(x - 56, y - 40, 112, 80, 40), colour, 7),
  lettering(text, x, y + 23, 66, cream, 11),
];
const flight = list => line(list, cream, 9, 0.85).replace('<path', '<path stroke-dasharray="4 24"');
const marked = (x, y, size) => line(box(x - size / 2, y - size / 2, size, size, size * 0.2), gold, 12);

const guide = [
  lesson(
    1,
    cells(440, 180, 4, 4, 210),
    flight('M180 640Q200 160 440 180'),
    flight('M180 640Q330 330 650 390'),
    flight('M180 640Q480 470 860 600'),
    piece('wolf', 1, 440, 180, 190),
    piece('shield', 1, 650, 390, 190),
    piece('dagger', 2, 860, 600, 190),
    piece('bomb', 1, 1070, 180, 190),
    piece('herb', 1, 650, 810, 190),
    piece('bow-and-arrow', 3, 1070, 810, 190),
    put(175, 920, 1.6, bag),
    piece('wolf', 1, 200, 570, 130, -18),
  ),
  lesson(
    2,
    cells(300, 200, 3, 3, 300),
    glow(600, 500, 420, gold, 0.7),
    piece('full-moon', 3, 600, 500, 270),
    [
      [300, 500, 180],
      [900, 500, 0],
      [600, 200, -90],
    ].map(([x, y, turn]) => [
      piece('wolf', 2, x, y, 270),
      badge('+3', x + 80, y - 100, palette.green),
      arrow((x + 600) / 2, (y + 500) / 2, 1, turn),
    ]),
    piece('shield', 1, 900, 800, 270),
  ),
  lesson(
    3,
    cells(170, 380, 2, 2, 240),
    [
      [170, 380],
      [410, 380],
      [170, 620],
    ].map(([x, y]) => [piece('wolf', 1, x, y, 212), marked(x, y, 226), badge('4', x - 50, y + 76)]),
    rays(960, 500, 400),
    arrow(655, 500, 1.6),
    piece('wolf', 2, 960, 500, 340),
    badge('12', 850, 640),
    sparkle(1110, 270, 44),
    sparkle(810, 260, 30),
    sparkle(1100, 740, 30),
  ),
  lesson(
    4,
    put(-1300, 420, 1, view(forest, 420, 130)),
    downwards(box(0, 540, guideWidth, 26), '#8a5a34', '#4a2c1c'),
    standing(hero, 250, 500, 1.25),
    arrow(560, 370, 1.4),
    standing(wolfKing, 910, 500, -1.35),
    rays(600, 780, 300),
    piece('shield', 1, 270, 790, 230, -7),
    piece('bomb', 2, 930, 790, 230, 7),
    piece('lion', 5, 600, 775, 290),
    marked(600, 775, 310),
    badge('+', 740, 645, palette.green),
  ),
];

export default [...opening, ...meetings, ...guide];
