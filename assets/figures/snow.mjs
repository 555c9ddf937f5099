import {
  batWing,
  biped,
  blob,
  blush,
  bob,
  bone,
  boss,
  box,
  breathe,
  crown,
  darken,
  enemy,
  eyes,
  fill,
  flat,
  flyer,
  glow,
  gold,
  grin,
  headShape,
  ink,
  inked,
  leather,
  oval,
  part,
  poly,
  puff,
  quadruped,
  robeShape,
  spots,
  squat,
  staff,
  star,
  steel,
  stroke,
  sway,
  teeth,
  tube,
} from './kit.mjs';

const white = '#f6faff';
const ice = '#8fd8f5';
const deepIce = '#4f8fd0';

const snowFox = enemy(
  'snowFox',
  quadruped({
    fur: white,
    paws: deepIce,
    hips: [104, 178],
    legTop: 240,
    limb: 13,
    neck: [195, 195],
    tailAt: [88, 215],
    tail: inked(
      blob('94,228 44,224 14,176 26,120 62,84! 64,122 88,150 86,184 104,204'),
      white,
      fill(poly('0,150 26,160 36,140 52,156 62,134 90,146 90,70 0,70'), ice),
    ),
    body: [
      inked(oval(144, 222, 66, 38), white, stroke('116,200 128,212 116,224', 4, ice)),
      inked(poly('168,180 222,184 220,222 208,216 200,244 186,224 170,230'), white),
    ],
    head: [
      inked(blob('216,130! 232,94 252,78! 254,142!'), '#d5e2f2', fill(oval(252, 82, 20), deepIce)),
      inked(
        blob('166,142 204,118 246,130 262,162 290,176! 274,196 226,206 180,198 148,182! 162,172! 150,160!'),
        white,
        stroke('236,188 256,192 274,188'),
        fill(poly('216,126 224,138 216,150 208,138'), ice),
      ),
      inked(
        blob('166,148! 160,108 170,74! 198,100 206,126!'),
        white,
        fill(poly('174,132 173,96 194,122'), '#f2b5c8'),
        fill(oval(168, 74, 18), deepIce),
      ),
      flat(oval(287, 177, 7, 6), ink),
      teeth(250, 192, 1, 8, 9),
    ],
    eyesAt: [208, 165],
    look: { gap: 36, glare: 0.6, iris: deepIce },
  }),
  { shadow: 92 },
);

const coat = '#35405c';
const penguinGuard = enemy(
  'penguinGuard',
  squat({
    bounce: 0.025,
    behind: [
      part(
        'feet',
        'root',
        [150, 300],
        [],
        inked(oval(184, 292, 27, 9), '#e8872f'),
        inked(oval(132, 292, 28, 9), '#f5a03a'),
      ),
      part(
        'spear',
        'body',
        [200, 195],
        sway(4, 0.2),
        staff(238, 90),
        inked(poly('243,34 258,76 243,98 228,76'), ice),
        flat(box(233, 96, 20, 9, 3), '#d9482f'),
        inked(tube('196,190,15 222,204,12 242,198,9'), coat),
      ),
    ],
    body: [
      inked(
        blob('150,84 198,108 210,180 216,244 190,284 112,284 84,244 92,180 102,108'),
        coat,
        fill(blob('140,124 164,138 188,122 206,150 210,240 186,280 134,278 116,230 120,160'), white),
        blush(134, 170),
      ),
      inked(blob('156,162! 176,154 208,168! 176,182'), '#f5a03a', stroke('158,166 204,168', 2.2)),
      inked(blob('148,72! 132,44 98,40 78,66! 108,62 126,80!'), '#d9482f'),
      inked(blob('96,126! 106,86 150,66 194,84 205,122! 152,116'), steel, stroke('96,119 152,109 206,115', 10, gold)),
    ],
    eyesAt: [146, 143],
    look: { gap: 40, glare: 0.6, radius: 11, iris: coat },
    front: part(
      'shield',
      'body',
      [105, 195],
      sway(-4, 0.2),
      inked(blob('66,192! 104,182 142,192! 136,240 104,270! 72,240'), deepIce),
      flat(star(104, 222, 25, 9, 6), white, 2),
    ),
  }),
);

const twig = list => inked(tube(list), leather);
const snowman = enemy('snowman', [
  part(
    'farArm',
    'body',
    [190, 190],
    sway(9, 0.2),
    twig('232,172,3.5 256,178,2'),
    twig('188,192,5 232,172,4 246,142,3'),
    inked(oval(250, 130, 19), white),
  ),
  part(
    'body',
    'root',
    [150, 300],
    breathe(0.03),
    inked(blob('150,200 210,222 220,272 196,298 104,298 80,272 90,222'), white),
    inked(oval(150, 194, 52, 43), white),
    spots('#3a3440', '166,196,6 168,218,6 168,258,7'),
  ),
  part(
    'nearArm',
    'body',
    [110, 192],
    sway(-7, 0.2),
    twig('72,208,3.5 50,200,2'),
    twig('112,190,5 72,208,4 56,234,2.5'),
  ),
  part(
    'scarf',
    'body',
    [120, 162],
    sway(6, 0.4),
    inked(blob('122,156! 84,150 50,166! 62,188! 92,172 124,174!'), '#d9482f', stroke('68,152 78,184', 6, white)),
    inked(tube('116,158,11 152,168,12 190,158,11'), '#d9482f'),
  ),
  part(
    'head',
    'body',
    [150, 160],
    [sway(3, 0.2), bob(1.5, 0.1)],
    inked(
      oval(154, 118, 48, 44),
      white,
      spots('#3a3440', '136,138,3.5 146,145,3.5 158,148,3.5 170,147,3.5 181,142,3.5'),
    ),
    inked(tube('170,124,8 198,126,6 226,130,1.5'), '#f5872f'),
    inked(poly('104,92 104,38 164,24 188,76'), '#7f8ca0', stroke('100,80 190,62', 5, '#55607a')),
    inked(tube('100,94,5 194,76,5'), steel),
  ),
  eyes('head', 144, 110, { gap: 36, glare: 0.9, bead: true, radius: 10 }),
]);

const down = '#6f86d0';
const iceBat = enemy(
  'iceBat',
  [
    part('farWing', 'body', [178, 165], sway(-15, 0, 6), batWing(178, 165, 0.88, 0, '#7fc0e8', '#4a5ca8', -1)),
    flyer({
      shoulder: [128, 165],
      reach: 15,
      wing: far => !far && batWing(128, 165, 0.95, 0, '#a8e4fa', '#5a6cb8'),
      dangling: [136, 168].map(x =>
        inked(
          poly([
            [x - 9, 204],
            [x + 9, 204],
            [x, 244],
          ]),
          ice,
        ),
      ),
      body: [
        inked(blob('168,124! 190,92 208,76! 206,140!'), darken(down, 0.1)),
        inked(blob('108,144! 104,100 112,72! 146,120!'), down, fill(poly('116,130 115,94 134,120'), ice)),
        inked(oval(154, 164, 54, 50), down, fill(puff(160, 212, 38, 20, 9), '#dcecff'), grin(146, 178, 38, 18, 2)),
        flat(poly('160,108 168,122 160,136 152,122'), '#dcf8ff', 2),
      ],
      eyesAt: [144, 155],
      look: { gap: 38, glare: 0.7, radius: 13, iris: '#20b8e0' },
    }),
  ],
  { shadow: 62 },
);

const hide = '#7fa8d8';
const shag = (list, colour = white) => inked(blob(list), colour);
const yeti = boss(
  'yeti',
  [
    part(
      'farArm',
      'body',
      [215, 135],
      sway(4, 0.2),
      inked(
        poly('258,226 246,130 256,44 278,26 298,52 286,134 272,228'),
        ice,
        fill(poly('256,44 278,26 270,226 258,226'), '#fff', 0.4),
      ),
      shag('204,112 244,132 268,186! 252,184! 250,208! 232,196! 206,176', '#dbe5f2'),
      inked(oval(262, 200, 22, 20), darken(hide, 0.1)),
    ),
    part(
      'legs',
      'root',
      [150, 300],
      [],
      inked(oval(190, 288, 34, 13), darken(hide, 0.15)),
      shag('156,230 208,230 210,280! 194,272! 182,284! 170,272! 156,280!', '#dbe5f2'),
      inked(oval(120, 288, 36, 13), hide),
      shag('88,230 142,230 142,280! 128,272! 114,284! 102,272! 86,280!'),
    ),
    part(
      'body',
      'root',
      [150, 255],
      breathe(0.025),
      inked(
        blob('100,92 190,86 226,140 224,214 208,250! 186,246! 168,264! 146,250! 122,264! 106,246! 82,248! 68,160'),
        white,
        fill(oval(166, 204, 42, 38), '#c5daf2'),
      ),
      stroke('112,146 162,180 212,144', 4, leather),
      [
        [130, 163],
        [150, 175],
        [172, 176],
        [192, 163],
      ].map(([x, y]) =>
        flat(
          poly([
            [x - 7, y - 2],
            [x + 7, y - 2],
            [x, y + 22],
          ]),
          bone,
          2.4,
        ),
      ),
    ),
    part(
      'head',
      'body',
      [165, 140],
      [sway(2, 0.2), bob(2, 0.1)],
      inked(tube('200,66,11 230,52,9 232,18,2'), '#d9c49a'),
      shag(
        '110,78 134,44! 146,50! 162,30! 174,46! 192,38! 218,80 222,128 204,154! 186,150! 168,164! 148,150! 128,154! 108,124',
      ),
      inked(tube('126,70,12 94,56,10 92,18,2'), '#ecd9b0'),
      inked(
        blob('132,84 170,80 208,82 212,120 196,144 148,144 130,120'),
        hide,
        grin(144, 116, 58, 26, 5),
        spots(darken(hide, 0.5), '170,109,2.4 178,109,2.4'),
      ),
    ),
    eyes('head', 153, 96, { gap: 38, glare: 0.9, radius: 11, white: '#fff6c8', iris: '#e8872f' }),
    part(
      'nearArm',
      'body',
      [90, 130],
      sway(-4, 0.2),
      inked(oval(58, 244, 28, 25), hide, stroke('52,248 54,268', 2.6), stroke('68,246 72,264', 2.6)),
      shag('100,112 108,156 90,200 90,232! 72,222! 58,236! 46,220! 26,228! 34,164 62,118'),
    ),
  ],
  { shadow: 118 },
);

const gown = '#4a6cc0';
const pallor = '#dcecfa';
const frostWitch = boss(
  'frostWitch',
  [
    biped({
      skin: pallor,
      sleeves: gown,
      legs: null,
      limb: 12,
      held: [
        staff(226, 96, '#b8d8f0'),
        glow(234, 66, 56, '#8fe8ff'),
        inked(star(234, 66, 38, 13, 6), '#c8f2ff'),
        flat(oval(234, 66, 8), deepIce),
      ],
      behind: inked(poly('130,160 170,160 150,296 104,288 84,298 72,280 44,288 78,214'), '#a8d8f5'),
      hair: inked(blob('110,60 190,56 214,130 206,186! 150,160 112,214! 100,196! 72,214! 70,150 84,96'), '#d0d8f5'),
      torso: [
        inked(
          robeShape,
          gown,
          fill(poly('160,190 184,300 134,300'), '#c8ecff'),
          fill(poly('80,300 96,268 108,290 122,262 134,300'), ice),
          fill(poly('184,300 196,264 214,300'), ice),
          stroke('110,212 150,218 190,212', 7, steel),
        ),
        inked(puff(150, 166, 42, 16, 10, 0.35), white),
        flat(star(160, 216, 11, 6, 4), ice, 2),
      ],
      head: [
        inked(
          headShape,
          pallor,
          blush(130, 138, '#8fa8f0'),
          fill(blob('158,143! 170,142 183,139! 172,150'), '#4a5cb0'),
        ),
        inked(
          blob('96,150! 86,96 110,54 156,42 200,58 215,110! 192,88 168,68! 146,92 116,104'),
          '#f2f4ff',
          stroke('108,84 134,62', 3, '#b8c4ec'),
        ),
        crown(154, 56, 1.15, 2, ice, '#4a6cc0'),
      ],
      look: { glare: 0.55, iris: '#20a8e0' },
    }),
    part(
      'shards',
      'root',
      [50, 130],
      bob(9, 0.3, 2),
      [
        [44, 120, 17],
        [24, 170, 11],
      ].map(([x, y, size]) => [
        glow(x, y, size * 2, '#8fe8ff'),
        flat(
          poly([
            [x, y - size],
            [x + size / 2, y],
            [x, y + size],
            [x - size / 2, y],
          ]),
          '#c8f2ff',
          2,
        ),
      ]),
    ),
  ],
  { shadow: 90 },
);

export default [snowFox, penguinGuard, snowman, iceBat, yeti, frostWitch];
