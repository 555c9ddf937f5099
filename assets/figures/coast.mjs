import {
  belt,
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
  featherWing,
  fill,
  flat,
  flyer,
  gold,
  grin,
  halo,
  headShape,
  ink,
  inked,
  leather,
  line,
  oval,
  part,
  pincer,
  poly,
  polyline,
  puff,
  skullHead,
  spots,
  squat,
  steel,
  stroke,
  sway,
  sword,
  times,
  tube,
  tunicShape,
} from './kit.mjs';

const carapace = '#ec5f44';
const crab = enemy(
  'crab',
  squat({
    bounce: 0.03,
    behind: [
      part(
        'legs',
        'root',
        [150, 300],
        [],
        [-1, 1].map(side =>
          [46, 68, 90].map(reach =>
            inked(
              tube([
                [150 + side * 40, 256, 8],
                [150 + side * reach, 280 - reach / 4, 7],
                [150 + side * (reach + 14), 298, 2.5],
              ]),
              darken(carapace, 0.18),
            ),
          ),
        ),
      ),
      part(
        'bigClaw',
        'body',
        [210, 235],
        sway(7, 0.2),
        inked(tube('208,238,11 244,222,11 250,194,11'), carapace),
        pincer(250, 200, 1.15, 8, carapace),
      ),
      part(
        'smallClaw',
        'body',
        [90, 235],
        sway(-8, 0.5),
        inked(tube('92,238,10 62,226,9 56,204,9'), carapace),
        pincer(56, 208, 0.78, -14, carapace),
      ),
    ],
    body: [
      [140, 180].map(x => [
        inked(
          tube([
            [x, 206, 7],
            [x, 170, 6],
          ]),
          carapace,
        ),
        inked(oval(x, 164, 17, 19), carapace),
      ]),
      inked(
        blob('74,232! 92,218! 94,202! 114,200 150,192 188,200 208,202! 210,218! 228,232! 204,266 150,280 96,266'),
        carapace,
        fill(oval(154, 284, 66, 24), '#fbd9b0'),
        grin(138, 226, 46, 20, 4),
        spots('#ffa58a', '108,222,6 122,210,3.5 198,220,4'),
      ),
    ],
    eyesAt: [141, 164],
    look: { gap: 40, radius: 14, glare: 0.6, iris: '#2f4a6a' },
  }),
  { shadow: 112 },
);

const jelly = '#e08ae0';
const jellyfish = enemy(
  'jellyfish',
  [
    halo(150, 140, 115, '#ffc0ff', 0.45),
    ...[100, 200, 125, 176, 150].map((x, i) =>
      part(
        `arm${i}`,
        'body',
        [x, 170],
        sway(9, i * 0.21),
        inked(
          tube([
            [x, 168, 9],
            [x - 9, 198, 8],
            [x + 7, 226, 6],
            [x - 7, 250 + i * 2, 4],
            [x + 2, 262 + i * 4, 2],
          ]),
          i < 2 ? '#9a7ae0' : '#f5b5ec',
        ),
      ),
    ),
    part(
      'body',
      'root',
      [150, 150],
      [bob(10, 0, 2), breathe(0.05, 2)],
      inked(puff(150, 172, 76, 17, 12, 0.4), '#f8c8f2'),
      inked(
        blob('78,160 92,96 150,66 208,96 222,160 150,172'),
        jelly,
        spots('#fbdcf8', '110,102,13,9,-40 134,84,6,4 196,104,6'),
        stroke('156,154 166,150 176,154'),
        blush(122, 148, '#ff5a9a'),
      ),
    ),
    eyes('body', 144, 130, { gap: 42, radius: 14, glare: 0.55, iris: '#5a3ab0' }),
    part(
      'sparks',
      'body',
      [150, 200],
      sway(5, 0, 9),
      [
        '236,176 222,202 234,202 226,226 252,194 240,194 250,176',
        '62,190 50,212 60,212 54,232 76,206 66,206 74,190',
      ].map(list => flat(poly(list), '#ffe85a', 2)),
    ),
  ],
  { shadow: 62 },
);

const feathers = '#fbfcff';
const gull = enemy(
  'gull',
  flyer({
    shoulder: [140, 160],
    reach: 17,
    wing: far =>
      featherWing(far ? 164 : 142, 160, far ? 0.9 : 1.02, far ? 48 : 12, far ? '#a8b5c8' : '#d0d9e6', '#3f485c'),
    dangling: [134, 158].map(x => [
      flat(
        tube([
          [x, 204, 4],
          [x - 8, 236, 3.5],
        ]),
        '#f5923a',
      ),
      flat(
        poly([
          [x - 8, 232],
          [x + 8, 252],
          [x - 18, 254],
        ]),
        '#f5923a',
      ),
    ]),
    body: [
      inked(poly('108,170 48,172 62,186 50,200 70,202 66,216 116,204'), '#d0d9e6'),
      inked(
        blob('94,184 130,152 172,142 184,108 216,98 240,124 230,166 200,206 140,218'),
        feathers,
        stroke('126,178 150,194 178,180', 3, '#b5c0d2'),
      ),
      inked(blob('230,142! 272,150! 230,156!'), '#e8a02f'),
      inked(blob('230,124! 268,126 288,146! 264,140 228,144!'), '#ffc83f', spots('#e0483a', '268,136,4')),
      inked(poly('182,116 156,104 164,122 152,136'), '#d9482f'),
      inked(blob('178,122! 186,100 214,92 236,110! 204,110'), '#d9482f', spots('#fff', '198,104,2.5 216,101,2.5')),
    ],
    eyesAt: [214, 128],
    look: { glare: 0.8, radius: 11, white: '#fff6c8', iris: '#3f485c' },
  }),
  { shadow: 66 },
);

const tanned = '#d9986a';
const deckhand = enemy(
  'deckhand',
  biped({
    skin: tanned,
    legs: '#3f5a88',
    boots: leather,
    limb: 15,
    held: [inked(tube('218,226,5 246,96,5'), leather), inked(tube('245,102,5 252,66,5 274,60,4 280,82,1.5'), steel)],
    torso: inked(
      tunicShape,
      '#fbf1da',
      times(4, i =>
        stroke(
          [
            [100, 170 + i * 17],
            [150, 175 + i * 17],
            [200, 170 + i * 17],
          ],
          8,
          '#2f5fa0',
        ),
      ),
      belt(236, '#c8402f'),
    ),
    head: [
      inked(
        headShape,
        tanned,
        fill(blob('100,128 132,136 168,130 212,128 200,170 110,170'), '#5a3a2a', 0.5),
        grin(148, 140, 40, 16, 4),
        stroke('108,84 212,122', 4),
        fill(oval(188, 114, 15, 14), ink),
      ),
      inked(oval(102, 122, 10, 13), tanned),
      line(oval(100, 142, 8), gold, 4),
      inked(poly('100,88 62,78 74,98 58,122 98,104'), '#c8402f'),
      inked(
        blob('90,104! 100,62 150,44 198,60 211,94! 152,86'),
        '#d9482f',
        spots('#fbf1da', '122,72,5 154,60,5 184,74,5 148,78,3'),
      ),
    ],
    look: { gap: 0, glare: 0.7 },
  }),
);

const mantle = '#9a4ab0';
function tentacle(name, list, phase, colour = mantle) {
  const spine = list.split(' ').map(point => point.split(',').map(Number));
  return part(
    name,
    'root',
    spine[0],
    sway(5, phase, 2),
    inked(
      tube(list),
      colour,
      spine
        .slice(1, -1)
        .map(([x, y, radius]) => flat(oval(x + radius * 0.25, y + radius * 0.2, radius * 0.42), '#fbc8dc', 1.8)),
    ),
  );
}
const kraken = boss(
  'kraken',
  squat({
    bounce: 0.025,
    behind: [
      tentacle('farLeft', '100,276,22 44,244,19 26,190,15 42,142,11 28,108,7 8,112,2', 0.1, darken(mantle, 0.15)),
      tentacle(
        'farRight',
        '200,276,22 256,244,19 274,190,15 258,140,11 274,102,7 296,104,2',
        0.55,
        darken(mantle, 0.15),
      ),
    ],
    body: [
      inked(
        blob('140,40 206,66 226,136 212,204 222,270 150,290 80,270 90,204 68,130 84,68'),
        mantle,
        spots('#c07ad0', '106,96,13,10 130,70,7 96,132,7 196,96,8'),
        grin(136, 212, 62, 34, 5),
        stroke('196,136 206,176', 2.6, '#e8b0e8'),
      ),
      crown(150, 54, 1.05, 5, gold, '#2fd5c8'),
    ],
    eyesAt: [138, 172],
    look: { gap: 52, radius: 20, glare: 0.8, white: '#ffe98a', iris: '#f0802a', slit: true },
    front: [
      tentacle('left', '124,266,21 84,282,17 46,280,13 26,258,8 38,242,2', 0.35),
      tentacle('right', '180,266,21 220,282,17 258,280,13 280,258,8 268,240,2', 0.8),
      part('foam', 'root', [150, 300], breathe(0.08), inked(puff(150, 292, 62, 12, 12, 0.45), '#d8f6fa')),
    ],
  }),
  { shadow: 130, scale: 1.12 },
);

const spectre = '#b5f2e0';
const navy = '#2f4a6e';
const ghostCaptain = boss(
  'ghostCaptain',
  [
    halo(150, 160, 145, '#5fffd0', 0.4),
    part(
      'tail',
      'body',
      [150, 240],
      sway(9, 0.3),
      inked(blob('116,230 186,230 170,270 128,290 84,280! 116,264'), '#7fe0c8'),
    ),
    biped({
      skin: spectre,
      sleeves: navy,
      legs: null,
      hover: true,
      limb: 15,
      held: sword(224, 195, 1.15, 26, { blade: '#c8fff0', curved: true }),
      behind: inked(poly('124,158 170,158 140,262 116,250 100,268 88,246 62,254 90,200'), darken(navy, 0.2)),
      offhand: [
        inked(tube('113,240,4 112,260,4 126,270,3.5 136,256,1.5'), gold),
        inked(box(100, 222, 26, 22, 6), leather),
        inked(oval(118, 170, 20, 10, -20), gold),
      ],
      torso: inked(
        tunicShape,
        navy,
        fill(poly('146,156 176,156 180,260 148,260'), '#a82c34'),
        stroke('145,156 147,260', 4, gold),
        stroke('177,156 181,260', 4, gold),
        belt(226, ink),
        flat(puff(162, 176, 13, 18, 6), '#fbf1da', 2),
      ),
      head: [
        skullHead(spectre),
        inked(
          blob('58,88! 84,46 116,44 152,12 192,40 222,42 246,84! 198,78 152,70 104,82'),
          '#2a2c44',
          stroke('62,84 104,77 152,65 198,73 242,80', 6, gold),
          line(polyline('142,58 170,42') + polyline('142,42 170,58'), bone, 4),
          fill(oval(156, 40, 10, 9), bone),
          spots(ink, '152,40,2.4 160,40,2.4'),
        ),
        inked(blob('108,50! 84,16 46,14! 62,42 92,58!'), '#d9482f'),
      ],
      eyesAt: [144, 113],
      look: { gap: 44, radius: 8, white: '#e0fff6', iris: '#20e0b0', shine: '#4fffd0' },
    }),
  ],
  { shadow: 80, scale: 1.12 },
);

export default [crab, jellyfish, gull, deckhand, kraken, ghostCaptain];
