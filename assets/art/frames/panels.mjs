// Panels, buttons, bars and the other nine-sliced furniture.
import {
  box,
  clipped,
  darken,
  downwards,
  fill,
  ink,
  lighten,
  line,
  oval,
  palette,
  poly,
  polyline,
  sideways,
  sprite,
} from '../../../tools/assets/lib/svg.mjs';

const { wood, darkWood, cream, gold } = palette;
// A shade lighter than the palette's, so that the plum notes in descriptions have 4.5:1 on it.
const parchment = '#f8eccf';
const inkWidth = 7;
const drop = 10;

/** An ink-rimmed board with its drop shadow, filling width x height. */
function slab(width, height, radius, colour, top = lighten(colour, 0.22)) {
  const face = box(inkWidth, inkWidth, width - 2 * inkWidth, height - drop - 2 * inkWidth, radius - inkWidth);
  return [
    fill(box(0, drop, width, height - drop, radius), '#000', 0.3),
    fill(box(0, 0, width, height - drop, radius), ink),
    downwards(face, [0, top], [0.25, colour], [0.75, colour], [1, darken(colour, 0.16)]),
    clipped(face, line(box(2, inkWidth, width - 4, height, radius), lighten(top, 0.5), 7, 0.55)),
  ];
}

/** A surface sunk into a board. */
function well(x, y, width, height, radius, colour) {
  const face = box(x, y, width, height, radius);
  return [
    line(face, ink, 10),
    fill(face, colour),
    clipped(face, line(box(x - 2, y + 1, width + 4, height + 3, radius), darken(colour, 0.5), 12, 0.2)),
  ];
}

const rivet = (x, y) => [
  fill(oval(x, y, 9), ink),
  fill(oval(x, y, 6), '#d9a94e'),
  fill(oval(x - 1.5, y - 2, 2.4), cream),
];

export function framed(name, rim, face, header = 0) {
  const [size, inset] = [256, 28];
  const top = header || inset;
  const height = size + top - inset;
  const corners = [22, size - 22].flatMap(x => [22, height - drop - 22].map(y => rivet(x, y)));
  return sprite(
    name,
    size,
    height,
    [slab(size, height, 44, rim), well(inset, top, size - 2 * inset, height - top - inset - drop, 24, face), corners],
    { border: [72, 80, 72, top + 44] },
  );
}

export function button(name, colour) {
  const [width, height] = [160, 128];
  const face = box(inkWidth, inkWidth, width - 2 * inkWidth, height - drop - 2 * inkWidth - 10, 31);
  return sprite(
    name,
    width,
    height,
    [
      slab(width, height, 38, darken(colour, 0.24)),
      downwards(face, [0, lighten(colour, 0.34)], [0.42, colour], [1, colour]),
      line('M24 36Q25 20 44 18L116 18', '#fff', 5, 0.4),
    ],
    { border: [48, 54, 48, 44] },
  );
}

const bar = (name, colour) =>
  sprite(
    name,
    72,
    40,
    [
      downwards(box(0, 0, 72, 40, 20), [0, lighten(colour, 0.3)], [0.5, colour], [1, darken(colour, 0.14)]),
      line(polyline('18,10 54,10'), '#fff', 5, 0.32),
    ],
    { border: [20, 19, 20, 19] },
  );

const badge = (name, colour) =>
  sprite(
    name,
    80,
    64,
    [
      fill(box(0, 0, 80, 64, 32), ink),
      downwards(box(5, 5, 70, 54, 27), lighten(colour, 0.2), colour, darken(colour, 0.1)),
    ],
    { border: [32, 31, 32, 31] },
  );

const groove = (name, colour) =>
  sprite(
    name,
    80,
    52,
    [fill(box(0, 0, 80, 52, 26), ink), downwards(box(6, 6, 68, 40, 20), darken(colour, 0.35), colour)],
    { border: [26, 25, 26, 25] },
  );

function tab(name, colour) {
  const face = box(inkWidth, inkWidth, 160 - 2 * inkWidth, 200, 33);
  return sprite(
    name,
    160,
    120,
    [
      fill(box(0, 0, 160, 200, 40), ink),
      downwards(face, [0, lighten(colour, 0.3)], [0.25, colour], [0.6, darken(colour, 0.1)]),
    ],
    { border: [48, 16, 48, 48] },
  );
}

function ribbon() {
  const { red } = palette;
  const tail = side => {
    const x = offset => 280 + side * offset;
    const cloth = poly([
      [x(130), 48],
      [x(274), 48],
      [x(232), 118],
      [x(274), 190],
      [x(130), 190],
    ]);
    const fold = poly([
      [x(130), 190],
      [x(130), 150],
      [x(190), 156],
    ]);
    return [fill(cloth, darken(red, 0.2)), line(cloth, ink, 8), fill(fold, darken(red, 0.55)), line(fold, ink, 8)];
  };
  const front = box(90, 5, 380, 152, 12);
  return sprite(
    'ribbon',
    560,
    200,
    [
      tail(-1),
      tail(1),
      downwards(front, lighten(red, 0.16), red, darken(red, 0.08)),
      [22, 140].map(y =>
        line(
          polyline([
            [94, y],
            [466, y],
          ]),
          gold,
          4,
          0.75,
        ),
      ),
      line(front, ink, 8),
    ],
    { border: [170, 0, 170, 0] },
  );
}

const sheet = (name, colour, radius = 32) =>
  sprite(name, 160, 160, slab(160, 160, radius, colour, lighten(colour, 0.08)), { border: [48, 56, 48, 48] });

export default [
  framed('panel', '#7a4f2e', parchment),
  framed('panelTitled', '#7a4f2e', parchment, 110),
  framed('panelDark', wood, darkWood),
  sprite('panelWood', 192, 192, slab(192, 192, 44, wood), { border: [56, 64, 56, 56] }),
  sheet('panelParchment', parchment),
  sheet('bubble', cream, 44),
  sheet('tooltip', parchment, 24),
  sprite('panelInset', 128, 128, [fill(box(0, 0, 128, 128, 26), '#c9b285'), fill(box(2, 7, 124, 119, 24), '#ead9b1')], {
    border: 36,
  }),
  sprite('bubbleTail', 72, 60, [
    fill(poly('2,0 70,0 36,54'), '#dcd0bd'),
    line(polyline('10,13 36,54 62,13'), ink, inkWidth),
  ]),
  ...Object.entries({
    Orange: palette.orange,
    Green: palette.green,
    Brown: palette.brown,
    Red: '#c94a36',
    Blue: palette.blue,
    Grey: palette.grey,
  }).map(([name, colour]) => button(`button${name}`, colour)),
  tab('tabOn', palette.orange),
  tab('tabOff', palette.brown),
  ribbon(),
  sprite('pill', 144, 112, slab(144, 112, 51, darkWood), { border: [54, 60, 54, 50] }),
  // Pure red, the colour of a price that cannot be paid, reads only on black.
  sprite('pillBlack', 144, 112, slab(144, 112, 51, '#0A0604', '#241812'), { border: [54, 60, 54, 50] }),
  sprite('pillLight', 144, 112, slab(144, 112, 51, parchment), { border: [54, 60, 54, 50] }),
  groove('barBack', darkWood),
  groove('sliderTrack', wood),
  ...Object.entries({
    Red: palette.attack,
    Green: '#5cb85c',
    Blue: palette.blue,
    Orange: palette.orange,
    Gold: '#f5c04a',
    White: '#ffffff',
  }).map(([name, colour]) => bar(`bar${name}`, colour)),
  bar('sliderFill', palette.orange),
  badge('badgeAtk', palette.attack),
  badge('badgeShield', palette.blue),
  badge('badgeRound', palette.purple),
  badge('badgeDark', darkWood),
  badge('badgeCure', palette.green),
  badge('badgeFood', palette.orange),
  sprite('scrollTrack', 28, 64, fill(box(0, 0, 28, 64, 14), ink, 0.25), { border: [13, 16, 13, 16] }),
  sprite('scrollThumb', 28, 64, [fill(box(0, 0, 28, 64, 14), ink), fill(box(4, 4, 20, 56, 10), '#b98a58')], {
    border: [13, 16, 13, 16],
  }),
  sprite(
    'focusRing',
    160,
    160,
    [
      [24, 0.2],
      [18, 0.35],
      [11, 1],
    ].map(([width, opacity]) => line(box(12, 12, 136, 136, 46), gold, width, opacity)),
    { border: 64 },
  ),
  sprite('roundRect', 96, 96, fill(box(0, 0, 96, 96, 32), '#fff'), { border: 36 }),
  sprite(
    'beam',
    64,
    48,
    [
      fill(box(0, 0, 64, 48), '#000', 0.25),
      fill(box(0, 0, 64, 40), ink),
      downwards(box(0, 6, 64, 28), lighten(wood, 0.3), wood, darken(wood, 0.15)),
    ],
    { border: [8, 0, 8, 0] },
  ),
  sprite(
    'divider',
    256,
    8,
    sideways(box(0, 1, 256, 6), [0, '#b99a62', 0], [0.2, '#b99a62'], [0.8, '#b99a62'], [1, '#b99a62', 0]),
    { border: [60, 0, 60, 0] },
  ),
  sprite('mapLine', 48, 18, fill(box(8, 1, 32, 16, 8), '#fff')),
];
