// The people met on the road, in the order of their ids: a round portrait and a whole figure of each.
import { drawStill } from '../../../tools/assets/lib/figures.mjs';
import {
  belt,
  biped,
  blob,
  blush,
  bone,
  box,
  clipped,
  darken,
  downwards,
  fill,
  flat,
  glow,
  gold,
  grin,
  headShape,
  ink,
  inked,
  leather,
  lighten,
  line,
  outwards,
  oval,
  poly,
  puff,
  put,
  robeShape,
  spots,
  sprite,
  staff,
  star,
  stroke,
  tube,
  tunicShape,
} from '../../figures/kit.mjs';

const smile = stroke('158,142 170,149 183,141');
const face = (skin, ...details) =>
  inked(
    headShape,
    skin,
    blush(130, 138),
    blush(198, 136),
    stroke('170,125 174,131 169,133', 2.4, darken(skin, 0.3)),
    details,
  );
const ear = skin => inked(oval(102, 122, 10, 13), skin);
const brows = (colour, width = 5) => [
  stroke('134,95 146,91 157,94', width, colour),
  stroke('177,94 187,91 197,95', width, colour),
];
const moustache = colour => inked(blob('170,132! 190,130 212,140! 190,149 170,141! 148,150 126,142! 148,130'), colour);
const person = (colour, plan) => ({ colour, scale: 1, shadow: 68, parts: biped(plan) });

const merchant = person('#f0b850', {
  skin: '#e0a878',
  sleeves: '#f3e3c0',
  legs: '#8a3a4a',
  held: [inked(blob('216,200! 232,200! 252,232 244,252 204,252 196,232'), '#c9a66a'), flat(oval(224, 232, 9), gold)],
  behind: [
    inked(box(58, 146, 66, 98, 16), leather, stroke('58,190 124,190', 4, gold)),
    inked(tube('62,138,14 116,138,14'), '#4f9d69'),
  ],
  torso: inked(
    blob('122,158 178,158 198,210 192,252! 150,258 106,252! 102,210'),
    '#f3e3c0',
    fill(poly('96,150 142,156 140,262 96,262') + poly('176,156 204,150 204,262 180,262'), '#2f8a84'),
    belt(228, '#b5402f'),
  ),
  head: [
    face('#e0a878', stroke('162,152 170,155 179,151')),
    ear('#e0a878'),
    moustache('#4a3028'),
    inked(
      blob('84,96 88,50 150,22 208,46 216,90 156,84'),
      '#fbf1da',
      ['88,84 130,60 170,30', '110,92 150,72 200,46', '172,74 214,70'].map(list => stroke(list, 2.6, '#c9b48c')),
    ),
    inked(blob('172,62! 164,30 184,4! 188,36'), '#2fb5a8'),
    flat(oval(172, 68, 10, 12), '#e0483a'),
  ],
});

const blacksmith = person('#e07a4a', {
  skin: '#f0b890',
  legs: '#4a4048',
  limb: 16,
  hands: leather,
  held: [inked(tube('220,216,5 242,124,5'), leather), inked(poly('222,100 276,112 268,148 214,136'), '#8f9aa8')],
  torso: inked(tunicShape, '#6a7a8c', fill(poly('134,160 180,160 192,260 122,260'), leather), belt(226, '#3a2c2a')),
  head: [
    face('#f0b890', brows('#c8582a', 7)),
    ear('#f0b890'),
    inked(
      blob('110,122! 134,136 170,132 208,122! 206,166 186,192! 176,186! 164,204! 152,186! 140,192! 114,164'),
      '#d9682f',
      stroke('158,152 170,157 183,151'),
    ),
    moustache('#e8823f'),
    stroke('96,84 150,72 202,76', 11, '#3a2c2a'),
    [146, 184].map(x => [flat(oval(x, 70, 16, 15), gold), flat(oval(x, 70, 10), '#8fd8f5', 2)]),
  ],
  look: { radius: 12 },
});

const enchantress = person('#9a7ad8', {
  skin: '#ffdfc4',
  sleeves: '#6a48b0',
  legs: null,
  limb: 12,
  held: [
    flat(tube('220,208,3.5 248,140,3'), '#fbf1da'),
    glow(252, 130, 42, '#ffe98a'),
    inked(star(252, 130, 21, 10), gold),
  ],
  hair: inked(blob('110,66 196,62 218,130 212,184 180,168 120,200 76,192 82,120'), '#e86aa0'),
  torso: inked(
    robeShape,
    '#6a48b0',
    stroke('92,288 150,294 208,288', 7, gold),
    stroke('110,212 150,218 190,212', 7, gold),
    [
      [132, 256],
      [176, 244],
      [166, 274],
    ].map(([x, y]) => fill(star(x, y, 8, 3.5), gold)),
  ),
  head: [
    face('#ffdfc4', smile),
    inked(blob('96,146! 88,96 116,60 190,58 214,108! 190,92 170,74! 148,94 116,102'), '#f585b5'),
    inked(
      blob('106,66! 122,26 112,6 78,10! 102,-8 140,-4 170,26 194,60!'),
      '#55389a',
      stroke('104,56 196,49', 12, gold),
      fill(star(142, 22, 9, 4), gold),
    ),
    inked(blob('58,90! 100,64 156,56 206,58 244,76! 200,79 150,78 104,86'), '#55389a'),
  ],
  look: { iris: '#8a4ac0' },
});

const playingCard = (list, x, y, colour) => [flat(poly(list), '#fffaf0'), fill(star(x, y, 8, 5, 2), colour)];
const gambler = person('#4fa878', {
  skin: '#f5c8a0',
  sleeves: '#a82c44',
  legs: '#3a3440',
  boots: '#2e2830',
  hands: '#fffaf0',
  held: [
    playingCard('208,152 234,146 240,186 216,192', 224, 166, ink),
    playingCard('236,146 262,156 246,194 222,184', 243, 168, '#d9382f'),
  ],
  torso: [
    inked(tunicShape, '#a82c44', fill(poly('140,156 182,156 162,226'), '#fffaf0'), spots(gold, '162,232,4')),
    flat(poly('146,166 176,182 176,166 146,182'), ink),
  ],
  head: [
    face('#f5c8a0', stroke('154,146 172,149 188,138'), stroke('176,93 187,87 198,91', 4)),
    inked(blob('94,120! 92,84 120,66 196,70 208,92! 160,80 128,92 114,124!'), '#3a2c34'),
    ear('#f5c8a0'),
    inked(poly('106,72 96,8 184,0 190,64'), '#3a3440', stroke('102,58 192,50', 16, '#d9382f')),
    playingCard('116,30 136,26 140,56 120,60', 128, 42, '#d9382f'),
    inked(tube('84,80,6 150,72,7 214,64,6'), '#3a3440'),
  ],
  look: { glare: 0.3, iris: '#2f8f6a' },
});

const healer = person('#8fd0c0', {
  skin: '#b97a52',
  sleeves: '#fbf6e8',
  legs: null,
  limb: 12,
  held: [
    staff(226, 110, '#c9a66a'),
    glow(232, 92, 46, '#b8ffb0'),
    inked(blob('232,112! 212,92 216,74 232,80! 248,74 252,92'), '#6fd07a'),
  ],
  hair: inked(
    blob('150,36 208,58 224,124 206,178 150,170 90,182 76,116 92,58'),
    '#fbf6e8',
    stroke('84,176 150,166 212,172', 7, '#5fb878'),
  ),
  torso: inked(
    robeShape,
    '#fbf6e8',
    fill(poly('146,160 174,160 182,300 142,300'), '#5fb878'),
    stroke('161,226 161,252', 7, '#fff'),
    stroke('148,239 174,239', 7, '#fff'),
  ),
  head: [
    face('#b97a52', smile),
    inked(blob('96,140! 92,92 120,58 186,56 212,106! 188,92 166,72! 144,94 114,102'), '#4a2c28'),
    [
      [108, 76, '#f7a5c0'],
      [134, 58, '#fff'],
      [164, 53, '#f7a5c0'],
      [192, 64, '#fff'],
    ].map(([x, y, colour]) => [flat(puff(x, y, 12, 12, 5, 0.5), colour, 2), fill(oval(x, y, 4), gold)]),
  ],
});

const devilTrader = person('#8a3050', {
  skin: '#e0584a',
  sleeves: '#35283f',
  legs: '#35283f',
  boots: '#2e2830',
  held: [
    inked(
      box(222, 150, 46, 76, 4),
      '#f3e3c0',
      [166, 178, 190].map(y =>
        stroke(
          [
            [230, y],
            [260, y],
          ],
          2.4,
          leather,
        ),
      ),
      spots('#c8302a', '254,210,7'),
    ),
    inked(tube('220,150,6 270,150,6'), '#e4d1a6'),
  ],
  behind: [
    inked(tube('120,238,5 84,262,4 56,246,4 54,224,3'), '#e0584a'),
    inked(poly('40,228 56,200 68,230'), '#e0584a'),
    inked(poly('130,176 72,130 110,128 190,128 224,134 176,176'), '#a82c34'),
  ],
  torso: inked(
    tunicShape,
    '#35283f',
    fill(poly('140,156 182,156 162,222'), '#fffaf0'),
    fill(poly('157,164 167,164 170,196 162,210 154,196'), gold),
  ),
  head: [
    inked(tube('186,66,9 204,46,6 200,22,1.5'), darken(bone, 0.1)),
    inked(headShape, '#e0584a', grin(146, 138, 44, 16, 5)),
    inked(poly('158,162 180,160 172,186'), '#2e2430'),
    inked(blob('92,116! 96,70 150,48 200,64 209,94! 186,78 166,92! 140,78 114,92'), '#2e2430'),
    inked(tube('128,66,10 112,44,7 120,18,1.5'), bone),
    inked(blob('106,108! 66,86! 78,120 104,136!'), '#e0584a'),
    line(oval(187, 115, 18), gold, 3.5),
    stroke('204,122 210,150 200,176', 2, gold),
  ],
  look: { glare: 0.5, white: '#fff0a0', iris: '#f08a20', slit: true },
});

const whiteHair = '#eef0f2';
const scholar = person('#6f9fd8', {
  skin: '#f5cfae',
  sleeves: '#35588f',
  legs: null,
  held: [
    inked(poly('208,150 256,142 264,204 216,212'), '#a83a34', flat(star(236, 176, 13, 6, 4), gold, 2)),
    flat(poly('256,142 263,147 270,206 264,204'), '#fbf1da', 2),
  ],
  torso: inked(robeShape, '#35588f', stroke('136,160 132,298', 9, gold), stroke('184,160 192,298', 9, gold)),
  head: [
    face('#f5cfae', brows(whiteHair, 8)),
    inked(puff(100, 112, 19, 28, 7), whiteHair),
    inked(
      blob('114,128! 140,138 172,134 206,128! 202,174 166,232! 126,178'),
      whiteHair,
      stroke('160,170 164,204', 2.4, '#b8bec8'),
      stroke('162,155 170,158 178,154'),
    ),
    moustache('#fff'),
    [146, 187].map(x => line(oval(x, 115, 18), '#a8742c', 3.5)),
    inked(blob('104,78! 108,48 196,46 202,76! 152,70'), '#2c3f66'),
    inked(poly('76,46 152,22 228,42 152,62'), '#35588f'),
    stroke('152,42 96,52 92,80', 3.5, gold),
  ],
  look: { radius: 11, iris: '#4a7ab0' },
});

const ranger = person('#7fb85a', {
  skin: '#f0c098',
  sleeves: '#8a6a4a',
  legs: '#5a5040',
  hands: leather,
  held: [
    inked(poly('226,176 206,196 232,190'), '#7a5238'),
    inked(blob('222,170 232,142 246,126 262,136 260,166 240,186'), '#a8764a', fill(oval(256, 160, 10, 20), '#f3e3c0')),
    flat(poly('260,134 274,144 260,147'), gold, 2),
    spots(ink, '252,138,3'),
  ],
  behind: inked(blob('126,156 172,160 160,268! 124,276 100,264! 66,270! 88,204'), '#3f7a4a'),
  torso: [
    inked(tunicShape, '#8a6a4a', belt(224, '#3a2c2a'), stroke('126,164 184,216', 8, '#3a2c2a')),
    inked(poly('114,154 188,154 190,180 170,176 158,194 142,178 118,186'), '#4f9458'),
  ],
  hair: inked(blob('150,34 208,56 222,120 200,170 140,176 88,156 78,100 60,58! 104,46'), '#4f9458'),
  head: [
    face(
      '#f0c098',
      smile,
      spots('#b5764a', '128,132,1.6 135,136,1.6 124,139,1.6'),
      stroke('192,131 205,129', 3.5, '#3f7a4a'),
    ),
    inked(blob('96,130! 92,88 122,56 188,56 213,104! 196,92! 188,76! 166,96! 160,78! 132,100! 116,104'), '#c8582a'),
    [0, 1, 2].map(i => inked(oval(106 + i * 3, 142 + i * 18, 12 - i, 12), '#c8582a')),
  ],
  look: { iris: '#3f8a4a', glare: 0.25 },
});

export const elder = person('#d9a860', {
  skin: '#e8b890',
  sleeves: '#8a6a4a',
  legs: '#5a5040',
  held: staff(226, 120),
  behind: inked(blob('126,156 172,160 160,272! 70,272! 88,204'), '#6a5a48'),
  torso: [inked(tunicShape, '#8a6a4a', belt(226, '#3a2c2a')), inked(puff(148, 166, 46, 18, 10, 0.35), '#d9ccb4')],
  head: [
    face('#e8b890', brows('#d5d8dc', 8)),
    ear('#e8b890'),
    inked(
      blob('112,126! 138,138 172,134 207,126! 202,168 166,196! 122,168'),
      '#d5d8dc',
      stroke('160,154 170,159 181,153'),
    ),
    moustache(whiteHair),
    inked(blob('100,72! 112,36 152,24 192,36 202,70!'), '#8a5638'),
    inked(puff(151, 70, 64, 15, 14, 0.4), '#d9ccb4'),
  ],
  look: { radius: 11 },
});

export const people = [merchant, blacksmith, enchantress, gambler, healer, devilTrader, scholar, ranger];

/** Head and shoulders in a wooden ring; a tall hat may rise out of it. */
function portrait(name, figure) {
  const inside = oval(300, 326, 240);
  const bust = put(-52, 42, 2.25, drawStill({ ...figure, scale: 1.3 }, { shadow: false }));
  return sprite(
    name,
    600,
    600,
    [
      fill(oval(300, 326, 272), ink),
      downwards(oval(300, 326, 263), '#c99a62', '#6b4428'),
      fill(oval(300, 326, 247), ink),
      outwards(inside, lighten(figure.colour, 0.55), figure.colour),
      clipped(inside + box(0, 0, 600, 326), bust),
      line('M57 326A243 243 0 0 0 543 326', ink, 8),
    ],
    { density: 0.8 },
  );
}

export default [
  portrait('narrator', elder),
  ...people.flatMap((figure, i) => [
    portrait(`npc${i + 1}`, figure),
    sprite(`npcFigure${i + 1}`, 560, 560, drawStill(figure), { viewBox: '-15 -15 335 335', density: 0.75 }),
  ]),
];
