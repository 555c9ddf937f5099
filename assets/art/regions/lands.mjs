// The six regions, in the order of their ids: colours, skyline, and what grows or lies there.
import { box, curve, downwards, faded, fill, glow, line, oval, polyline, put } from '../../../tools/assets/lib/svg.mjs';
import * as prop from './props.mjs';
import { clouds, hazy, hills, motes, scatter, span, sun, water } from './scenery.mjs';

// The fighters stand in the middle of the picture, so big things keep to the sides.
const aside = ({ x }) => Math.abs(x - span / 2) > 1250;
const near = (seed, count, kinds) => scatter(seed, count, kinds, { y: [6, 16], size: [1.5, 2.2], keep: aside });
const mist = (y, colour, opacity) =>
  downwards(box(0, y - 110, span, 220), [0, colour, 0], [0.6, colour, opacity], [1, colour, 0]);

const forest = {
  id: 1,
  sky: ['#6fbbe0', '#b5e0e0', '#f6f2cc'],
  ground: ['#9ccb62', '#6fa84e'],
  floor: '#3a5a36',
  cell: '#7fa062',
  frame: '#7a4f2e',
  paper: '#dfe0a8',
  tall: [prop.pine(), prop.pine('#357a54'), prop.oak()],
  small: [prop.bush(), prop.rock('#9a9a98', '#7fb85a'), prop.stump(), prop.mushroom()],
  obstacles: [prop.bush(), prop.rock('#9a9a98', '#7fb85a'), prop.stump()],
  litter: [prop.tuft('#5f9a44'), prop.tuft('#b5dc78'), prop.tuft('#5f9a44'), prop.flower(), prop.flower('#f7a5c0')],
  skyline: [
    sun(2050, -330, 84, '#fff3c0'),
    clouds(1, '#ffffff'),
    hazy('#c2e2dc', 0.62, scatter(2, 7, [prop.mountain('#5f8aa8', '#ffffff')], { y: [-70, -50], size: [1.2, 1.9] })),
    hills(3, -150, 44, ['#9cc9a8', '#bfdcb4']),
    hazy('#b5d9b8', 0.6, scatter(4, 84, [prop.pine()], { y: [-96, -66], size: [0.5, 0.85] })),
    hills(5, -74, 18, ['#86bc80', '#9cc982']),
    hazy(
      '#a8d2a0',
      0.3,
      scatter(6, 36, [prop.pine(), prop.pine('#357a54'), prop.oak()], { y: [-30, -4], size: [0.75, 1.25] }),
    ),
    hazy(
      '#a8d2a0',
      0.04,
      near(7, 20, [prop.pine('#2f7450'), prop.oak('#4c9a4a'), prop.pine()]),
      scatter(8, 14, [prop.bush()], { y: [2, 8], size: [0.7, 1.1] }),
    ),
  ],
};

const desert = {
  id: 2,
  sky: ['#58b0cc', '#f2d9a4', '#ffd28a'],
  ground: ['#f2cf86', '#dca75e'],
  floor: '#7a5430',
  cell: '#cfa666',
  frame: '#b5834a',
  paper: '#f3dca4',
  tall: [prop.cactus(), prop.palm(), prop.column(), prop.cactus('#6fae5a')],
  small: [prop.rock('#c98f5a'), prop.urn(), prop.skull()],
  landmark: prop.pyramid(),
  obstacles: [put(0, 0, 0.56, prop.cactus()), prop.rock('#c98f5a'), prop.urn()],
  litter: [
    prop.pebbles('#c9935a'),
    line(curve('-60,0 -20,-8 20,0 60,-8'), '#cf9a56', 5),
    line(curve('-50,0 0,-8 50,0'), '#fbe3a8', 5),
    prop.tuft('#b99a4e'),
  ],
  skyline: [
    sun(1750, -350, 110, '#fff0b8'),
    clouds(11, '#fff6e0', 0.45),
    hills(12, -130, 40, ['#eebb88', '#f7d09a']),
    hazy(
      '#f7d09a',
      0.35,
      [
        [700, 1.6],
        [1040, 1.05],
        [2330, 0.8],
        [3050, 1.45],
      ].map(([x, size]) => put(x, -78, size, prop.pyramid())),
    ),
    hills(13, -92, 36, ['#f0b872', '#e8a866'], { waves: [4, 3, 9] }),
    hazy(
      '#efbb7c',
      0.42,
      scatter(14, 18, [prop.palm(), prop.cactus(), prop.column()], { y: [-44, -24], size: [0.5, 0.85] }),
    ),
    hills(15, -38, 22, ['#f5c77e', '#e5ab62'], { waves: [5, 3, 8] }),
    hazy(
      '#efbb7c',
      0.05,
      near(16, 16, [prop.cactus(), prop.palm(), prop.column()]),
      scatter(17, 9, [prop.rock('#c98f5a')], { y: [4, 8], size: [0.5, 1] }),
    ),
  ],
};

const snowPine = prop.pine('#3a7078', true);
const aurora = (list, colour) => [90, 60, 30].map(width => line(curve(list), colour, width, 0.13));
const snow = {
  id: 3,
  sky: ['#2f4488', '#7f96d2', '#f2cfdc'],
  ground: ['#f2f7ff', '#bcd0ee'],
  floor: '#34496e',
  cell: '#93b0d4',
  frame: '#6f8cb0',
  paper: '#e2ebf3',
  tall: [snowPine, prop.pine('#2f6070', true)],
  small: [prop.crystal('#8fd8f5'), prop.rock('#8794ac', '#f7fbff')],
  landmark: prop.mountain('#8098c4', '#ffffff'),
  obstacles: [put(0, 0, 0.85, prop.crystal('#8fd8f5')), prop.rock('#8794ac', '#f7fbff'), put(0, 0, 0.46, snowPine)],
  litter: [
    prop.pebbles('#aabfe2'),
    line(curve('-50,0 0,-12 50,0'), '#ffffff', 7),
    line(curve('-50,0 0,-10 50,0'), '#aabfe2', 5),
  ],
  skyline: [
    aurora('200,-430 700,-490 1300,-410 1900,-480 2400,-440', '#7affc8'),
    aurora('1700,-380 2300,-420 2900,-480 3600,-410', '#c8a0ff'),
    sun(2250, -400, 52, '#f2f6ff'),
    hazy('#b8b8e0', 0.5, scatter(21, 9, [prop.mountain('#6f82b8', '#ffffff')], { y: [-70, -50], size: [1.3, 1.9] })),
    hazy('#c8cdea', 0.2, scatter(22, 8, [prop.mountain('#7f96c8', '#ffffff')], { y: [-44, -30], size: [0.9, 1.35] })),
    hills(23, -70, 22, ['#e2e8fa', '#c2cfee']),
    hazy('#c2cfee', 0.42, scatter(24, 46, [snowPine], { y: [-36, -6], size: [0.5, 0.95] })),
    hazy(
      '#c2cfee',
      0.05,
      near(25, 18, [snowPine]),
      scatter(26, 7, [prop.crystal('#8fd8f5')], { y: [4, 8], size: [0.5, 0.9] }),
    ),
    motes(27, 150, fill(oval(0, 0, 5), '#fff', 0.8)),
  ],
};

const volcano = {
  id: 4,
  sky: ['#34182c', '#9a3434', '#f59a48'],
  ground: ['#80585a', '#54383e'],
  floor: '#48242a',
  cell: '#8f6058',
  frame: '#5a4448',
  paper: '#e2b898',
  tall: [prop.spire(), prop.deadTree('#3a2a2e')],
  small: [prop.vent(), prop.rock('#5f4a4e'), prop.skull(), prop.crystal('#f0603a')],
  landmark: prop.volcano(),
  obstacles: [put(0, 0, 0.9, prop.vent()), prop.rock('#6a5458'), put(0, 0, 0.85, prop.crystal('#f0603a'))],
  litter: [
    prop.pebbles('#48303a'),
    [
      ['#ff5a1e', 11, 0.35],
      ['#ffb04a', 4, 1],
    ].map(pen => line(polyline('-70,0 -34,-10 -8,4 26,-8 70,2'), ...pen)),
    prop.pebbles('#9a706c'),
  ],
  skyline: [
    clouds(31, '#3a1e2c', 0.5),
    hazy('#d9643c', 0.5, scatter(32, 10, [prop.mountain('#4a2434')], { y: [-80, -60], size: [0.8, 1.3] })),
    [
      [1920, 1.55],
      [520, 1.1],
      [3300, 1.2],
    ].map(([x, size]) => hazy('#c9503a', 0.12, put(x, -70, size, prop.volcano()))),
    water(33, -76, ['#ffc24a', '#f0561e'], '#fff0a0'),
    mist(-90, '#ff8a3a', 0.4),
    hazy('#a83c34', 0.25, scatter(34, 24, [prop.spire(), prop.rock('#4a3640')], { y: [-40, -4], size: [0.45, 0.95] })),
    hazy('#a83c34', 0.02, near(35, 18, [prop.spire('#3a2a34'), prop.deadTree('#2e2028')])),
    motes(36, 70, [glow(0, 0, 16, '#ff9a3a'), fill(oval(0, 0, 3), '#ffe9a0')]),
  ],
};

const mossyTree = prop.deadTree('#4f4238', '#8fae6a');
const swamp = {
  id: 5,
  sky: ['#2c3050', '#4f7a78', '#b5cf96'],
  ground: ['#7f9050', '#546a3e'],
  floor: '#2c4440',
  cell: '#6a8a74',
  frame: '#55503a',
  paper: '#c6d0a4',
  tall: [prop.willow(), mossyTree],
  small: [prop.reeds(), prop.mushroom('#9a5ac8'), prop.lily(), prop.stump()],
  obstacles: [put(0, 0, 0.8, prop.reeds()), put(0, 0, 1.15, prop.mushroom('#9a5ac8')), put(0, 0, 0.48, mossyTree)],
  litter: [
    prop.tuft('#4a6236'),
    prop.tuft('#9aae5e'),
    [fill(oval(0, 0, 84, 13), '#4a7a70'), line(polyline('-40,-2 10,-2'), '#9ac8b0', 3)],
    prop.tuft('#4a6236'),
  ],
  skyline: [
    sun(1900, -360, 92, '#e8f5c0'),
    clouds(41, '#34485a', 0.45),
    hazy('#86aa8a', 0.72, scatter(42, 34, [prop.willow(), mossyTree], { y: [-86, -76], size: [0.7, 1.3] })),
    water(43, -84, ['#8fb896', '#3f6f66'], '#d2e8b8'),
    mist(-100, '#d2e8c0', 0.45),
    hazy(
      '#5f8a7a',
      0.38,
      scatter(44, 15, [prop.willow(), mossyTree], { y: [-44, -20], size: [1, 1.5] }),
      scatter(45, 22, [prop.lily()], { y: [-56, -18], size: [0.5, 0.8] }),
    ),
    mist(-30, '#d2e8c0', 0.22),
    hazy(
      '#3f5f5a',
      0.1,
      near(46, 16, [prop.willow('#3f6a4a'), mossyTree]),
      scatter(47, 20, [prop.reeds()], { y: [2, 8], size: [0.6, 1] }),
    ),
    motes(48, 40, [glow(0, 0, 24, '#e8ff8a'), fill(oval(0, 0, 3.5), '#fbffd0')], [-380, -20]),
  ],
};

const farGull = line('M-26 -8Q-10 -18 0 0Q10 -18 26 -8', '#fff', 5);
const coast = {
  id: 6,
  sky: ['#3f9fe0', '#9adcf2', '#fdf0d8'],
  ground: ['#fbe8b8', '#e8c88a'],
  floor: '#1f5468',
  cell: '#62a8b0',
  frame: '#9a7a54',
  paper: '#cfe6dc',
  tall: [prop.palm(), prop.palm('#58b058')],
  small: [prop.coral(), prop.barrel(), prop.shell(), prop.starfish()],
  landmark: prop.lighthouse(),
  obstacles: [put(0, 0, 0.9, prop.coral()), prop.barrel(), put(0, 0, 1.1, prop.shell())],
  litter: [
    prop.pebbles('#cfb07c'),
    hazy('#f2d9a0', 0.15, put(0, 0, 0.8, prop.starfish())),
    line(curve('-50,0 0,-8 50,0'), '#dcbc80', 5),
    prop.pebbles('#fff6dc'),
    line(curve('-50,0 0,-8 50,0'), '#fff6dc', 5),
  ],
  skyline: [
    sun(2150, -400, 70, '#fff8d0'),
    clouds(51, '#ffffff', 0.9),
    motes(52, 12, farGull, [-460, -260]),
    hazy('#b5e0ea', 0.55, scatter(53, 5, [prop.mountain('#3f8a7a')], { y: [-168, -166], size: [0.4, 0.75] })),
    water(54, -172, ['#2f8fc8', '#3fbcd0', '#8fe8dc'], '#ffffff'),
    hazy(
      '#b5e0ea',
      0.14,
      put(1900, -134, 0.8, prop.ship()),
      put(3020, -170, 1.15, prop.lighthouse()),
      put(2940, -104, 1, prop.rock('#7f8794')),
      put(3030, -100, 1.5, prop.rock('#7f8794', '#6fb05a')),
    ),
    faded(0.9, hills(55, -26, 9, ['#ffffff', '#ffffff'], { waves: [14, 23, 5] })),
    hazy(
      '#b5e0ea',
      0.03,
      near(56, 15, [prop.palm(), prop.palm('#58b058')]),
      scatter(57, 7, [prop.rock('#8f96a0'), prop.coral()], { y: [4, 10], size: [0.5, 0.9] }),
    ),
  ],
};

export const lands = [forest, desert, snow, volcano, swamp, coast];
