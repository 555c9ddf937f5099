// The pieces that are people, as busts in the manner of the figures, and a few things the icon set lacks.
import { drawStill } from '../../../tools/assets/lib/figures.mjs';
import {
  blob,
  blush,
  bone,
  box,
  crown,
  darken,
  eyeArt,
  fill,
  flame,
  flat,
  glow,
  gold,
  grin,
  headShape,
  ink,
  inked,
  leather,
  line,
  oval,
  poly,
  puff,
  skullHead,
  spots,
  sprite,
  star,
  steel,
  stroke,
  sword,
  tube,
  featherWing,
} from '../../figures/kit.mjs';

const [fair, tanned, dark] = ['#ffd9b0', '#dfa070', '#a86e48'];
const [red, blue, green, plum] = ['#cf4030', '#3f7fc4', '#4f9d69', '#6a48b0'];

const sticker = (name, ...art) =>
  sprite(`piece${name}`, 200, 200, drawStill({ scale: 0.9, parts: [{ art }] }, { shadow: false }), {
    viewBox: '52 4 212 212',
  });

function bust(name, { skin = fair, cloth, behind, face = smile, head, over, held, look }) {
  return sticker(
    name,
    behind,
    inked(blob('94,206! 104,174 150,156 196,174 206,206!'), cloth),
    head ?? inked(headShape, skin, blush(128, 138), face),
    look !== null && eyeArt(146, 114, { gap: 40, radius: 14, ...look }),
    over,
    held,
  );
}

const smile = stroke('158,143 170,150 183,142', 4);
const frown = stroke('158,149 170,144 183,148', 4);
const stern = { glare: 0.6 };

const beard = colour =>
  inked(blob('110,124! 138,138 172,134 208,124! 202,168 166,192! 122,168'), colour, stroke('160,152 170,156 181,151'));
const moustache = colour => inked(blob('170,132! 190,130 212,140! 190,149 170,141! 148,150 126,142! 148,130'), colour);
const fringe = colour =>
  inked(blob('94,128! 88,86 114,52 158,44 198,58 213,102! 194,90! 184,76! 166,94! 156,78! 132,98! 114,104'), colour);
const longHair = colour => inked(blob('110,62 196,60 218,130 210,184 120,190 80,184 82,116'), colour);
const helm = (colour, trim = darken(colour, 0.3)) =>
  inked(
    blob('88,140! 90,78 150,40 202,64 213,98! 160,90 120,98! 116,142!'),
    colour,
    stroke('118,92 160,84 214,92', 9, trim),
  );
const plume = colour => inked(blob('158,46! 146,18 106,14 74,52! 108,42 128,54!'), colour);
const hood = colour => inked(blob('150,30 208,54 224,120 202,172 140,178 88,158 76,100 62,50! 104,42'), colour);
const cowl = colour => inked(blob('92,120! 94,72 150,44 202,62 215,104! 166,82 122,94'), colour);
const veil = colour => inked(blob('94,122! 132,134 172,132 211,126! 196,160 150,174 106,158'), colour);
const wizardHat = (colour, band) => [
  inked(blob('106,72! 122,38 114,22 84,26! 104,12 140,14 170,38 194,68!'), colour, stroke('104,63 196,58', 11, band)),
  inked(blob('68,94! 104,72 156,64 206,66 238,82! 200,85 150,84 104,92'), colour),
];
const greatHelm = (colour, trim) =>
  inked(
    blob('150,46 200,62 212,116 204,164! 150,172 98,160! 90,110 102,64'),
    colour,
    stroke('168,46 170,172', 11, trim),
    fill(box(118, 102, 92, 17, 6), ink),
    spots(ink, '138,140,3.5 150,142,3.5 188,142,3.5 198,140,3.5'),
  );

const hand = (colour, x = 226, y = 186) => inked(oval(x, y, 13), colour);
const spear = [inked(tube('224,204,4.5 236,78,4.5'), leather), inked(poly('240,26 252,68 236,86 224,66'), steel)];
const blade = (options, degrees = 10) => sword(228, 186, 1, degrees, options);
const shield = (colour, emblem) => [
  inked(blob('184,132! 220,122! 256,132! 250,180 220,208! 190,180'), colour),
  flat(star(220, 162, 22, 10, 4), emblem, 2.4),
];
const orbStaff = colour => [
  inked(tube('228,204,4.5 236,128,4.5'), leather),
  glow(237, 116, 27, colour),
  inked(oval(237, 116, 16), colour),
];
const axe = [
  inked(tube('222,204,5 234,92,5'), leather),
  inked(blob('230,104! 256,88! 261,122 250,154! 228,132!'), steel),
];
const coin = (x, y) => inked(oval(x, y, 24), gold, line(oval(x, y, 15), darken(gold, 0.25), 3));
const night = '#35304a';

export default [
  bust('Recruit', {
    cloth: blue,
    over: [
      fringe('#8a5632'),
      inked(blob('100,82! 112,46 152,34 192,46 204,78!'), steel),
      inked(tube('82,88,6 150,78,7 218,82,6'), darken(steel, 0.12)),
    ],
    held: [spear, hand(fair)],
  }),
  bust('Captain', {
    skin: tanned,
    cloth: blue,
    look: stern,
    face: [],
    over: [plume(red), helm(steel, gold), moustache('#4a3028')],
    held: [blade(), hand(steel)],
  }),
  bust('Shieldbearer', {
    skin: dark,
    cloth: green,
    look: stern,
    face: frown,
    over: helm('#8f9aa8'),
    held: shield(blue, '#fbf1da'),
  }),
  bust('Marshal', {
    cloth: red,
    look: stern,
    over: [beard('#e4e6ea'), plume('#fbf1da'), helm('#4a5878', gold), inked(oval(108, 182, 24, 13, -25), gold)],
    held: [
      inked(tube('224,204,4 228,40,4'), gold),
      inked(poly('230,44 257,50 246,72 257,96 229,96'), red),
      hand(steel),
    ],
  }),
  bust('Centurion', {
    skin: tanned,
    cloth: red,
    look: stern,
    face: frown,
    behind: inked(
      blob('82,84! 96,32 150,10 204,28 222,76! 150,60'),
      red,
      [112, 138, 164, 190].map(x =>
        stroke(
          [
            [x, 10],
            [150, 90],
          ],
          2.4,
          darken(red),
        ),
      ),
    ),
    over: helm(gold),
    held: [blade(), hand(tanned)],
  }),
  bust('Paladin', {
    cloth: '#fbf1da',
    look: null,
    behind: [glow(150, 100, 96, gold), featherWing(104, 96, 0.42, 24, '#fff', '#ffe9a8')],
    head: greatHelm('#eef2f8', gold),
    held: [blade({ blade: '#fff3b0' }), hand(gold)],
  }),
  bust('Lancer', {
    cloth: green,
    look: null,
    behind: plume(green),
    head: greatHelm('#9aa6b8', '#6a7488'),
    held: [
      inked(
        poly('212,172 246,16 246,178'),
        '#fbf1da',
        [70, 110, 150].map(y =>
          stroke(
            [
              [210, y + 8],
              [254, y - 8],
            ],
            14,
            red,
          ),
        ),
      ),
      hand(steel),
    ],
  }),
  bust('IronQueen', {
    cloth: '#8f9aa8',
    look: { glare: 0.35, iris: blue },
    behind: longHair('#3a3048'),
    over: [fringe('#4a3c5c'), crown(152, 60, 1.05, 2, steel, blue)],
    held: shield(plum, gold),
  }),
  bust('Mercenary', {
    skin: tanned,
    cloth: leather,
    look: { gap: 0, glare: 0.6 },
    face: [stroke('108,86 212,122', 4), fill(oval(188, 114, 15, 14), ink)],
    over: [beard('#4a3028'), fringe('#4a3028')],
    held: coin(230, 180),
  }),
  bust('GuildBaron', {
    cloth: plum,
    face: [],
    over: [
      moustache('#b8bcc4'),
      line(oval(187, 115, 18), gold, 4),
      inked(blob('160,48! 186,18 226,16! 206,44'), '#fbf1da'),
      inked(blob('80,84 100,46 156,38 212,56 212,82 150,82'), '#a82c44', stroke('84,82 150,78 212,80', 8, gold)),
      inked(puff(148, 178, 46, 13, 10), '#fbf1da'),
    ],
    held: [coin(234, 158), coin(224, 184)],
  }),
  bust('Vampire', {
    skin: '#e4dcf0',
    cloth: night,
    look: { glare: 0.6, iris: '#d9282f' },
    face: grin(146, 138, 44, 18, 3),
    behind: inked(poly('110,196 62,112 110,134 196,134 244,112 196,196'), '#b5202f'),
    over: inked(blob('92,122! 94,72 150,44 200,62 210,98! 186,76 166,98! 140,78 114,94'), '#2e2838'),
  }),
  bust('Shambler', {
    skin: '#9fc48a',
    cloth: '#6a6a80',
    look: { white: '#fff6c8', iris: '#b8b088' },
    face: [
      grin(146, 140, 42, 18, 3),
      stroke('108,100 116,140', 3),
      stroke('104,112 118,109', 3),
      stroke('106,128 122,125', 3),
    ],
    over: inked(poly('98,84 102,52 122,58 134,36 152,52 176,38 182,58 204,66 196,82 150,72'), '#4a4a44'),
  }),
  bust('Necromancer', {
    cloth: '#2f4a44',
    behind: hood('#2f4a44'),
    skin: '#c5d2c0',
    face: frown,
    look: { glare: 0.8, white: '#e0ffd0', iris: '#4fd83f', shine: '#7fff5a' },
    over: cowl('#3c5c54'),
    held: orbStaff('#8fff6a'),
  }),
  bust('Reaper', {
    cloth: night,
    behind: [inked(tube('226,204,4.5 238,26,4.5'), leather), hood(night)],
    head: skullHead(bone),
    look: { gap: 42, radius: 7, white: '#ffb0a0', iris: red },
    over: [cowl('#443e5c'), inked(blob('246,18! 190,12 138,40! 194,34 244,46!'), steel)],
  }),
  bust('NightBlade', {
    cloth: night,
    look: stern,
    face: [],
    behind: inked(poly('98,88 60,74 70,98 58,124 98,106'), plum),
    over: [cowl('#443e68'), veil('#443e68')],
    held: [blade(), hand(night)],
  }),
  bust('Assassin', {
    skin: tanned,
    cloth: '#7a2030',
    look: { glare: 0.9, iris: '#e8a020' },
    face: [],
    behind: hood('#a82c3a'),
    over: [cowl('#b83442'), veil(night)],
    held: [blade({ curved: true, blade: '#b8f090' }, 16), hand(night)],
  }),
  bust('ShadowMaster', {
    cloth: '#3a2860',
    behind: [glow(152, 110, 104, '#b07aff'), hood('#4a3080')],
    head: inked(headShape, '#1e1628'),
    look: { glare: 0.9, white: '#f0dcff', iris: '#b07aff', shine: '#b07aff' },
    over: cowl('#5a3c98'),
    held: flat(star(228, 176, 32, 10, 4, 20), steel),
  }),
  bust('Alchemist', {
    cloth: '#2f8a84',
    over: [inked(puff(150, 66, 66, 30, 11, 0.4), '#f08a3a'), [146, 187].map(x => line(oval(x, 115, 19), '#a8742c', 6))],
    held: [
      inked(
        blob('220,130! 238,130! 238,154 256,188 229,205 202,188 220,154'),
        '#d8f2f8',
        fill(box(196, 168, 70, 44), '#7fe04a'),
      ),
      flat(oval(234, 114, 6), '#7fe04a', 2),
    ],
  }),
  bust('Cook', {
    skin: tanned,
    cloth: '#fbf6e8',
    face: [],
    over: [
      moustache('#4a3028'),
      inked(puff(150, 44, 62, 30, 8), '#fff'),
      inked(box(104, 60, 96, 26, 6), '#fff'),
      flat(poly('138,168 180,168 160,194'), red),
    ],
    held: [inked(tube('226,204,4 236,128,4'), '#c99a62'), inked(oval(238, 112, 14, 21), '#c99a62'), hand(tanned)],
  }),
  bust('BigEater', {
    cloth: '#e9893b',
    head: inked(
      blob('150,54 196,70 218,126 200,164 150,172 100,162 82,124 104,70'),
      fair,
      blush(116, 138),
      grin(138, 134, 54, 30, 6),
    ),
    look: { bead: true, radius: 10 },
    over: fringe('#c8582a'),
    held: [inked(tube('222,202,6 234,160,5'), bone), inked(oval(235, 140, 21, 29, 12), '#b5602f')],
  }),
  bust('Berserker', {
    cloth: leather,
    look: { glare: 1, iris: red },
    face: stroke('118,104 126,136', 7, blue),
    over: [
      beard('#e06a2a'),
      grin(148, 144, 42, 20, 4),
      inked(tube('198,66,10 220,46,7 216,18,1.5'), bone),
      helm('#8f9aa8'),
      inked(tube('108,72,12 80,54,9 82,18,1.5'), bone),
    ],
    held: axe,
  }),
  bust('PowderRunner', {
    cloth: '#c9a066',
    face: [grin(150, 140, 36, 16, 5), fill(oval(124, 134, 14, 9), ink, 0.3)],
    over: [fringe('#3a2c2a'), inked(blob('94,88! 110,52 156,42 200,58 208,82! 152,76'), red)],
    held: [
      inked(
        box(200, 148, 54, 58, 14),
        '#b07a44',
        stroke('198,164 256,164', 5, night),
        stroke('198,192 256,192', 5, night),
      ),
      stroke('228,148 236,132'),
      flame(238, 134, 0.36),
    ],
  }),
  bust('FieldMedic', {
    skin: dark,
    cloth: '#fbf6e8',
    behind: longHair('#3a2824'),
    over: [
      fringe('#3a2824'),
      inked(
        blob('96,84! 106,44 152,32 198,44 208,82! 152,74'),
        '#fbf6e8',
        stroke('158,44 158,66', 8, green),
        stroke('147,55 169,55', 8, green),
      ),
    ],
    held: inked(blob('228,206! 202,180 206,158 228,164! 250,158 254,180'), red),
  }),
  bust('DrillMaster', {
    skin: '#f0a888',
    cloth: '#5f7048',
    look: { glare: 1 },
    face: grin(146, 136, 46, 28, 5),
    over: [inked(poly('100,80 104,52 196,48 204,78'), '#9a9a98'), stroke('96,84 150,78 206,82', 10, red)],
    held: inked(blob('200,150! 232,136 254,112! 256,184! 232,166 200,162!'), gold),
  }),
  bust('Apprentice', {
    cloth: blue,
    look: { iris: blue },
    over: [fringe('#f5c04a'), wizardHat(blue, '#fbf1da')],
    held: [flat(tube('222,202,3.5 238,146,3'), leather), inked(star(240, 134, 19, 9), gold), hand(fair)],
  }),
  bust('Archmage', {
    skin: dark,
    cloth: plum,
    look: { glare: 0.4, iris: '#e8a020' },
    behind: [glow(152, 110, 104, gold), longHair('#eef0f6')],
    over: [beard('#eef0f6'), wizardHat(plum, gold)],
    held: orbStaff('#ff9a4a'),
  }),

  sticker(
    'TreasureChest',
    inked(
      blob('72,110! 80,56 158,40 236,56 244,110!'),
      '#8a5030',
      stroke('100,40 96,112', 12, gold),
      stroke('216,40 220,112', 12, gold),
    ),
    inked(puff(158, 116, 80, 22, 13), gold),
    flat(poly('118,84 138,98 126,118 108,104'), '#4fd0f0'),
    inked(box(70, 120, 176, 78, 10), '#a8643a', stroke('96,120 96,200', 12, gold), stroke('220,120 220,200', 12, gold)),
    inked(box(142, 116, 32, 42, 8), gold),
    fill(oval(158, 136, 5, 8), ink),
  ),
  sticker(
    'Ooze',
    inked(
      blob('158,52 214,82 232,150 250,186 226,200 158,202 90,200 66,186 84,150 102,82'),
      '#4fd0a0',
      spots('#c8ffe8', '122,90,13,8,-40 104,170,7 214,180,5'),
      stroke('154,160 170,170 188,159', 4),
    ),
    eyeArt(148, 126, { gap: 44, radius: 16 }),
  ),
  sticker(
    'Phoenix',
    glow(158, 116, 104, gold),
    flame(132, 168, 0.7, -140),
    featherWing(166, 134, 0.68, 42, '#f0602a', gold),
    featherWing(150, 144, 0.72, 4, '#ff8a2f', gold),
    flame(200, 84, 0.5, -30),
    inked(
      blob('120,156 160,126 182,82 214,78 226,108 206,154 160,178'),
      '#e8442f',
      fill(oval(200, 154, 24, 34, 30), gold),
    ),
    inked(poly('222,90 252,104 222,112'), gold),
    eyeArt(206, 98, { radius: 9, glare: 0.5 }),
  ),
];
