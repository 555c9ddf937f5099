// The hunter.
import {
  belt,
  biped,
  blob,
  blush,
  box,
  darken,
  flat,
  gold,
  headShape,
  inked,
  leather,
  line,
  oval,
  poly,
  polyline,
  stroke,
  tube,
  tunicShape,
} from './kit.mjs';

const skin = '#ffd9b0';
const hair = '#f5b942';
const cloth = '#3f8ac4';
const cloak = '#c2452f';

const fletching = (x, y) => [
  line(
    polyline([
      [x, y],
      [x + 22, y + 46],
    ]),
    '#d9b382',
    4,
  ),
  flat(
    poly([
      [x - 9, y - 4],
      [x - 3, y - 12],
      [x + 7, y - 11],
      [x + 13, y + 12],
      [x + 3, y + 16],
    ]),
    '#e0583f',
  ),
];

const bow = [
  line(polyline('250,100 184,268'), '#fbf1da', 2.6),
  inked(
    tube('251,94,3 252,120,5 256,160,6.5 232,198,6 222,240,6.5 198,258,5 181,273,3'),
    '#b9772f',
    stroke('240,146 268,148', 5, gold),
    stroke('208,236 228,254', 5, gold),
  ),
];

export const hero = {
  name: 'hero',
  scale: 1,
  shadow: 72,
  stillFacing: 1,
  stillDensity: 2,
  parts: biped({
    skin,
    sleeves: '#f3e3c0',
    legs: '#6a5a48',
    held: bow,
    behind: [
      inked(blob('128,156 170,160 160,262! 128,272 104,262! 84,276 56,258! 86,204'), cloak),
      fletching(58, 128),
      fletching(73, 120),
      inked(tube('80,160,14 104,216,12'), leather, stroke('64,178 98,162', 5, gold)),
    ],
    hair: inked(blob('110,70 150,60 160,150 128,176! 118,166! 98,178! 96,160! 78,160! 86,116'), darken(hair, 0.12)),
    torso: [
      inked(
        tunicShape,
        cloth,
        stroke('108,243 150,250 194,243', 5, gold),
        stroke('178,162 150,196 112,220', 9, leather),
        belt(222),
      ),
      inked(blob('116,152 150,156 186,152 184,172 160,186! 124,176'), cloak),
      flat(oval(160, 177, 7), gold),
    ],
    head: [
      inked(blob('200,100! 232,88! 208,128!'), darken(skin, 0.08)),
      inked(
        headShape,
        skin,
        blush(130, 138),
        blush(197, 136),
        stroke('160,143 170,148 181,142'),
        stroke('170,126 173,131 169,133', 2.4, '#c98a62'),
      ),
      inked(
        blob(
          '92,120! 86,80 112,48 156,40 200,56 216,100! 196,90 184,74! 168,94! 156,76! 132,98! 126,84! 112,108 110,128!',
        ),
        hair,
        stroke('120,66 140,56', 4, '#ffe39a'),
      ),
      inked(blob('112,108! 84,98 54,92! 76,124 110,136!'), skin, stroke('72,104 90,116 104,122', 3, '#e5a582')),
      inked(blob('120,44! 96,14 62,6! 76,36 106,56!'), '#fbf1da', stroke('70,12 94,30 112,50', 2.4)),
      inked(
        blob('82,82! 96,50 128,26 168,26 200,46 226,68! 170,60 124,66'),
        cloak,
        stroke('86,72 126,55 170,49 214,56', 7, gold),
      ),
    ],
    look: { iris: '#2f8f6a' },
    offhand: flat(box(98, 210, 25, 11, 4), leather),
  }),
};

export default [hero];
