// What icons sit on: the level tiles of pieces and the medallions of relics, affixes and talents.
import {
  box,
  clipped,
  darken,
  downwards,
  faded,
  fill,
  glow,
  ink,
  lighten,
  line,
  outwards,
  oval,
  palette,
  poly,
  polyline,
  sprite,
  star,
  times,
} from '../../../tools/assets/lib/svg.mjs';

const { gold, cream } = palette;
const size = 240;
const middle = size / 2;
const highestLevel = 40;
const plainLevels = ['#b9b2a6', '#d9cdb4', '#8cc77a', '#6fb1e8', '#b58ae6', '#f5b041', '#f0705a'];
const ornateLevels = ['#f58fc0', '#45c4b8', '#6f7fe8', '#c9445c', '#8a54c9', '#4a4668'];

function tile(name, colour, ornament = []) {
  const face = box(8, 8, size - 16, size - 16, 34);
  return sprite(name, size, size, [
    fill(box(0, 0, size, size, 42), ink),
    fill(face, darken(colour, 0.2)),
    downwards(box(8, 8, size - 16, size - 27, 34), lighten(colour, 0.28), colour, colour),
    clipped(
      face,
      glow(middle, middle - 6, 120, '#fff', 0.35),
      line('M20 50Q21 21 52 19L96 19', '#fff', 6, 0.45),
      ornament,
    ),
  ]);
}

/** A plain level's tile, 240 square, for pictures that show pieces. */
export const tileArt = level => tile('', plainLevels[level]).body;

/** Beyond six the colours come round again in a gold frame, with a further stud for each lap. */
function ornateTile(level) {
  const step = level - plainLevels.length;
  const laps = Math.floor(step / ornateLevels.length);
  const frame = box(15, 15, size - 30, size - 30, 28);
  const stud = (x, y, reach) => [
    fill(star(x, y, reach, reach * 0.62, 4), cream),
    line(star(x, y, reach, reach * 0.62, 4), ink, 3),
  ];
  return tile(`cardLevel${level}`, ornateLevels[step % ornateLevels.length], [
    fill(star(middle, middle, 220, 40, 12), '#fff', 0.16),
    line(frame, ink, 18, 0.45),
    line(frame, gold, 12),
    [28, size - 28].map(x => [28, size - 28].map(y => stud(x, y, 15))),
    times(laps, i => stud(middle + (i - (laps - 1) / 2) * 28, 21, 13)),
  ]);
}

const disc = radius => oval(middle, middle, radius);
const polygon = sides => radius => star(middle, middle, radius, radius, sides / 2, 180 / sides);

function medallion(name, colour, { metal = '#e8b458', outline = disc, studs = 0 } = {}) {
  return sprite(
    name,
    size,
    size,
    [
      fill(outline(114), ink),
      line(outline(114), ink, 10),
      downwards(outline(111), lighten(metal, 0.45), metal, darken(metal, 0.35)),
      fill(outline(100), ink),
      outwards(outline(96), lighten(colour, 0.14), colour, darken(colour, 0.35)),
      line(outline(88), metal, 2, 0.4),
      times(studs, i => {
        const angle = (i - (studs - 1) / 2) * 0.27;
        const gem = star(middle + Math.sin(angle) * 102, middle + Math.cos(angle) * 102, 14, 9, 4);
        return [fill(gem, cream), line(gem, ink, 3.5)];
      }),
    ],
    { density: 0.85 },
  );
}

const relicColours = [
  '#4a3b34',
  '#2f5d6b',
  '#463a78',
  '#74303a',
  '#7a4a1c',
  '#2c6444',
  '#2f4488',
  '#74306a',
  '#34343f',
  '#8a2a22',
];
const affixColours = ['#2f6b4a', '#2f5788', '#5a3a88', '#8a3430', '#8a5a1c', '#3a3a48'];
const crack =
  polyline('150,8 132,52 152,78 118,118 134,150 104,190 112,232') +
  polyline('132,52 96,62 80,44') +
  polyline('118,118 76,128 52,162') +
  polyline('134,150 176,164 196,150');

export default [
  ...plainLevels.map((colour, level) => tile(`cardLevel${level}`, colour)),
  ...times(highestLevel + 1 - plainLevels.length, i => ornateTile(i + plainLevels.length)),
  ...relicColours.map((colour, level) =>
    medallion(`relicBg${level}`, colour, { metal: level ? undefined : '#a8987f', studs: level > 1 ? level : 0 }),
  ),
  ...affixColours.map((colour, i) =>
    medallion(`affixesbg${i + 1}`, colour, { outline: polygon(8), metal: palette.steel }),
  ),
  medallion('capabilitybg', '#2c4a66'),
  // An achievement's is bright, so that the part already earned stands out from the dimmed rest.
  ...Object.entries({ rosette: '#7a2f2a', achievementUnlock: '#2fb86a' }).map(([name, colour]) =>
    medallion(name, colour, { outline: radius => star(middle, middle, radius, radius * 0.92, 16) }),
  ),
  tile(
    'giftRewardBg',
    '#f7c95c',
    faded(
      0.25,
      times(16, i => line(star(30 + (i % 4) * 60 + ((i >> 2) & 1) * 30, 40 + (i >> 2) * 52, 34, 34, 3), '#a8641c', 4)),
    ),
  ),
  tile('battleResultIconBg', '#e8cf9a', fill(star(middle, middle, 220, 40, 12), '#fff', 0.25)),
  sprite('crack', size, size, [
    line(crack, cream, 10, 0.5),
    line(crack, ink, 6, 0.85),
    fill(poly('140,6 164,6 146,30'), ink),
  ]),
];
