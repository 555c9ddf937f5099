// What figures are made of: parts and their motions, features of the face, and the shared body plans.
// Everything is drawn facing right in a box of 300, y down, standing at (150, 300).
import {
  blob,
  box,
  clipped,
  curve,
  darken,
  fill,
  flat,
  glow,
  ink,
  inked,
  line,
  mirrored,
  oval,
  placed,
  poly,
  polyline,
  times,
  tube,
} from '../../tools/assets/lib/svg.mjs';

export * from '../../tools/assets/lib/svg.mjs';

export const gold = '#f6c343';
export const steel = '#cdd6e0';
export const bone = '#f4ecd6';
export const leather = '#7a4c2c';

export const enemy = (name, parts, { scale = 1, shadow = 80 } = {}) => ({
  name,
  parts: parts.flat(),
  scale,
  shadow,
  stillFacing: -1,
});
export const boss = (name, parts, { scale = 1.1, shadow = 105 } = {}) => enemy(name, parts, { scale, shadow });

/** A picture that turns about `at` and follows the part named `on`. Parts are listed back to front. */
export const part = (name, on, at, moves, ...art) => ({ name, on, at, moves: [moves].flat(2), art });

/** Light behind the whole body. */
export const halo = (x, y, radius, colour, opacity) => ({
  ...part('halo', 'body', [x, y], [stretch(0.08), widen(0.08)], glow(x, y, radius, colour, opacity)),
  backdrop: true,
});

// Motions. `cycles` counts per loop of the idle animation; a breath is a third of it.

const wave =
  (property, rest) =>
  (amount, phase = 0, cycles = 3) => ({ property, rest, amount, phase, cycles });
export const sway = wave('rotation', 0);
export const bob = wave('y', 0);
export const drift = wave('x', 0);
export const stretch = wave('scaleY', 1);
export const widen = wave('scaleX', 1);
export const breathe = (amount = 0.025, cycles = 3) => [stretch(amount, 0, cycles), widen(-amount * 0.6, 0, cycles)];
export const flicker = (phase = 0) => [stretch(0.09, phase, 8), sway(4, phase, 5)];
const blink = {
  property: 'scaleY',
  keys: [
    [0.6, 1],
    [0.62, 0.08],
    [0.65, 1],
  ],
};

// Faces

function eye(x, y, radius, { iris, white, glare, bead, slit }, inwards) {
  const ball = oval(x, y, radius * 0.84, radius);
  const glint = fill(oval(x + radius * 0.36, y - radius * 0.24, radius * 0.24), '#fff');
  const look = bead
    ? [fill(ball, ink), glint]
    : [
        fill(ball, white),
        clipped(
          ball,
          fill(oval(x + radius * 0.2, y + radius * 0.06, radius * 0.6, radius * 0.76), iris),
          fill(
            oval(x + radius * 0.24, y + radius * 0.06, radius * (slit ? 0.16 : 0.34), radius * (slit ? 0.66 : 0.46)),
            ink,
          ),
          glint,
        ),
        line(ball, ink, 2.6),
      ];
  if (!glare) return look;
  const [outer, inner] = [
    [x - inwards * radius * 1.15, y - radius * 1.0],
    [x + inwards * radius * 1.1, y - radius * (1 - glare * 0.85)],
  ];
  return [
    clipped(poly([outer, inner, [inner[0], y + radius * 1.2], [outer[0], y + radius * 1.2]]), look),
    line(polyline([outer, inner]), ink, 4.6),
  ];
}

/** One eye, or with `gap` a pair, the far one a little smaller. `glare` from 0 to 1 lowers the brows. */
export function eyeArt(x, y, { radius = 12, gap = 0, iris = '#5a3a22', white = '#fff', shine, ...style } = {}) {
  const places = gap
    ? [
        [x, radius, 1],
        [x + gap, radius * 0.9, -1],
      ]
    : [[x, radius, 1]];
  return places.map(([eyeX, size, inwards]) => [
    shine && glow(eyeX, y, size * 2.2, shine, 0.8),
    eye(eyeX, y, size, { iris, white, ...style }, inwards),
  ]);
}

export const eyes = (on, x, y, style) => part(`${on}Eyes`, on, [x, y + 2], blink, eyeArt(x, y, style));
export const stroke = (list, width = 3.4, colour = ink) => line(curve(list), colour, width);
export const blush = (x, y, colour = '#f07a6a') => fill(oval(x, y, 10, 6), colour, 0.45);
export const spots = (colour, list) => list.split(' ').map(spot => fill(oval(...spot.split(',').map(Number)), colour));

/** A row of teeth from x, y; a negative `length` points them up. */
export const teeth = (x, y, count, width, length, slope = 0) =>
  times(count, i =>
    flat(
      poly([
        [x + i * width, y + i * slope],
        [x + (i + 1) * width, y + (i + 1) * slope],
        [x + (i + 0.5) * width, y + (i + 0.5) * slope + length],
      ]),
      '#fff',
      2,
    ),
  );

export function grin(x, y, width, depth, fangs = 4, inside = '#6a1f28') {
  const mouth = blob(
    `${x},${y}! ${x + width / 2},${y + depth * 0.18} ${x + width},${y - 2}! ${x + width * 0.78},${y + depth * 0.85} ${x + width * 0.3},${y + depth * 0.9}`,
  );
  return [
    fill(mouth, inside),
    clipped(
      mouth,
      fill(oval(x + width / 2, y + depth, width * 0.26, depth * 0.36), '#e8747a'),
      teeth(x, y, fangs, width / fangs, depth * 0.55),
    ),
    line(mouth, ink, 3),
  ];
}

// Props

export function crown(x, y, scale = 1, degrees = 0, colour = gold, gem = '#e0483a') {
  const set = d => placed(d, x, y, scale, degrees);
  return inked(
    set(blob('-30,0! -38,-38! -17,-20! 0,-46! 17,-20! 38,-38! 30,0! 0,4')),
    colour,
    line(set(curve('-34,-9 0,-6 34,-9')), darken(colour, 0.3), 2.5),
    flat(set(oval(0, -17, 5.5, 7)), gem, 2),
  );
}

export function flame(x, y, scale = 1, degrees = 0, [outer, inner] = ['#ff7a2a', '#ffdf6a']) {
  const tongue = blob('0,0 -22,-12 -25,-36 -17,-56! -9,-44! -3,-66 10,-86! 13,-58 25,-36 21,-11');
  return [
    flat(placed(tongue, x, y, scale, degrees), outer),
    fill(placed(placed(tongue, 0, -4, 0.56), x, y, scale, degrees), inner),
  ];
}

/** A blade whose grip is at x, y. */
export function sword(x, y, scale = 1, degrees = 20, { blade = steel, curved = false } = {}) {
  const set = d => placed(d, x, y, scale, degrees);
  const shape = curved
    ? blob('-7,-14! -9,-60 -22,-112! 6,-90 14,-52 8,-14!')
    : poly('-9,-14 -10,-84 0,-104 10,-84 9,-14');
  return [
    inked(set(shape), blade, line(set(polyline('0,-18 0,-80')), darken(blade, 0.25), 2)),
    flat(set(box(-4, -12, 8, 34, 3)), leather),
    inked(set(box(-20, -19, 40, 9, 4)), gold),
  ];
}

export const staff = (x, top, colour = leather) =>
  inked(
    tube([
      [x - 6, 296, 4.5],
      [x, 195, 5],
      [x + 5, top, 5.5],
    ]),
    colour,
  );
export const belt = (y, colour = leather) => [
  line(
    curve([
      [100, y],
      [150, y + 6],
      [200, y],
    ]),
    ink,
    17,
  ),
  line(
    curve([
      [100, y],
      [150, y + 6],
      [200, y],
    ]),
    colour,
    12,
  ),
  flat(box(153, y - 3, 17, 17, 3), gold, 2.4),
];

/** A claw whose wrist is at x, y, pointing up. */
export const pincer = (x, y, scale, degrees, colour) =>
  inked(
    placed(blob('0,4 -28,-14 -32,-50 -10,-84! -8,-52 2,-36! 12,-50 18,-72! 34,-42 26,-10'), x, y, scale, degrees),
    colour,
  );

/** Spreads backwards from x, y, or forwards when `side` is -1. */
export function batWing(x, y, scale, degrees, skin, rib, side = 1) {
  const set = d => placed(side > 0 ? d : mirrored(d), x, y, scale, degrees);
  return [
    inked(
      set('M0 0Q-14 -62 -52 -92Q-112 -78 -138 -22Q-110 -34 -98 -6Q-74 -24 -56 8Q-34 -10 -8 22Z'),
      skin,
      ['-52,-90 -84,-54 -98,-6', '-52,-90 -58,-40 -56,8'].map(list => line(set(curve(list)), rib, 3.5)),
    ),
    inked(set(tube('0,4,7 -20,-52,5.5 -52,-92,5')), rib),
  ];
}

export function featherWing(x, y, scale, degrees, colour, tip) {
  const set = d => placed(d, x, y, scale, degrees);
  return inked(
    set(
      blob(
        '6,4 -4,-52 -48,-92 -128,-112! -112,-84 -98,-76! -126,-70! -104,-50 -86,-48! -106,-34! -82,-22 -66,-24! -78,-4! -50,2 -24,18',
      ),
    ),
    colour,
    fill(set(blob('-150,-130 -70,-112 -76,-66 -58,-30 -70,14 -150,0')), tip),
    line(set(curve('-14,-42 -42,-52 -36,-34! -50,-26 -30,-12')), darken(colour, 0.3), 2.5),
  );
}

// Body plans

export const headShape = blob('150,52 198,68 210,116 193,155 150,166 107,153 92,110 104,68');
export const tunicShape = blob('124,158 176,158 187,203 193,250! 150,257 107,250! 113,203');
export const robeShape = blob('126,158 174,158 188,220 208,294! 150,300 92,294! 112,220');

export const skullHead = (colour, ...details) =>
  inked(
    blob('150,52 198,68 211,112 198,140! 192,164! 132,166! 126,146! 100,134 92,104 106,68'),
    colour,
    fill(
      poly('124,96 162,106 160,126 142,133 126,124') +
        poly('174,106 204,96 204,122 190,131 176,125') +
        poly('168,128 174,141 162,141'),
      '#2a1c24',
    ),
    stroke('128,149 196,147', 2.4),
    [144, 157, 170, 183].map(x =>
      stroke(
        [
          [x, 149],
          [x, 166],
        ],
        2.4,
      ),
    ),
    details,
  );

/** Two legs, two arms and a big head. The far hand, at (224, 195), holds `held`; `legs: null` suits a robe. */
export function biped({
  skin,
  sleeves = skin,
  hands = skin,
  legs = skin,
  boots = leather,
  limb = 13,
  torso,
  head,
  look,
  eyesAt = [146, 114],
  behind,
  held,
  offhand,
  hair,
  hover,
}) {
  const leg = (x, colour, shoe) => [
    inked(
      tube([
        [x, 236, limb + 2],
        [x, 280, limb - 1],
      ]),
      colour,
    ),
    inked(placed(blob('-15,-26! 14,-26! 15,-15 28,-8 25,0! -15,0!'), x, 300), shoe),
  ];
  return [
    behind ? part('behind', 'body', [135, 165], sway(3, 0.25), behind) : [],
    hair ? part('hair', 'head', [140, 80], sway(2, 0.3), hair) : [],
    legs
      ? part('legs', 'root', [150, 300], [], leg(168, darken(legs, 0.14), darken(boots, 0.14)), leg(131, legs, boots))
      : [],
    part(
      'farArm',
      'body',
      [175, 175],
      sway(4, 0.15),
      inked(
        tube([
          [172, 176, limb],
          [197, 198, limb - 1],
          [218, 196, limb - 2],
        ]),
        darken(sleeves, 0.1),
      ),
      held,
      inked(oval(224, 195, 13), hands),
    ),
    part('body', 'root', [150, legs ? 250 : 300], hover ? bob(7, 0, 2) : breathe(legs ? 0.03 : 0.018), torso),
    part(
      'nearArm',
      'body',
      [122, 175],
      sway(-5, 0.15),
      inked(
        tube([
          [122, 177, limb + 1],
          [106, 203, limb - 1],
          [111, 224, limb - 2],
        ]),
        sleeves,
      ),
      inked(oval(113, 231, 13), hands),
      offhand,
    ),
    part('head', 'body', [150, 160], [sway(2, 0.2), bob(1.5, 0.12)], head),
    eyes('head', ...eyesAt, { gap: 40, radius: 14, ...look }),
  ].flat();
}

/** Four legs under `body`; `hips` are the x of the hind and fore pair. */
export function quadruped({
  fur,
  paws = darken(fur, 0.4),
  hips = [95, 190],
  legTop = 225,
  limb = 17,
  body,
  tail,
  tailAt,
  head,
  neck,
  eyesAt,
  look,
  wings = [],
}) {
  const leg = (x, colour) =>
    inked(
      blob([
        [x - limb * 1.25, legTop],
        [x, legTop - limb],
        [x + limb * 1.25, legTop],
        [x + limb * 0.7, 282],
        [x + limb * 1.15, 294],
        [x + limb * 0.8, 300],
        [x - limb * 0.6, 300],
        [x - limb * 0.8, 280],
      ]),
      colour,
      fill(box(x - 40, 285, 80, 20), paws),
    );
  return [
    wings,
    part('tail', 'body', tailAt, sway(7, 0.3), tail),
    part(
      'farLegs',
      'root',
      [150, 300],
      [],
      hips.map(x => leg(x + 22, darken(fur, 0.25))),
    ),
    part(
      'legs',
      'root',
      [150, 300],
      [],
      hips.map(x => leg(x - 6, fur)),
    ),
    part('body', 'root', [150, 260], breathe(), body),
    part('head', 'body', neck, [sway(3, 0.2), bob(2, 0.1)], head),
    eyes('head', ...eyesAt, look),
  ].flat();
}

/** Hovers between two wings. `wing(far)` draws one; `beats` is how often they flap per loop. */
export function flyer({ wing, shoulder, beats = 6, reach = 16, body, dangling, eyesAt, look }) {
  return [
    part('farWing', 'body', [shoulder[0] + 18, shoulder[1]], sway(-reach, 0.05, beats), wing(true)),
    dangling ? part('dangling', 'body', [150, 200], sway(6, 0.3), dangling) : [],
    part('nearWing', 'body', shoulder, sway(reach, 0, beats), wing(false)),
    part('body', 'root', [150, 170], [bob(9), sway(2, 0.25)], body),
    eyes('body', ...eyesAt, look),
  ].flat();
}

/** One soft body that squashes on the ground. `behind` and `front` are further parts on it. */
export function squat({ body, eyesAt, look, behind = [], front = [], bounce = 0.04 }) {
  return [behind, part('body', 'root', [150, 300], breathe(bounce), body), eyes('body', ...eyesAt, look), front].flat();
}

/** A neck that rises from `base` and weaves, with a head on it. */
export function serpent(name, { on = 'root', base, neck, nape, head, eyesAt, look, phase = 0 }) {
  return [
    part(`${name}Neck`, on, base, sway(3.5, phase, 2), neck),
    part(name, `${name}Neck`, nape, sway(-6, phase + 0.12, 2), head),
    eyes(name, ...eyesAt, look),
  ];
}
