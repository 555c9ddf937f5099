// Every picture that a region needs, made from its description in lands.mjs.
import {
  blob,
  box,
  clipped,
  curve,
  darken,
  downwards,
  faded,
  fill,
  flat,
  glow,
  group,
  ink,
  inked,
  lighten,
  line,
  mix,
  outwards,
  oval,
  palette,
  poly,
  put,
  sprite,
  times,
} from '../../../tools/assets/lib/svg.mjs';
import { button, framed } from '../frames/panels.mjs';
import { lands } from './lands.mjs';
import { hazy, hills, scatter, span, view } from './scenery.mjs';

const cellSize = 259;
const cellShape = box(3, 3, cellSize - 6, cellSize - 6, 42);
const boardColour = land => darken(land.floor, 0.2);
const openColour = land => mix(land.cell, land.floor, 0.3);

const stage = land => sprite(`battleupbg${land.id}`, span, 800, put(0, 560, 1, view(land, 560, 240)), { density: 0.6 });

/** What lies in front of the fighters' feet. */
function stageFront(land) {
  const shade = darken(land.ground[1], 0.22);
  return sprite(`battleupfg${land.id}`, span, 800, [
    hazy(
      shade,
      0.25,
      scatter(land.id + 60, 22, land.small, {
        y: [786, 812],
        size: [0.8, 1.25],
        keep: ({ x }) => Math.abs(x - span / 2) > 1300,
      }),
    ),
    hills(land.id + 61, 786, 9, [shade, shade], { waves: [9, 17, 31], bottom: 801 }),
  ]);
}

function floor(land) {
  const whole = box(0, 0, span, 1500);
  return sprite(
    `battlemidbg${land.id}`,
    span,
    1500,
    [
      fill(whole, land.floor),
      hazy(
        land.floor,
        0.84,
        scatter(land.id + 70, 150, [...land.litter, ...land.small], { y: [40, 1540], size: [0.9, 1.6] }),
      ),
      outwards(box(-500, -500, span + 1000, 2400), [0.35, '#0c0608', 0], [1, '#0c0608', 0.62]),
    ],
    { density: 0.35 },
  );
}

const cell = (name, colour) =>
  sprite(
    name,
    cellSize,
    cellSize,
    [
      fill(cellShape, darken(colour, 0.22)),
      clipped(cellShape, downwards(box(3, 13, cellSize - 6, cellSize, 42), colour, lighten(colour, 0.07))),
      line(box(28, 32, cellSize - 56, cellSize - 58, 24), lighten(colour, 0.4), 3, 0.25),
    ],
    { density: 0.8 },
  );

/** Closed cells stay dim, so that the pieces are what the eye finds. */
function closedCell(name, land, obstacle) {
  const colour = lighten(boardColour(land), 0.05);
  return sprite(
    name,
    cellSize,
    cellSize,
    [
      fill(box(1, 1, cellSize - 2, cellSize - 2, 43), colour),
      fill(oval(130, 200, 84, 16), '#000', 0.2),
      put(130, 200, 1.5, obstacle),
      fill(cellShape, colour, 0.42),
    ],
    { density: 0.8 },
  );
}

function boardFrame(land) {
  const [outer, inner] = [box(4, 4, 312, 312, 62), box(38, 38, 244, 244, 34)];
  const corners = [30, 290].flatMap(x =>
    [30, 290].map(y => [flat(oval(x, y, 12), '#d9a94e', 5), fill(oval(x - 3, y - 3, 4), palette.cream)]),
  );
  return sprite(
    `latticebg${land.id}`,
    320,
    320,
    [
      downwards(
        outer,
        [0, lighten(land.frame, 0.3)],
        [0.2, land.frame],
        [0.8, land.frame],
        [1, darken(land.frame, 0.2)],
      ),
      line(outer, ink, 8),
      fill(inner, darken(boardColour(land), 0.25)),
      line(inner, ink, 8),
      corners,
    ],
    { border: 84 },
  );
}

/** A painted chart: pale in the middle, where the stops and their paths go, and wooded along the two long sides. */
function chart(land, width, height, sides) {
  const blotch = colour => fill(blob('-240,0 -150,-70 20,-84 210,-50 250,24 90,70 -110,62'), colour, 0.3);
  const everywhere = (seed, count, kinds, size) =>
    scatter(land.id + seed, count, kinds, { y: [0, height], size, width });
  const grounded = art => [fill(oval(0, 0, 62, 14), darken(land.paper, 0.6), 0.22), art];
  const kinds = [...land.tall, ...land.tall, ...land.small, land.landmark ?? land.tall[0]].map(grounded);
  return [
    fill(box(0, 0, width, height), land.paper),
    everywhere(80, 30, [blotch(mix(land.paper, land.ground[1], 0.45)), blotch(lighten(land.paper, 0.5))], [0.7, 1.6]),
    hazy(land.paper, 0.55, everywhere(81, 110, land.litter, [0.6, 1])),
    faded(0.3, everywhere(82, 22, land.small, [0.7, 1])),
    sides(kinds),
  ];
}

function wideMap(land) {
  const [width, height] = [2560, 2160];
  const verge = mix(land.paper, land.ground[1], 0.6);
  const bank = seed => hills(land.id + seed, -270, 46, [verge, darken(verge, 0.12)], { bottom: 1, width });
  return sprite(
    `hmap${land.id}`,
    width,
    height,
    chart(land, width, height, kinds => [
      group('scale(1 -1)', bank(83)),
      put(0, height, 1, bank(84)),
      faded(
        0.85,
        [
          [60, 290],
          [height - 170, height + 90],
        ].map((y, i) => scatter(land.id + 85 + i, 34, kinds, { y, size: [0.85, 1.25], width })),
      ),
    ]),
  );
}

function tallMap(land) {
  const [width, height] = [2160, 3840];
  return sprite(
    `vmap${land.id}`,
    width,
    height,
    chart(land, width, height, kinds =>
      faded(
        0.85,
        scatter(land.id + 87, 260, kinds, {
          y: [0, height],
          size: [0.85, 1.25],
          width,
          keep: ({ x }) => Math.abs(x - width / 2) > 860,
        }),
      ),
    ),
    { density: 0.35 },
  );
}

function bunting(from, to) {
  const point = share => [from + (to - from) * share, 30 + 520 * share * (1 - share)];
  const colours = [palette.red, palette.gold, palette.green, palette.cream, palette.blue];
  return [
    line(curve(times(9, i => point(i / 8))), ink, 7),
    times(11, i => {
      const [[x1, y1], [x2, y2]] = [point((i + 0.15) / 11), point((i + 0.85) / 11)];
      return flat(
        poly([
          [x1, y1],
          [x2, y2],
          [(x1 + x2) / 2, (y1 + y2) / 2 + 130],
        ]),
        colours[i % colours.length],
        6,
      );
    }),
  ];
}

/** A trader's pitch by the road. */
function market(land) {
  const { tall, small } = land;
  return sprite(`regionShopBg${land.id}`, span, 2160, [
    put(-span / 2, 1300, 2, view(land, 650, 430)),
    put(130, 1840, 5.4, tall[0]),
    put(3720, 1880, -5.6, tall[1]),
    put(460, 2020, 2.6, small[0]),
    put(3380, 2050, 2.6, small[1]),
    put(170, 2130, 2.2, small[2] ?? small[1]),
    bunting(-40, span / 2),
    bunting(span / 2, span + 40),
    outwards(box(-700, -420, span + 1400, 3000), [0.3, '#140a08', 0.12], [1, '#140a08', 0.66]),
  ]);
}

/** The region in miniature, afloat. */
function island(land) {
  const { tall, small, landmark } = land;
  const earth = mix(land.frame, '#6b4a38', 0.5);
  return sprite(
    `regionIsland${land.id}`,
    640,
    560,
    put(320, 330, 1.5, [
      inked(
        poly('-196,4 -166,66 -120,78 -84,122 -40,110 0,146 50,106 96,116 128,72 170,60 196,4'),
        earth,
        line(curve('-180,50 -60,84 70,82 180,46'), darken(earth, 0.25), 5),
      ),
      inked(
        blob('-202,4 -150,-40 0,-54 150,-40 202,4 160,44 80,54 0,64 -90,56 -160,42'),
        land.ground[0],
        glow(0, 10, 130, land.ground[1], 0.5),
      ),
      put(0, -22, landmark ? 0.62 : 0.85, landmark ?? tall.at(-1)),
      put(-122, -6, 0.7, tall[0]),
      put(126, -2, -0.66, tall[1]),
      put(-158, 26, 0.42, small[0]),
      put(150, 30, 0.42, small[1]),
    ]),
  );
}

export default [
  cell('lattice0', openColour(lands[0])),
  closedCell('latticeLock', lands[0], lands[0].obstacles[1]),
  ...lands.flatMap(land => [
    stage(land),
    stageFront(land),
    floor(land),
    boardFrame(land),
    cell(`lattice${land.id}`, openColour(land)),
    ...land.obstacles.map((obstacle, i) => closedCell(`map${land.id}LatticeLock${i + 1}`, land, obstacle)),
    button(`battleBottomBtn${land.id}`, lighten(land.frame, 0.08)),
    framed(`RelicBg${land.id}`, land.frame, mix(palette.parchment, land.paper, 0.3)),
    wideMap(land),
    tallMap(land),
    market(land),
    island(land),
  ]),
];
