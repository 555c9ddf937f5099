import {
  batWing,
  belt,
  biped,
  blob,
  bone,
  boss,
  box,
  crown,
  darken,
  enemy,
  fill,
  flame,
  flat,
  flicker,
  glow,
  gold,
  grin,
  headShape,
  ink,
  inked,
  line,
  oval,
  part,
  poly,
  polyline,
  quadruped,
  skullHead,
  spots,
  squat,
  staff,
  steel,
  stroke,
  sway,
  sword,
  teeth,
  times,
  tube,
  tunicShape,
} from './kit.mjs';

const coal = '#3f3038';
const ember = { glare: 0.8, white: '#fff0a0', iris: '#f08a20', slit: true };
const fissure = list => [line(polyline(list), '#ff5a1e', 7, 0.5), line(polyline(list), '#ffcf5a', 2.6)];

const scarlet = '#e8553c';
const imp = enemy(
  'imp',
  [
    part('wing', 'body', [122, 180], sway(10, 0, 6), batWing(122, 184, 0.68, -6, '#8a3060', '#5a2044')),
    biped({
      skin: scarlet,
      boots: coal,
      limb: 11,
      held: [
        staff(226, 122, coal),
        ['231,130,4 210,118,4 210,84,1.5', '231,130,4 252,118,4 254,84,1.5', '231,132,4 232,72,2'].map(list =>
          inked(tube(list), gold),
        ),
      ],
      behind: [inked(tube('120,238,6 84,262,5 56,246,4 54,224,3'), scarlet), inked(poly('38,228 56,198 70,230'), coal)],
      torso: inked(
        blob('128,158 172,158 186,210 180,250 120,250 114,210'),
        scarlet,
        fill(oval(158, 206, 20, 24), '#f89a6a'),
        fill(box(100, 230, 100, 30), coal),
      ),
      head: [
        inked(tube('186,68,10 204,46,7 198,22,1.5'), darken(bone, 0.1)),
        inked(headShape, scarlet, grin(138, 134, 58, 24, 5)),
        inked(tube('126,68,12 108,46,8 116,18,1.5'), bone),
        inked(
          blob('106,104! 80,92 54,76! 70,116 104,134!'),
          scarlet,
          stroke('70,94 84,112 98,120', 3, darken(scarlet)),
        ),
      ],
      eyesAt: [146, 108],
      look: ember,
    }),
  ],
  { scale: 0.86 },
);

const lavaSlime = enemy(
  'lavaSlime',
  squat({
    bounce: 0.07,
    behind: part(
      'fire',
      'body',
      [146, 156],
      flicker(),
      glow(146, 130, 70, '#ff9a3a', 0.7),
      flame(146, 160, 0.95),
      flame(104, 180, 0.55, -24),
    ),
    body: [
      inked(
        blob('150,144 212,170 238,236 256,278 236,298 150,300 64,298 44,280 62,236 88,170'),
        '#ff7a2a',
        glow(164, 250, 96, '#ffe66a'),
        grin(146, 250, 58, 28, 4, '#7a1c14'),
        spots('#ffe9a0', '92,262,7 108,282,4 226,272,5'),
      ),
      inked(poly('80,186 106,154 146,140 150,164 124,176 112,204 88,210'), coal, fissure('108,160 116,176')),
      inked(poly('166,144 204,160 220,186 192,180 168,164'), coal),
      inked(poly('62,236 80,224 90,242 70,254'), coal),
    ],
    eyesAt: [150, 218],
    look: { gap: 46, radius: 16, glare: 0.7, iris: '#a82818' },
  }),
  { shadow: 110, scale: 1.1 },
);

const newt = '#f0762f';
const salamander = enemy(
  'salamander',
  [
    part('tailFire', 'tail', [24, 172], flicker(0.3), glow(24, 146, 54, '#ff9a3a', 0.7), flame(24, 180, 0.85)),
    part(
      'crest',
      'body',
      [140, 210],
      flicker(0.6)[0],
      [
        [98, 216, 0.5],
        [130, 208, 0.68],
        [164, 208, 0.58],
      ].map(([x, y, size]) => flame(x, y, size, -14)),
    ),
    quadruped({
      fur: newt,
      paws: coal,
      hips: [94, 176],
      legTop: 258,
      limb: 15,
      neck: [195, 225],
      tailAt: [76, 240],
      tail: inked(tube('84,240,24 42,236,17 22,206,11 24,174,5'), newt, spots(coal, '48,228,7 24,204,5')),
      body: inked(
        oval(138, 238, 78, 38),
        newt,
        fill(oval(142, 278, 70, 18), '#ffd98a'),
        spots(coal, '96,224,10,8 128,216,8,7 152,232,11,8 118,242,6'),
      ),
      head: [
        ['190,186,8 164,164,2', '184,204,8 152,194,2', '204,178,8 192,148,2'].map(list => inked(tube(list), '#ffc84a')),
        inked(
          blob('182,196 218,170 262,180 292,212 280,240 230,250 188,236'),
          newt,
          fill(oval(244, 254, 60, 22), '#ffd98a'),
          stroke('212,222 244,232 288,224'),
          spots(ink, '278,206,2.2'),
        ),
        teeth(244, 232, 3, 11, 8, -1.5),
      ],
      eyesAt: [224, 200],
      look: { ...ember, gap: 34, radius: 13 },
    }),
  ],
  { shadow: 115 },
);

const charred = '#d9ccb8';
const cinderSkeleton = enemy(
  'cinderSkeleton',
  [
    part(
      'fire',
      'head',
      [146, 84],
      flicker(),
      glow(146, 60, 70, '#ff9a3a', 0.6),
      flame(116, 92, 0.7, -30),
      flame(150, 76, 0.85, -8),
    ),
    biped({
      skin: charred,
      boots: coal,
      limb: 8,
      held: sword(224, 195, 0.95, 22, { blade: '#ff9a4a' }),
      offhand: [
        inked(oval(104, 226, 31), coal, line(oval(104, 226, 25), '#8a7a78', 4)),
        flat(oval(104, 226, 8), '#ff9a4a'),
      ],
      torso: [
        inked(
          blob('124,160 178,160 184,196 170,226 132,226 118,196'),
          coal,
          glow(154, 196, 38, '#ff8a2a'),
          times(3, i =>
            stroke(
              [
                [116, 174 + i * 17],
                [154, 182 + i * 16],
                [188, 174 + i * 17],
              ],
              7,
              charred,
            ),
          ),
          stroke('154,160 154,228', 7, charred),
        ),
        inked(poly('118,224 184,224 190,258 172,250 160,264 144,250 128,262 112,254'), '#8a2f2a', belt(226, coal)),
      ],
      head: skullHead(charred, fissure('128,56 136,74 126,86')),
      eyesAt: [144, 113],
      look: { gap: 44, radius: 8, white: '#ffe98a', iris: '#ff8a20', shine: '#ff7a2a' },
    }),
  ],
  { scale: 0.94 },
);

const drake = '#cf3a30';
const plates = '#ffcf7a';
const emberDragon = boss(
  'emberDragon',
  [
    quadruped({
      fur: drake,
      paws: coal,
      hips: [88, 170],
      legTop: 244,
      limb: 21,
      neck: [185, 190],
      tailAt: [62, 232],
      wings: [
        part('farWing', 'body', [160, 170], sway(-6, 0.1), batWing(168, 150, 0.95, 30, '#c9602a', '#7a2024')),
        part('wing', 'body', [130, 180], sway(7, 0), batWing(132, 172, 1.12, 10, '#f5923a', '#a82c28')),
      ],
      tail: [inked(poly('-16,200 -6,160 20,194'), gold), inked(tube('70,232,26 26,246,17 2,224,10 2,196,5'), drake)],
      body: [
        [70, 96, 124].map((x, i) =>
          inked(
            poly([
              [x - 14, 204 - i * 11],
              [x - 10, 168 - i * 10],
              [x + 16, 190 - i * 9],
            ]),
            gold,
          ),
        ),
        inked(
          oval(134, 220, 82, 52),
          drake,
          fill(oval(158, 266, 74, 28), plates),
          spots(darken(drake, 0.2), '92,206,7,5 112,196,7,5 112,218,7,5'),
        ),
      ],
      head: [
        inked(
          tube('182,206,34 198,156,27 202,104,25'),
          drake,
          stroke('204,236 220,160 222,110', 26, plates),
          times(5, i =>
            stroke(
              [
                [202, 140 + i * 18],
                [240, 146 + i * 18],
              ],
              2.2,
              '#c98f4a',
            ),
          ),
        ),
        inked(tube('214,60,9 204,30,6 184,12,1.5'), darken(bone, 0.15)),
        inked(blob('212,112! 286,122! 274,142 222,142'), darken(drake, 0.1)),
        fill(poly('216,104 292,104 282,126 224,126'), '#ffb03a'),
        teeth(240, 126, 4, 10, -9),
        inked(
          blob('172,76 204,52 244,60 262,76 298,82 300,108! 236,114 212,134 176,120 150,116! 166,100! 146,88!'),
          drake,
          spots(ink, '286,90,3.5,2.5'),
        ),
        teeth(240, 113, 5, 11, 11, -1),
        inked(tube('190,68,11 168,44,8 138,38,1.5'), bone),
        crown(226, 58, 0.6, 12),
      ],
      eyesAt: [226, 85],
      look: ember,
    }),
    part('breath', 'head', [290, 118], flicker(), flame(288, 118, 0.42, 96)),
  ],
  { shadow: 120 },
);

const plum = '#a83a5a';
const armour = '#4a3a54';
const demonLord = boss(
  'demonLord',
  [
    part('farWing', 'body', [175, 170], sway(-5, 0.1), batWing(172, 160, 0.95, -12, '#5a1c34', '#2e1826', -1)),
    part('wing', 'body', [125, 170], sway(5, 0.1), batWing(126, 164, 1.05, 12, '#7a2440', '#3a1c2e')),
    biped({
      skin: plum,
      sleeves: armour,
      legs: armour,
      boots: coal,
      limb: 16,
      held: [glow(252, 120, 70, '#ff7a2a', 0.7), sword(224, 195, 1.45, 18, { blade: '#ff8a3a' })],
      behind: inked(blob('120,156 180,156 186,286! 150,276! 124,292! 100,276! 66,288! 84,210'), '#b5282c'),
      offhand: [
        inked(poly('98,166 76,134 114,154'), bone),
        inked(blob('92,186! 98,160 124,152 142,176! 118,182'), armour, stroke('92,182 118,178 142,172', 5, gold)),
      ],
      torso: inked(
        tunicShape,
        armour,
        stroke('106,246 150,252 196,246', 6, gold),
        belt(224, '#b5282c'),
        glow(160, 192, 30, '#ff7a2a'),
        flat(poly('160,178 172,192 160,208 148,192'), '#ffb03a', 2.2),
      ),
      head: [
        inked(tube('192,76,13 228,60,12 234,28,7 220,6,1.5'), darken(steel, 0.45)),
        inked(headShape, plum, grin(140, 136, 54, 20, 5)),
        inked(poly('154,162 182,160 170,188'), coal),
        inked(blob('92,112! 96,70 150,48 200,64 210,96! 184,80 166,96! 140,80 112,94'), coal),
        crown(156, 62, 0.95, 3),
        inked(
          tube('114,82,15 76,64,14 70,28,8 88,4,1.5'),
          darken(steel, 0.3),
          ['62,72 86,52', '58,44 84,40'].map(list => stroke(list, 2.4)),
        ),
      ],
      look: { ...ember, shine: '#ffb03a', radius: 13 },
    }),
  ],
  { scale: 1.14 },
);

export default [imp, lavaSlime, salamander, cinderSkeleton, emberDragon, demonLord];
