import {
  belt,
  biped,
  blob,
  blush,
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
  gold,
  grin,
  ink,
  inked,
  leather,
  oval,
  part,
  placed,
  poly,
  puff,
  quadruped,
  spots,
  squat,
  stroke,
  sway,
  sword,
  teeth,
  tube,
  tunicShape,
} from './kit.mjs';

const hide = '#8a5638';
const boar = enemy(
  'boar',
  quadruped({
    fur: hide,
    hips: [80, 175],
    legTop: 240,
    neck: [190, 200],
    tailAt: [48, 195],
    tail: [inked(tube('50,198,5 28,188,4 24,168,3'), hide), inked(blob('24,174 14,160 22,142! 34,160'), '#4a2c22')],
    body: [
      inked(poly('62,166 60,134 84,142 90,110 112,126 128,94 146,118 170,92 180,122 206,108 206,160'), '#4a2c22'),
      inked(
        blob('44,196 78,146 145,126 200,150 214,220 170,264 85,264 46,238'),
        hide,
        fill(oval(125, 272, 70, 26), '#b98560'),
        ['78,178 92,186', '100,166 114,176', '92,204 106,210', '122,190 134,198'].map(list =>
          stroke(list, 4, '#b98560'),
        ),
      ),
    ],
    head: [
      inked(blob('216,156! 222,126 240,114! 244,160!'), darken(hide)),
      inked(
        blob('176,156 220,146 252,180 280,200! 280,246! 240,260 190,252 162,204'),
        '#9a6442',
        stroke('226,238 250,242 272,238'),
      ),
      inked(
        blob('176,172! 166,138 172,110! 200,132 204,162!'),
        hide,
        fill(blob('183,162 177,128! 195,148'), '#f09a9a'),
      ),
      inked(oval(280, 221, 15, 25), '#f2a0a0', spots(ink, '276,220,2.6,7 286,220,2.6,7')),
      inked(tube('236,244,8 256,230,7 258,196,1.5'), bone),
    ],
    eyesAt: [224, 194],
    look: { glare: 0.8, iris: '#c8402a', radius: 13 },
  }),
  { shadow: 112, scale: 1.08 },
);

const toadstool = enemy(
  'toadstool',
  squat({
    behind: [
      part(
        'feet',
        'root',
        [150, 300],
        [],
        inked(oval(182, 291, 24, 10), '#c9b48c'),
        inked(oval(124, 291, 25, 10), '#dcc9a2'),
      ),
      part('arm', 'body', [195, 230], sway(10, 0.2), inked(tube('192,232,10 218,226,9 228,206,11'), '#e6d5b0')),
    ],
    body: inked(
      blob('112,160 188,160 204,230 196,280 150,290 102,280 96,230'),
      '#f6e9c9',
      grin(146, 240, 42, 22, 3),
      blush(124, 236),
      fill(oval(150, 168, 80, 22), '#8a6a4a', 0.35),
    ),
    eyesAt: [146, 213],
    look: { gap: 36, glare: 0.7, iris: '#8a4ac0' },
    front: [
      part('nearArm', 'body', [104, 230], sway(-9, 0.2), inked(tube('104,230,10 84,244,9 82,260,11'), '#f6e9c9')),
      part(
        'cap',
        'body',
        [150, 170],
        sway(4, 0.2),
        inked(
          blob('44,158 74,96 146,62 220,92 256,154 226,178 150,180 74,182'),
          '#dc4434',
          spots('#fff3dc', '104,112,21,16,-30 176,96,17,12,15 216,140,19,15,30 146,148,19,14 66,158,13,12'),
        ),
      ),
    ],
  }),
);

const hornet = enemy(
  'hornet',
  flyer({
    shoulder: [150, 140],
    beats: 24,
    reach: 9,
    wing: far =>
      [
        [0, 1],
        [-34, 0.72],
      ].map(([turn, size]) =>
        inked(
          placed(blob('0,0! -34,-44 -40,-96 -12,-104 10,-56'), far ? 168 : 150, 140, size, turn + (far ? 22 : -18)),
          far ? '#b5dcea' : '#dff4fb',
        ),
      ),
    dangling: [
      ['150,185,4 160,214,3.5 150,232,3', '170,182,4 186,208,3.5 180,228,3'].map(list => flat(tube(list), '#3a2c2a')),
      inked(tube('84,226,10 92,252,5 114,268,1'), bone),
      inked(
        oval(98, 194, 40, 52, 28),
        '#f7b928',
        ['62,160 100,180 140,182', '50,190 86,208 130,210', '50,218 76,232 110,236'].map(list =>
          stroke(list, 13, '#3a2c2a'),
        ),
      ),
    ],
    body: [
      inked(puff(152, 162, 36, 34, 10, 0.2), '#8a5a2c'),
      ['200,108 204,78 222,66', '218,110 232,86 250,82'].map(list => stroke(list, 4)),
      flat(oval(223, 66, 6), '#f7b928'),
      flat(oval(251, 82, 6), '#f7b928'),
      inked(blob('168,128 198,100 238,114 246,152 220,184 182,170'), '#f7b928', stroke('208,166 218,162 230,165')),
      teeth(209, 165, 2, 10, 10),
    ],
    eyesAt: [201, 138],
    look: { gap: 30, glare: 0.9, iris: '#c8302a', radius: 14 },
  }),
  { shadow: 60 },
);

const bandit = enemy(
  'bandit',
  biped({
    skin: '#e8b48a',
    sleeves: '#6a5a6e',
    legs: '#4a4048',
    boots: '#3a2c2a',
    held: sword(224, 195, 0.85, 24, { curved: true }),
    behind: [
      inked(blob('112,150! 76,146 50,184 62,226 112,226'), '#c9a66a', flat(box(62, 186, 20, 18, 2), '#a67f48', 2)),
      flat(oval(84, 146, 9), gold),
    ],
    torso: inked(
      tunicShape,
      '#6a5a6e',
      fill(poly('100,150 144,156 148,260 100,260'), leather),
      fill(poly('170,156 200,150 200,260 172,260'), leather),
      belt(224, '#3a2c2a'),
    ),
    head: [
      inked(blob('150,40 204,62 218,120 196,166 140,172 90,152 80,98 58,62! 104,52'), '#4d5a3a'),
      inked(
        oval(163, 116, 48, 44),
        '#e8b48a',
        fill(oval(163, 74, 60, 18), ink, 0.3),
        stroke('128,94 140,130', 2.6, '#b5654a'),
      ),
      inked(
        blob('112,130! 168,130 212,128! 200,162 168,192! 126,164'),
        '#c8402f',
        spots('#f6d9c0', '140,146,3 168,152,3 192,144,3 164,172,3'),
      ),
    ],
    eyesAt: [150, 111],
    look: { glare: 0.7, radius: 12, gap: 37 },
  }),
);

const bark = '#7d5636';
const leaves = (x, y, rx, ry, colour = '#4c9a4a') =>
  inked(
    puff(x, y, rx, ry, 9),
    colour,
    spots('#8fd06a', `${x - rx * 0.3},${y - ry * 0.3},7,4,-20 ${x + rx * 0.3},${y - ry * 0.1},6,3.5,20`),
  );
const elderTreant = boss(
  'elderTreant',
  [
    part(
      'backLeaves',
      'body',
      [150, 110],
      sway(2, 0.4),
      leaves(84, 78, 52, 40, '#357a44'),
      leaves(220, 74, 52, 40, '#357a44'),
    ),
    part(
      'farArm',
      'body',
      [200, 160],
      sway(5, 0.2),
      [
        '256,164,6 282,156,4 294,140,2',
        '256,164,6 284,176,4 298,172,2',
        '196,166,18 232,184,13 260,160,10 266,128,3',
      ].map(list => inked(tube(list), darken(bark, 0.12))),
      leaves(268, 122, 17, 13),
    ),
    part(
      'body',
      'root',
      [150, 300],
      breathe(0.015),
      inked(
        blob(
          '98,84! 206,84! 208,170 212,250 244,298! 196,298! 176,280! 160,300! 132,300! 118,282! 100,298! 56,298! 92,248 96,170',
        ),
        bark,
        ['112,110 108,170 114,230 100,276', '196,230 200,262 212,286', '140,250 144,284'].map(list =>
          stroke(list, 3, darken(bark, 0.4)),
        ),
        spots('#2e1c14', '144,148,19,17 188,148,15,16'),
      ),
      inked(
        blob('128,186! 166,178 206,184! 206,222 190,244! 182,234! 166,270! 150,236! 138,246! 126,218'),
        '#9fbf7a',
        fill(blob('144,202! 166,192 190,200! 168,210'), '#2e1c14'),
      ),
      inked(tube('166,152,7 174,174,10'), '#966a44'),
      inked(blob('78,250! 82,234 104,228 114,244!'), '#dc4434', spots('#fff', '92,238,3 104,236,2.4')),
    ),
    eyes('body', 145, 149, { gap: 43, radius: 11, glare: 0.6, white: '#ffe98a', iris: '#f0a020', shine: '#ffd84a' }),
    part(
      'nearArm',
      'body',
      [100, 160],
      sway(-5, 0.2),
      ['50,214,6 28,228,4 24,246,2', '50,214,6 64,238,4 60,254,2', '100,164,18 62,178,14 48,214,10 42,256,3'].map(
        list => inked(tube(list), bark),
      ),
      leaves(84, 152, 26, 17),
    ),
    part(
      'leaves',
      'body',
      [150, 110],
      sway(-1.5, 0.25),
      leaves(150, 66, 82, 50),
      spots('#f0604a', '104,80,6 188,88,6 204,58,6 136,96,5'),
      crown(152, 34, 0.9, 4),
    ),
  ],
  { scale: 1.08 },
);

const pelt = '#77808f';
const wolfKing = boss(
  'wolfKing',
  quadruped({
    fur: pelt,
    paws: '#dfe3ea',
    hips: [72, 176],
    legTop: 215,
    limb: 19,
    neck: [195, 160],
    tailAt: [46, 180],
    tail: inked(
      blob('54,192 14,184 -8,146 2,96! 16,118! 26,108! 36,146 58,166'),
      pelt,
      fill(oval(0, 102, 36, 34), '#dfe3ea'),
    ),
    body: [
      inked(blob('38,186 70,152 150,140 206,156 214,218 170,246 110,232 56,236'), pelt),
      inked(
        blob('176,122 110,134 66,154! 74,196 66,222! 116,226 160,214!'),
        '#b5302f',
        stroke('60,216 116,220 166,206', 9, gold),
        flat(poly('112,166 124,184 112,202 100,184'), gold, 2),
      ),
      inked(
        poly(
          '150,130 200,110 236,170 238,204 222,198 216,232 198,214 184,240 172,210 150,216 154,188 134,178 150,160 134,144',
        ),
        '#dfe3ea',
      ),
    ],
    head: [
      inked(blob('216,92! 236,46! 250,102!'), darken(pelt)),
      inked(blob('222,156! 286,158! 276,178 232,182'), '#c5cad4'),
      fill(poly('226,150 290,146 282,163 232,166'), '#6a1f28'),
      teeth(246, 164, 3, 11, -9),
      inked(
        blob(
          '176,96 214,82 248,100 262,118 298,126 294,148! 240,152 222,178! 196,174 168,172! 176,158! 154,148! 170,130',
        ),
        pelt,
        fill(blob('190,146 236,132 304,134 300,170 200,190'), '#dfe3ea'),
        stroke('212,96 226,138', 2.6, '#e08a8a'),
      ),
      teeth(244, 151, 4, 11, 11, -0.6),
      flat(oval(295, 128, 9, 7), ink),
      inked(blob('170,112! 166,76 176,46! 202,90!'), pelt, fill(poly('177,98 178,66 192,90'), '#e8a0a0')),
      crown(214, 88, 0.72, 8),
    ],
    eyesAt: [231, 116],
    look: { glare: 0.9, white: '#ffe98a', iris: '#f0a020', radius: 11 },
  }),
  { shadow: 120, scale: 1.14 },
);

export default [boar, toadstool, hornet, bandit, elderTreant, wolfKing];
