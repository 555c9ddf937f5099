import {
  belt,
  biped,
  blob,
  bob,
  bone,
  boss,
  box,
  breathe,
  darken,
  enemy,
  eyes,
  featherWing,
  fill,
  flat,
  glow,
  gold,
  grin,
  headShape,
  ink,
  inked,
  line,
  oval,
  part,
  pincer,
  poly,
  polyline,
  puff,
  serpent,
  spots,
  squat,
  staff,
  stretch,
  stroke,
  sway,
  teeth,
  times,
  tube,
  tunicShape,
} from './kit.mjs';

const shell = '#c8642f';
const sting = [
  [64, 240, 22],
  [38, 208, 21],
  [32, 168, 20],
  [46, 130, 19],
  [78, 106, 19],
];
const scorpion = enemy(
  'scorpion',
  squat({
    bounce: 0.02,
    behind: [
      part(
        'tail',
        'body',
        [75, 250],
        sway(5, 0.3),
        sting.map(([x, y, radius]) => inked(oval(x, y, radius + 3), shell)),
        inked(tube('128,104,9 152,116,5 160,142,1'), bone),
        inked(oval(114, 100, 25, 22), '#8a3a8a'),
      ),
      part(
        'farClaw',
        'body',
        [205, 235],
        sway(6, 0.4),
        inked(tube('205,235,9 240,216,9'), darken(shell)),
        pincer(240, 214, 0.72, 30, darken(shell, 0.12)),
      ),
      part(
        'legs',
        'root',
        [150, 300],
        [],
        [84, 116, 148].map(x =>
          inked(
            tube([
              [x + 10, 260, 7],
              [x - 14, 268, 7],
              [x - 22, 298, 2.5],
            ]),
            darken(shell, 0.2),
          ),
        ),
      ),
    ],
    body: [
      inked(
        oval(124, 246, 72, 36),
        shell,
        [90, 118, 146].map(x =>
          stroke(
            [
              [x + 6, 208],
              [x - 4, 246],
              [x + 4, 284],
            ],
            3,
          ),
        ),
      ),
      inked(oval(188, 238, 46, 41), '#dc7c3c', stroke('186,258 200,254 214,257')),
      teeth(189, 256, 2, 11, 9),
    ],
    eyesAt: [180, 230],
    look: { gap: 32, glare: 0.8, iris: '#8a3a8a' },
    front: part(
      'claw',
      'body',
      [165, 270],
      sway(-5, 0.15),
      inked(tube('162,272,9 196,286,9 226,278,9'), shell),
      pincer(222, 278, 0.78, 72, '#dc7c3c'),
    ),
  }),
  { shadow: 112 },
);

const scales = '#3f9a8f';
const belly = '#f6dfa0';
const cobra = enemy(
  'cobra',
  [
    part(
      'tail',
      'coil',
      [80, 270],
      sway(9, 0, 6),
      inked(tube('84,272,14 52,252,11 44,218,7 54,196,2'), scales, stroke('30,226 62,222', 6, gold)),
    ),
    part('backCoil', 'coil', [150, 270], [], inked(oval(146, 252, 62, 24), darken(scales, 0.15))),
    serpent('head', {
      on: 'coil',
      base: [150, 262],
      nape: [168, 104],
      neck: [
        inked(
          blob('160,62 214,90 222,140 184,204! 136,204! 100,144 108,90'),
          darken(scales, 0.15),
          fill(blob('160,84 200,104 204,142 176,194 142,194 118,142 122,104'), '#e8a04a'),
          spots(ink, '128,136,5,9 196,134,4,9'),
        ),
        inked(
          tube('146,262,25 170,216,24 158,160,22 166,106,22'),
          scales,
          stroke('156,270 180,216 168,160 174,110', 24, belly),
          times(6, i =>
            stroke(
              [
                [152, 136 + i * 20],
                [200, 138 + i * 20],
              ],
              2,
              '#c9a260',
            ),
          ),
        ),
      ],
      head: [
        line(polyline('226,112 256,118 268,110') + polyline('256,118 266,128'), '#e0384a', 4),
        inked(
          blob('138,84 166,56 208,62 236,92 226,116 186,124 148,114'),
          scales,
          fill(oval(196, 126, 52, 16), belly),
          stroke('168,104 196,112 232,106'),
          spots(ink, '222,92,2'),
          fill(poly('168,58 180,66 168,74 156,66'), gold),
        ),
        teeth(190, 111, 1, 9, 18),
        teeth(214, 110, 1, 8, 15),
      ],
      eyesAt: [178, 87],
      look: { gap: 30, glare: 0.8, white: '#ffe98a', iris: '#f0a020', slit: true, radius: 11 },
    }),
    part(
      'coil',
      'root',
      [150, 300],
      breathe(),
      inked(
        tube('88,272,22 118,279,22 176,279,22 212,268,21'),
        scales,
        [104, 142, 180, 214].map(x =>
          fill(
            poly([
              [x, 262],
              [x + 11, 276],
              [x, 290],
              [x - 11, 276],
            ]),
            gold,
          ),
        ),
      ),
    ),
  ],
  { shadow: 92 },
);

const sap = '#62b058';
const prickles = list =>
  list.split(' ').map(spot => {
    const [x, y] = spot.split(',').map(Number);
    return line(
      polyline([
        [x - 5, y - 7],
        [x, y],
        [x + 5, y - 7],
      ]),
      '#fbf1c0',
      2.4,
    );
  });
const cactusling = enemy(
  'cactusling',
  squat({
    behind: [
      part(
        'feet',
        'root',
        [150, 300],
        [],
        inked(oval(180, 291, 23, 10), '#8a5632'),
        inked(oval(124, 291, 24, 10), '#a8683a'),
      ),
      part(
        'farArm',
        'body',
        [195, 205],
        sway(8, 0.2),
        inked(tube('190,206,15 230,200,16 238,152,17'), darken(sap, 0.1), prickles('238,160 232,196')),
      ),
      part(
        'nearArm',
        'body',
        [108, 225],
        sway(-8, 0.2),
        inked(tube('112,228,15 72,222,16 64,176,17'), sap, prickles('64,182 74,220')),
      ),
    ],
    body: [
      inked(
        blob('150,84 194,104 204,180 200,262 150,288 100,262 96,180 106,104'),
        sap,
        ['124,92 114,180 122,280', '178,92 190,180 182,280', '150,226 150,286'].map(list =>
          stroke(list, 3, darken(sap, 0.2)),
        ),
        prickles('110,140 108,200 136,262 168,250 192,228 146,116 184,120'),
        grin(142, 192, 44, 22, 4),
      ),
      inked(
        blob('98,222! 150,232 203,222! 196,240 160,268! 112,244'),
        '#d9573f',
        spots('#fbf1da', '130,240,3 160,248,3 184,236,3'),
      ),
    ],
    eyesAt: [142, 160],
    look: { gap: 38, glare: 0.6, radius: 14 },
    front: part(
      'bloom',
      'body',
      [140, 92],
      sway(8, 0.3),
      inked(puff(134, 78, 30, 24, 6, 0.55), '#f580b0'),
      flat(oval(134, 78, 9, 8), gold),
    ),
  }),
);

const plumes = '#54424a';
const wattle = '#f0a09a';
const vulture = enemy('vulture', [
  part('farWing', 'body', [160, 180], sway(-5, 0.2), featherWing(150, 176, 0.85, 30, darken(plumes), '#2e242c')),
  part(
    'legs',
    'root',
    [150, 300],
    [],
    [158, 122].map(x => [
      flat(
        tube([
          [x, 246, 6],
          [x, 292, 5],
        ]),
        '#e8b04a',
      ),
      flat(blob(`${x - 14},300! ${x},287 ${x + 26},300!`), '#e8b04a'),
    ]),
  ),
  part(
    'body',
    'root',
    [150, 260],
    breathe(),
    inked(poly('96,220 36,254 58,258 50,274 76,268 78,282 120,250'), darken(plumes)),
    inked(oval(138, 206, 60, 54, -20), plumes),
  ),
  part('wing', 'body', [140, 190], sway(6, 0.2), featherWing(138, 204, 0.92, -8, '#6a5460', '#e8dcd0')),
  serpent('head', {
    on: 'body',
    base: [170, 170],
    nape: [196, 108],
    neck: [inked(tube('168,170,14 170,128,11 196,104,12'), wattle), inked(puff(168, 168, 38, 22, 9, 0.35), '#f6eee0')],
    head: [
      inked(oval(204, 98, 32, 29), wattle, stroke('186,80 198,75', 2.4, '#c9706a')),
      inked(
        blob('222,88! 256,88 276,108 268,136! 256,118 220,118!'),
        '#f5cf6a',
        stroke('222,108 256,110', 2.6),
        fill(oval(276, 122, 18, 30), '#6a5460'),
      ),
    ],
    eyesAt: [208, 96],
    look: { glare: 0.9, iris: '#c8402a' },
  }),
]);

const linen = '#e8dcbc';
const lapis = '#2f5fb0';
const wraps = (top, count) =>
  times(count, i =>
    stroke(
      [
        [86, top + i * 17 + (i % 2) * 12],
        [216, top + i * 17 + ((i + 1) % 2) * 12],
      ],
      2.4,
      '#a8946a',
    ),
  );
const mummyKing = boss(
  'mummyKing',
  biped({
    skin: linen,
    boots: linen,
    limb: 15,
    held: [
      staff(224, 96, gold),
      inked(
        tube('229,100,6 232,70,6 254,56,6 272,72,6 264,96,5'),
        gold,
        ['220,84 246,84', '254,44 254,70', '260,78 284,80'].map(list => stroke(list, 7, lapis)),
      ),
    ],
    behind: [
      inked(blob('124,156 176,156 180,280! 70,284! 84,210'), '#6a2f7a'),
      flat(blob('108,196! 70,186 40,206! 48,218! 74,200 108,210!'), linen),
    ],
    hair: inked(
      blob('150,22 208,40 236,126! 214,186! 90,190! 62,126! 92,42'),
      gold,
      times(7, i =>
        stroke(
          [
            [50, 56 + i * 22],
            [150, 34 + i * 22],
            [250, 56 + i * 22],
          ],
          10,
          lapis,
        ),
      ),
    ),
    torso: [
      inked(tunicShape, linen, wraps(170, 5), fill(box(100, 228, 100, 34), '#fbf1da'), belt(224, lapis)),
      flat(poly('148,238 174,238 178,272 144,272'), gold),
      inked(blob('116,156! 186,156! 182,186 152,200 120,186'), gold, stroke('114,168 152,186 188,168', 8, '#2fb5a8')),
    ],
    head: [
      inked(
        headShape,
        linen,
        wraps(70, 6),
        fill(poly('112,96 214,100 214,128 120,134'), '#2a1c24'),
        fill(blob('148,144! 188,142! 180,154 158,155'), '#2a1c24'),
      ),
      inked(blob('96,84! 108,54 150,42 196,54 208,84! 152,76'), gold),
      flat(tube('162,72,6 158,52,5 166,36,8'), '#2fb5a8'),
      flat(box(158, 162, 15, 26, 5), lapis),
    ],
    look: { glare: 0.7, white: '#b8fff0', iris: '#2fd5b8', shine: '#4fffd8', radius: 12 },
  }),
);

const sandstone = '#d9a860';
const block = (list, colour = sandstone, ...details) => inked(poly(list), colour, details);
const rune = list => [line(polyline(list), '#2fd5d8', 9, 0.35), line(polyline(list), '#c8fffa', 3.5)];
const seam = list => line(polyline(list), darken(sandstone, 0.45), 2.6);
const sandGolem = boss(
  'sandGolem',
  [
    part(
      'farArm',
      'body',
      [220, 120],
      sway(4, 0.2),
      block('212,120 252,116 264,190 228,196', darken(sandstone, 0.2)),
      block(
        '222,184 276,176 290,230 272,256 228,250',
        darken(sandstone, 0.1),
        seam('252,226 254,254'),
        seam('270,222 274,250'),
      ),
      block('200,96 232,80 262,98 262,134 216,142', darken(sandstone, 0.1)),
    ),
    part(
      'legs',
      'root',
      [150, 300],
      [],
      block('160,226 204,226 206,272 222,284 222,300 160,300', darken(sandstone, 0.22)),
      block('96,226 142,226 144,272 156,284 156,300 92,300', darken(sandstone, 0.08), seam('94,270 144,272')),
    ),
    part(
      'body',
      'root',
      [150, 240],
      breathe(0.02),
      block('108,204 198,204 204,240 152,254 100,240', '#b5503a', line(polyline('100,218 204,218'), gold, 6)),
      block(
        '76,104 120,82 196,82 226,108 214,180 190,212 112,212 86,178',
        sandstone,
        seam('80,150 116,156 124,184 112,210'),
        seam('222,146 196,152 190,180'),
        glow(158, 164, 44, '#4ff5f0', 0.8),
      ),
      flat(poly('158,140 178,164 158,190 138,164'), '#5fe8e8'),
      fill(poly('158,146 158,184 144,164'), '#d8fffc'),
    ),
    part(
      'head',
      'body',
      [165, 115],
      [sway(2, 0.2), bob(2, 0.1)],
      block('122,52 134,16 150,36 166,6 182,36 198,16 208,52', gold, flat(oval(166, 36, 5, 7), '#2fd5d8', 2)),
      block(
        '120,50 208,50 214,104 198,128 134,128 120,106',
        '#e8bc78',
        fill(box(134, 70, 76, 28, 8), '#3a2620'),
        seam('146,114 156,110 166,116 176,110 188,115'),
      ),
    ),
    eyes('head', 154, 84, { gap: 36, radius: 10, glare: 0.6, white: '#d8fffc', iris: '#2fd5d8', shine: '#4ff5f0' }),
    part(
      'nearArm',
      'body',
      [78, 120],
      sway(-4, 0.2),
      block('48,126 92,130 82,200 42,194', darken(sandstone, 0.1)),
      block(
        '28,186 90,190 100,244 80,270 32,266 18,236',
        sandstone,
        seam('52,240 52,268'),
        seam('74,240 74,270'),
        rune('44,206 72,206 72,224 56,224'),
      ),
      block('36,104 62,76 104,84 112,122 88,146 42,140', '#e8bc78', rune('58,118 72,100 88,120')),
    ),
    part(
      'sand',
      'root',
      [150, 300],
      stretch(0.12, 0.3),
      fill(blob('62,302! 84,288 108,302!'), '#ecc888'),
      fill(blob('204,302! 228,286 256,302!'), '#ecc888'),
    ),
  ],
  { shadow: 122 },
);

export default [scorpion, cobra, cactusling, vulture, mummyKing, sandGolem];
