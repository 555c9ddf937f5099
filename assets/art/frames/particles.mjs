// White shapes for tinting: plain fills, glows and particles.
import {
  box,
  fill,
  glow,
  line,
  outwards,
  oval,
  palette,
  placed,
  poly,
  puff,
  sideways,
  sprite,
  star,
  times,
} from '../../../tools/assets/lib/svg.mjs';

const white = '#fff';
const rays = times(12, i => placed(poly('0,0 -34,-254 34,-254'), 256, 256, 1, i * 30)).join('');

export default [
  sprite('white', 16, 16, fill(box(0, 0, 16, 16), white)),
  sprite('circle', 192, 192, fill(oval(96, 96, 95), white)),
  sprite('ring', 256, 256, line(oval(128, 128, 118), white, 14)),
  sprite(
    'focusCircle',
    256,
    256,
    [
      [24, 0.2],
      [18, 0.35],
      [11, 1],
    ].map(([width, opacity]) => line(oval(128, 128, 115), palette.gold, width, opacity)),
  ),
  sprite('shadow', 256, 64, outwards(oval(128, 32, 128, 32), [0.7, '#000', 0.3], [1, '#000', 0])),
  sprite('vignette', 960, 540, outwards(box(-210, -120, 1380, 780), [0.45, '#140a08', 0], [1, '#140a08', 0.75]), {
    density: 0.4,
  }),
  sprite('glow', 256, 256, glow(128, 128, 128, white), { density: 0.5 }),
  sprite('spark', 96, 96, [
    glow(48, 48, 40, white, 0.6),
    fill('M48 2Q53 43 94 48Q53 53 48 94Q43 53 2 48Q43 43 48 2Z', white),
  ]),
  sprite('star', 96, 96, [fill(star(48, 51, 41, 20), white), line(star(48, 51, 41, 20), white, 8)]),
  sprite('smoke', 128, 128, outwards(puff(64, 64, 56, 54, 7), [0.5, white], [1, white, 0.7])),
  sprite('rays', 512, 512, outwards(rays, [0.1, white], [1, white, 0])),
  sprite(
    'trail',
    128,
    32,
    [16, 11, 6].map(half => sideways(box(0, 16 - half, 128, 2 * half), [0, white, 0.5], [1, white, 0.5])),
  ),
];
