// The front of the game: the menu's landscape, the title in each language and the application's icon.
import {
  blob,
  box,
  darken,
  downwards,
  faded,
  fill,
  flat,
  glow,
  group,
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
  times,
} from '../../../tools/assets/lib/svg.mjs';
import { lands } from '../regions/lands.mjs';
import * as prop from '../regions/props.mjs';
import { hazy, hills, motes, scatter, span, sun } from '../regions/scenery.mjs';

const { cream, gold } = palette;
const [forest] = lands;
const air = '#fbdcae';

/** Morning in the valley, with the far regions on the horizon and a road that parts three ways. */
const menuBg = sprite(
  'menuBg',
  span,
  2160,
  [
    downwards(box(0, 0, span, 1400), '#4f9fd8', '#9fd2e8', '#fdeec0', '#fdc888'),
    sun(1920, 1080, 170, '#fff0b0'),
    outwards(
      times(20, i => placed(poly('0,0 -7,-100 7,-100'), 1920, 1080, 19, i * 18)).join(''),
      [0, '#fff8d8', 0.34],
      [1, '#fff8d8', 0],
    ),
    faded(0.85, scatter(91, 9, [prop.cloud('#fffaf0')], { y: [240, 820], size: [1.3, 2.6] })),
    hazy(
      air,
      0.5,
      [
        [260, 2.6],
        [760, 3.2],
        [1200, 2],
      ].map(([x, size]) => put(x, 1300, size, prop.mountain('#6f82b8', '#ffffff'))),
      put(3330, 1300, 2.7, prop.volcano('#7a5060')),
    ),
    hazy(air, 0.42, put(2520, 1270, 1.3, prop.pyramid()), put(2760, 1280, 0.85, prop.pyramid())),
    hills(92, 1270, 40, ['#c2d2a0', '#d8dca4'], { bottom: 1500 }),
    hazy(
      '#cfdca8',
      0.58,
      scatter(93, 110, [prop.pine(), prop.oak()], {
        y: [1310, 1370],
        size: [0.45, 0.8],
        keep: ({ x }) => Math.abs(x - 1920) > 160,
      }),
    ),
    hills(94, 1380, 30, ['#a8cc7c', '#b5d67c'], { bottom: 1640 }),
    hazy(
      '#b5d490',
      0.3,
      scatter(95, 52, [prop.pine(), prop.oak(), prop.pine('#357a54')], {
        y: [1420, 1510],
        size: [0.9, 1.5],
        keep: ({ x }) => Math.abs(x - 1920) > 760,
      }),
    ),
    hills(96, 1500, 22, ['#a5d066', '#5f9c48'], { bottom: 2161 }),
    fill(
      blob(
        '1380,2170! 1700,1860 1500,1660 1180,1530! 1260,1526! 1620,1636 1850,1740! 1880,1560 1905,1390! 1935,1390! 1970,1560 2010,1740! 2240,1636 2580,1526! 2660,1530! 2350,1660 2160,1860 2480,2170!',
      ),
      '#ecd49a',
    ),
    scatter(97, 14, [prop.pebbles('#cfb07c')], { y: [1900, 2140], size: [0.9, 1.5], width: 440 }).map(stones =>
      put(1700, 0, 1, stones),
    ),
    scatter(98, 150, forest.litter, {
      y: [1580, 2160],
      size: [0.8, 1.6],
      keep: ({ x, y }) => Math.abs(x - 1920) > (y < 1720 ? 760 : 560),
    }),
    hazy(
      '#b5d490',
      0.1,
      put(760, 1580, 1.6, prop.cottage()),
      put(1010, 1540, -1.05, prop.cottage('#3f78a8')),
      put(3000, 1590, 1.5, prop.tent()),
    ),
    put(330, 1760, 3.6, prop.oak()),
    put(40, 2040, 6, prop.pine('#2f7450')),
    put(3560, 1780, 3.8, prop.pine()),
    put(3830, 2080, -5.6, prop.oak('#4c9a4a')),
    put(260, 2200, 3.4, prop.bush()),
    put(560, 2170, 1.7, prop.mushroom()),
    put(3480, 2200, 2.8, prop.rock('#9a9a98', '#7fb85a')),
    motes(99, 40, [glow(0, 0, 22, '#fff6c0'), fill(oval(0, 0, 4), '#fff')], [1100, 2000]),
    outwards(box(-800, -500, span + 1600, 3160), [0.5, '#24121f', 0], [1, '#24121f', 0.45]),
  ],
  { density: 0.6 },
);

/** Three tiles fanned out: the game's mark. */
const mark = [
  [-92, 20, -20, '#8cc77a'],
  [92, 20, 20, '#6fb1e8'],
  [0, -8, 0, '#f5b041'],
].map(([x, y, turn, colour]) =>
  group(
    `translate(${x} ${y}) rotate(${turn})`,
    line(box(-66, -66, 132, 132, 26), ink, 15),
    inked(box(-66, -66, 132, 132, 26), colour),
    flat(star(0, 2, 44, 21), cream, 5),
  ),
);

function goldLetters(text, y, size) {
  // Latin letters bear a broader pen than characters of many strokes.
  const pen = size * (/^\w+$/.test(text) ? 0.075 : 0.018);
  const heavy = (offset, colour, width) => lettering(text, 800, y + offset, size, colour, width, colour);
  return [
    heavy(18, ink, size * 0.2),
    heavy(0, ink, size * 0.2),
    heavy(pen * 0.2 + 4, '#b5561e', pen + 2),
    `<linearGradient id="gilt" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${y - size * 0.75}" y2="${y}"><stop stop-color="#fffbe0"/><stop offset=".5" stop-color="${gold}"/><stop offset="1" stop-color="#f59a30"/></linearGradient>`,
    heavy(0, 'url(#gilt)', pen),
  ];
}

function title(language, name, size, baseline, motto) {
  const { red } = palette;
  const tail = side =>
    flat(
      poly([
        [800 + side * 380, 640],
        [800 + side * 580, 640],
        [800 + side * 540, 690],
        [800 + side * 580, 742],
        [800 + side * 380, 742],
      ]),
      darken(red, 0.22),
      10,
    );
  return sprite(
    `title${language}`,
    1600,
    760,
    [
      put(800, 150, 1.5, mark),
      tail(-1),
      tail(1),
      flat(box(320, 612, 960, 108, 12), red, 10),
      lettering(motto, 800, 690, 68, cream, 11),
      goldLetters(name, baseline, size),
    ],
    { density: 0.8 },
  );
}

export default [
  menuBg,
  title('Cn', '三合远征', 320, 520, '三子合一 · 踏上远征'),
  title('Tw', '三合遠征', 320, 520, '三子合一 · 踏上遠征'),
  title('Jp', '三合遠征', 320, 520, 'トライフォールド'),
  title('En', 'Trifold', 400, 545, 'Three become one'),
  title('De', 'Trifold', 400, 545, 'Aus drei mach eins'),
  sprite('appIcon', 256, 256, [
    fill(box(2, 2, 252, 252, 56), ink),
    downwards(box(10, 10, 236, 236, 48), '#d9573f', '#8a2a24'),
    glow(128, 124, 118, gold, 0.7),
    put(128, 124, 0.64, mark),
  ]),
];
