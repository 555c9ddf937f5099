// Things that stand in a landscape. Each has its foot at the origin and is about 200 high.
import { flame } from '../../figures/kit.mjs';
import {
  blob,
  box,
  curve,
  darken,
  fill,
  flat,
  glow,
  group,
  ink,
  inked,
  lighten,
  line,
  oval,
  placed,
  poly,
  polyline,
  puff,
  star,
  times,
  tube,
} from '../../../tools/assets/lib/svg.mjs';

const trunk = '#7d5636';
const snow = '#f7fbff';

export function pine(colour = '#3f8a5a', snowy = false) {
  const tier = (top, half, bottom) =>
    inked(
      blob(
        [
          `0,${top}!`,
          `${half * 0.45},${(top + bottom) / 2 + 6}`,
          `${half},${bottom}!`,
          `${half * 0.45},${bottom - 3}!`,
          `0,${bottom + 9}!`,
          `${-half * 0.45},${bottom - 3}!`,
          `${-half},${bottom}!`,
          `${-half * 0.45},${(top + bottom) / 2 + 6}`,
        ].join(' '),
      ),
      colour,
      snowy && fill(puff(0, top + 14, half * 1.1, (bottom - top) * 0.52, 9), snow),
    );
  return [inked(box(-9, -40, 18, 42, 4), trunk), tier(-130, 66, -32), tier(-172, 52, -84), tier(-218, 38, -134)];
}

export const oak = (colour = '#5fae55') => [
  inked(blob('-20,2! -11,-30 -14,-90! 14,-90! 11,-30 22,2!'), trunk),
  inked(
    puff(0, -128, 82, 68, 10),
    colour,
    fill(puff(-18, -150, 46, 34, 7), lighten(colour, 0.2)),
    line(curve('8,-104 22,-98 34,-108'), darken(colour), 3),
  ),
];

export const bush = (colour = '#4c9a4a', berries = '#f0604a') =>
  inked(
    blob('-52,0! -58,-26 -36,-42! -22,-64 8,-66 22,-46! 48,-42 58,-18 50,0!'),
    colour,
    [
      [-28, -24],
      [2, -42],
      [28, -20],
    ].map(([x, y]) => fill(oval(x, y, 5), berries)),
  );

export const rock = (colour = '#9a9a98', cap) =>
  inked(
    poly('-52,0 -56,-28 -30,-66 10,-76 44,-50 58,-14 48,0'),
    colour,
    fill(poly('10,-76 44,-50 58,-14 48,0 16,0 20,-40'), darken(colour, 0.16)),
    cap && fill(puff(-8, -74, 60, 28, 9), cap),
  );

export const stump = () => [
  inked(
    blob('-50,0! -34,-20 -32,-62! 32,-62! 34,-20 50,0! 0,5'),
    trunk,
    line(polyline('-12,-44 -14,-10') + polyline('14,-40 16,-18'), darken(trunk, 0.4), 3),
  ),
  flat(oval(0, -62, 32, 12), '#e2bd85', 3.4),
  line(oval(0, -62, 16, 5), '#b98a58', 2.5),
];

export const mushroom = (colour = '#dc4434') => [
  inked(blob('-10,-40 10,-40 14,-4 0,1 -14,-4'), '#f6e9c9'),
  inked(
    blob('-40,-36 -26,-64 0,-74 26,-64 40,-36 0,-30'),
    colour,
    [
      [-18, -52, 7],
      [10, -60, 6],
      [22, -42, 5],
    ].map(spot => fill(oval(...spot), '#fff3dc')),
  ),
];

export const tuft = colour =>
  fill('M-26 0Q-26 -22 -38 -36Q-16 -28 -10 -12Q-10 -38 2 -56Q8 -32 10 -14Q18 -32 36 -40Q26 -20 26 0Z', colour);
export const flower = (colour = '#fff6dc') => [
  line(polyline('0,0 0,-24'), '#3f7a3a', 3),
  fill(puff(0, -30, 11, 11, 5, 0.5), colour),
  fill(oval(0, -30, 4), '#f5b041'),
];
export const pebbles = colour => [
  fill(oval(0, -5, 16, 8), colour),
  fill(oval(26, -2, 9, 5), colour),
  fill(oval(-2, -8, 10, 3.5), lighten(colour, 0.3)),
];

export const cactus = (colour = '#5aa65a') => [
  inked(tube('0,-58,11 -36,-66,11 -42,-116,11'), colour),
  inked(tube('0,-84,11 36,-92,11 42,-138,11'), colour),
  inked(
    tube('0,-14,18 0,-90,19 0,-160,18'),
    colour,
    line(polyline('-6,-160 -6,0') + polyline('7,-160 7,0'), darken(colour, 0.2), 2.5),
  ),
];

export const pyramid = (colour = '#eab874') =>
  inked(
    poly('-170,0 0,-200 170,0'),
    colour,
    fill(poly('0,-200 170,0 50,0'), darken(colour, 0.22)),
    times(6, i =>
      line(
        polyline([
          [-170, -28 * i - 26],
          [170, -28 * i - 26],
        ]),
        darken(colour, 0.3),
        1.2,
        0.5,
      ),
    ),
    fill(poly('0,-200 30,-166 -30,-166'), '#ffe08a'),
  );

export const column = (colour = '#e8d2a4') => [
  inked(
    poly('-24,-14 -22,-128 -8,-116 4,-136 22,-108 24,-14'),
    colour,
    line(polyline('-8,-110 -8,-14') + polyline('9,-110 9,-14'), darken(colour, 0.25), 3),
  ),
  inked(box(-34, -18, 68, 19, 4), colour),
];

export const urn = () => [
  inked(
    blob('-18,0! -38,-40 -16,-74 -20,-88! 20,-88! 16,-74 38,-40 18,0!'),
    '#c9703f',
    line(polyline('-40,-44 -26,-52 -13,-40 0,-52 13,-40 26,-52 40,-44'), '#f6dfae', 4),
  ),
  flat(oval(0, -88, 22, 6), '#5a2f22'),
];

export const skull = () => [
  inked(blob('-36,-44 -20,-70 20,-70 36,-44 28,-20 18,-16! 17,0! -17,0! -18,-16! -28,-20'), '#f4ecd6'),
  fill(oval(-14, -38, 9, 10) + oval(14, -38, 9, 10) + poly('0,-28 5,-18 -5,-18'), ink),
  line(polyline('-6,-10 -6,0') + polyline('6,-10 6,0'), ink, 2.5),
];

export const palm = (colour = '#3fa35f') => [
  inked(
    tube('0,-8,11 6,-70,9 26,-150,7'),
    '#b98a58',
    times(6, i =>
      line(
        polyline([
          [-20, -24 * i - 16],
          [50, -24 * i - 10],
        ]),
        '#8a6038',
        2.5,
      ),
    ),
  ),
  [
    [-1, 30],
    [1, -30],
    [-1, -8],
    [1, 10],
    [1, -70],
  ].map(([side, turn], i) =>
    inked(
      placed(
        blob(`0,0! ${side * 34},-26 ${side * 72},-14 ${side * 94},20! ${side * 62},4 ${side * 30},4`),
        26,
        -156,
        1,
        turn,
      ),
      i < 2 ? darken(colour, 0.15) : colour,
    ),
  ),
  flat(oval(18, -146, 8), '#6b4428'),
  flat(oval(34, -145, 8), '#6b4428'),
];

export const mountain = (colour, cap) =>
  inked(
    poly('-210,0 -110,-118 -80,-104 0,-210 62,-128 88,-140 210,0'),
    colour,
    cap && fill(poly('-120,-96 -84,-76 -56,-112 -24,-92 6,-126 40,-92 66,-110 110,-88 130,-220 -130,-220'), cap),
    fill(poly('0,-210 62,-128 88,-140 210,0 50,0 10,-70 26,-120'), darken(colour, 0.5), 0.22),
  );

export const volcano = (colour = '#5a3a40') => [
  times(4, i => fill(puff(14 + i * 34, -226 - i * 20, 28 + i * 12, 17 + i * 4, 8), '#4a3238', 0.6 - i * 0.11)),
  glow(0, -190, 110, '#ff9a3a', 0.8),
  inked(
    blob('-230,0! -110,-84 -42,-186! 0,-180 42,-186! 110,-84 230,0!'),
    colour,
    fill(poly('10,-186 42,-186 230,0 70,0'), darken(colour, 0.25)),
    fill(
      blob('-48,-190! 48,-190! 50,-158 34,-160 40,-96 24,-104 12,-156 -6,-150 -24,-60 -36,-72 -28,-152 -54,-156'),
      '#ff7a2a',
    ),
    fill(oval(0, -186, 40, 12), '#ffdf6a'),
  ),
];

export const crystal = colour =>
  [
    [-30, 0.62, -24],
    [32, 0.72, 22],
    [0, 1, -2],
  ].map(([x, size, turn]) =>
    inked(
      placed(poly('-15,0 -21,-78 0,-112 21,-78 15,0'), x * 0.7, 0, size, turn),
      colour,
      fill(placed(poly('-30,0 -30,-80 0,-112 -2,0'), x * 0.7, 0, size, turn), '#fff', 0.25),
    ),
  );

export const spire = (colour = '#4a3640') =>
  inked(
    poly('-48,0 -34,-84 -20,-72 -4,-190 18,-100 30,-124 50,0'),
    colour,
    fill(poly('-4,-190 18,-100 30,-124 50,0 6,0'), darken(colour, 0.3)),
    line(polyline('-12,-96 -4,-62 -16,-40 -8,-6'), '#ff7a2a', 3),
  );

export const vent = () => [
  glow(0, -50, 80, '#ff9a3a', 0.6),
  flame(0, -28, 0.9),
  inked(poly('-54,0 -34,-36 -10,-28 12,-38 36,-32 56,0'), '#5a4448', line(polyline('-4,-30 4,-14 -6,0'), '#ff7a2a', 4)),
];

export const deadTree = (colour = '#4f4238', moss) => [
  [
    '0,-80,9 -38,-112,7 -58,-160,2',
    '-36,-110,5 -66,-112,4 -88,-128,1.5',
    '4,-106,8 44,-130,6 78,-138,4 92,-164,1.5',
    '0,-16,19 -6,-60,13 6,-116,10 0,-164,6 14,-204,1.5',
  ].map(list => inked(tube(list), colour)),
  moss &&
    [
      [-62, -112, 44],
      [46, -130, 58],
      [70, -136, 36],
    ].map(([x, y, length]) =>
      flat(blob(`${x - 9},${y - 2} ${x + 9},${y - 4} ${x + 6},${y + length * 0.5} ${x},${y + length}!`), moss, 2),
    ),
];

export const willow = (colour = '#4f7a52') => [
  inked(blob('-34,2! -12,-34 -12,-120! 14,-120! 12,-34 36,2! 0,-8'), '#4f4238'),
  inked(
    blob(
      '0,-204 62,-184 88,-130 84,-62! 66,-104! 54,-52! 36,-112! 18,-84! 0,-120! -22,-76! -38,-112! -56,-46! -68,-102! -86,-66! -88,-130 -62,-184',
    ),
    colour,
    line(
      curve('-30,-180 -52,-150 -56,-116') + curve('24,-184 48,-152 52,-120') + curve('-4,-176 -10,-150 -12,-128'),
      lighten(colour, 0.22),
      3,
    ),
  ),
];

export const reeds = () =>
  [
    [-22, -74, -8],
    [2, -104, 2],
    [24, -82, 10],
  ]
    .map(([x, y, lean]) => [
      line(
        curve([
          [x * 0.4, 0],
          [x, y * 0.6],
          [x + lean * 0.4, y - 22],
        ]),
        '#5f8a44',
        4.5,
      ),
      flat(oval(x + lean * 0.2, y, 7, 17, lean), '#8a5632'),
    ])
    .concat(tuft('#6f9a4a'));

export const lily = () => [
  flat(blob('0,-8! 34,-18! 46,-6 14,6 -36,2 -42,-14 -4,-22 20,-21!'), '#6fb05a', 2.4),
  flat(star(-12, -20, 15, 8, 6), '#f7b5d0', 2),
];

export const lighthouse = () => [
  glow(0, -176, 70, '#fff2b0', 0.9),
  inked(box(-15, -192, 30, 32), '#ffe98a'),
  inked(poly('-24,-190 0,-216 24,-190'), '#d9482f'),
  inked(
    poly('-34,0 -20,-160 20,-160 34,0'),
    '#fbf1da',
    [-124, -64].map(y =>
      fill(
        poly([
          [-40, y + 8],
          [40, y - 8],
          [40, y + 20],
          [-40, y + 36],
        ]),
        '#d9482f',
      ),
    ),
  ),
  inked(box(-28, -168, 56, 10, 3), '#4a4048'),
];

export const ship = () => [
  line(polyline('0,-30 0,-176'), '#5a3a22', 5),
  fill(poly('0,-178 36,-168 0,-158'), '#d9482f'),
  inked(blob('-44,-150! 44,-150! 58,-100 48,-56! -40,-56! -30,-100'), '#fbf1da'),
  inked(blob('-92,-56! -50,-40 50,-40 100,-58! 62,0! -66,0!'), '#8a5632'),
];

export const barrel = () => [
  inked(
    blob('-30,0! -38,-42 -30,-84! 30,-84! 38,-42 30,0! 0,4'),
    '#b07a44',
    line(polyline('-12,-84 -14,2') + polyline('12,-84 14,2'), '#7d5636', 2.5),
    [-62, -22].map(y =>
      line(
        curve([
          [-40, y],
          [0, y + 5],
          [40, y],
        ]),
        '#59606a',
        7,
      ),
    ),
  ),
  flat(oval(0, -84, 30, 8), '#d2a066', 3.4),
];

export const coral = (colour = '#f2786a') =>
  ['0,-24,8 -30,-42,8 -36,-74,8', '0,-30,8 28,-48,8 34,-84,8', '0,-8,10 0,-56,9 -4,-96,9'].map(list =>
    inked(tube(list), colour),
  );
export const starfish = () =>
  inked(blob('0,-44 9,-26 28,-26 15,-12 20,6 0,-3 -20,6 -15,-12 -28,-26 -9,-26'), '#f58a5a');
export const shell = () =>
  inked(
    blob('-14,0! -44,-34 -30,-62 0,-72 30,-62 44,-34 14,0!'),
    '#fbd0c0',
    [-30, -11, 11, 30].map(x =>
      line(
        polyline([
          [x / 5, 0],
          [x, -70],
        ]),
        '#d9907c',
        3,
      ),
    ),
  );

export const cottage = (roof = '#b5402f') => [
  inked(box(30, -142, 20, 50), '#8f8a84'),
  inked(box(-62, -78, 124, 79), '#f3e3c0', line(polyline('-62,-8 62,-8'), trunk, 16)),
  inked(poly('-80,-68 -48,-130 48,-130 80,-68'), roof),
  flat(box(-42, -52, 28, 52, 6), trunk),
  glow(26, -40, 40, '#ffd166', 0.6),
  flat(box(12, -54, 28, 26, 4), '#ffd166'),
];

export const tent = () => [
  inked(poly('-100,0 -20,-120 50,-120 118,0'), '#d9573f'),
  inked(poly('-100,0 -20,-120 52,0'), '#f3e3c0'),
  flat(blob('-48,0! -28,-40 -20,-84! -12,-40 8,0!'), '#4a2c22'),
];

export const campfire = () => [
  glow(0, -40, 130, '#ffb04a', 0.7),
  inked(tube('-36,-4,8 36,-16,8'), trunk),
  inked(tube('-36,-16,8 36,-4,8'), trunk),
  flame(0, -12, 1),
];

export const signpost = () => [
  inked(box(-7, -170, 14, 172, 4), trunk),
  [
    [-150, 1, -6, '#e9893b'],
    [-112, -1, 4, '#4f9d69'],
    [-76, 1, 7, '#3b82c4'],
  ].map(([y, side, turn, colour]) =>
    group(
      `translate(0 ${y}) rotate(${turn}) scale(${side} 1)`,
      inked(poly('-34,-14 48,-14 68,0 48,14 -34,14'), colour),
      fill(oval(0, 0, 3), ink),
    ),
  ),
];

export const cloud = colour =>
  fill(
    'M-150 0Q-176 0 -172 -20Q-166 -42 -132 -38Q-122 -76 -76 -66Q-54 -116 2 -104Q46 -98 56 -60Q96 -76 116 -40Q166 -44 168 -16Q168 0 146 0Z',
    colour,
  );
