// Glyphs for buttons, the gamepad's marks, toggles and the pointer.
import {
  box,
  darken,
  downwards,
  fill,
  group,
  ink,
  lettering,
  lighten,
  line,
  oval,
  palette,
  poly,
  polyline,
  sprite,
  star,
} from '../../../tools/assets/lib/svg.mjs';

const { cream, orange, green, gold, darkWood } = palette;

/** Cream in ink: `strokes` are drawn with a broad pen, `solids` are filled, `marks` are inked on top. */
function glyph(name, { strokes = '', solids = '', marks = [], turn = 0, colour = cream, pen = 17 }) {
  return sprite(
    name,
    128,
    128,
    group(
      `rotate(${turn} 64 64)`,
      line(strokes, ink, pen + 13),
      line(solids, ink, 19),
      line(strokes, colour, pen),
      fill(solids, colour),
      line(solids, colour, 6),
      marks,
    ),
  );
}

const chevron = polyline('48,24 88,64 48,104');
const tick = polyline('26,68 52,94 102,36');
const speaker = poly('16,50 36,50 62,26 62,102 36,78 16,78');
const teeth = [0, 45, 90, 135]
  .map(degrees => {
    const [dx, dy] = [Math.cos((degrees * Math.PI) / 180) * 41, Math.sin((degrees * Math.PI) / 180) * 41];
    return polyline([
      [64 - dx, 64 - dy],
      [64 + dx, 64 + dy],
    ]);
  })
  .join('');

function key(name, label, colour, width = 96) {
  const radius = width > 96 ? 26 : 48;
  return sprite(`pad${name}`, width, 96, [
    fill(box(0, 0, width, 96, radius), ink),
    downwards(box(6, 6, width - 12, 84, radius - 6), lighten(colour, 0.25), colour, darken(colour, 0.15)),
    label.startsWith('<') ? label : lettering(label, width / 2, 69, 60, cream, 9),
  ]);
}

const checkbox = [
  fill(box(0, 0, 112, 112, 28), ink),
  downwards(box(7, 7, 98, 98, 21), '#cdb88c', palette.parchment, palette.parchment),
];
const arrow = poly('8,8 8,80 27,63 40,90 55,83 42,57 68,56');

export default [
  glyph('iconClose', { strokes: polyline('32,32 96,96') + polyline('96,32 32,96') }),
  glyph('iconCheck', { strokes: tick }),
  glyph('iconPlus', { strokes: polyline('64,24 64,104') + polyline('24,64 104,64') }),
  glyph('iconMinus', { strokes: polyline('24,64 104,64') }),
  glyph('iconHelp', { strokes: 'M42 42C42 14 88 14 88 42C88 60 64 58 64 76M64 106L64 106.5', pen: 15 }),
  glyph('iconInfo', { strokes: 'M64 22L64 22.5M54 56L65 56L65 104M50 104L80 104', pen: 15 }),
  glyph('iconBack', {
    strokes: 'M40 48L76 48C116 48 116 102 76 102L48 102',
    solids: poly('14,48 46,22 46,74'),
    pen: 15,
  }),
  glyph('iconHome', {
    solids: poly('64,16 114,62 98,62 98,108 30,108 30,62 14,62'),
    marks: fill(box(53, 74, 22, 40, 8), ink),
  }),
  glyph('iconRefresh', { strokes: 'M100 80A39 39 0 1 1 90 36', solids: poly('110,18 110,56 74,54'), pen: 14 }),
  glyph('iconPlay', { solids: poly('36,22 106,64 36,106') }),
  glyph('iconPause', { solids: box(30, 26, 20, 76) + box(78, 26, 20, 76) }),
  glyph('iconFast', { solids: poly('16,30 62,64 16,98') + poly('68,30 114,64 68,98') }),
  glyph('iconEye', {
    solids: 'M12 64Q64 6 116 64Q64 122 12 64Z',
    marks: [fill(oval(64, 64, 21), ink), fill(oval(71, 57, 6), cream)],
  }),
  glyph('iconSound', { solids: speaker, strokes: 'M82 50Q91 64 82 78M99 34Q120 64 99 94', pen: 8 }),
  glyph('iconMute', { solids: speaker, strokes: polyline('84,50 112,78') + polyline('112,50 84,78'), pen: 9 }),
  glyph('iconMusic', {
    solids: oval(35, 96, 15, 11) + oval(87, 86, 15, 11) + poly('48,28 100,16 100,30 48,42'),
    strokes: polyline('48,94 48,30') + polyline('100,84 100,20'),
    pen: 10,
  }),
  glyph('iconSettings', { solids: oval(64, 64, 33), strokes: teeth, pen: 19, marks: fill(oval(64, 64, 16), ink) }),
  glyph('iconSave', {
    solids: poly('22,22 90,22 106,38 106,106 22,106'),
    marks: [fill(box(40, 18, 42, 32, 4), ink), fill(box(66, 24, 9, 19), cream), line(box(39, 69, 50, 42, 5), ink, 6)],
  }),
  glyph('iconExit', { strokes: 'M64 18L64 60M38 36A41 41 0 1 0 90 36', pen: 14 }),
  ...Object.entries({ Right: 0, Down: 90, Left: 180, Up: 270 }).map(([name, turn]) =>
    glyph(`arrow${name}`, { strokes: chevron, turn, pen: 19 }),
  ),

  key('A', 'A', green),
  key('B', 'B', palette.attack),
  key('X', 'X', palette.blue),
  key('Y', 'Y', '#d9a326'),
  ...['LB', 'RB', 'LT', 'RT'].map(name => key(name, name, '#5a4a40', 132)),
  key(
    'Start',
    line(
      [32, 48, 64]
        .map(y =>
          polyline([
            [30, y],
            [66, y],
          ]),
        )
        .join(''),
      cream,
      8,
    ),
    '#5a4a40',
  ),
  key('Select', line(box(26, 29, 30, 24, 3) + box(40, 43, 30, 24, 3), cream, 6), '#5a4a40'),

  sprite('toggleOff', 112, 112, checkbox),
  sprite('toggleOn', 112, 112, [checkbox, group('scale(.875)', line(tick, ink, 30), line(tick, '#6fcf6a', 17))]),
  glyph('toggleCheck', { strokes: tick, colour: '#6fcf6a' }),
  sprite('sliderKnob', 96, 96, [
    fill(oval(48, 51, 44), '#000', 0.3),
    fill(oval(48, 45, 44), ink),
    downwards(oval(48, 45, 37), cream, gold, orange),
    fill(oval(48, 45, 13), darkWood, 0.3),
  ]),
  sprite('redDot', 64, 64, [
    fill(oval(32, 32, 31), ink),
    fill(oval(32, 32, 26), cream),
    downwards(oval(32, 32, 22), '#ff7a5c', '#e0301e'),
    fill(star(25, 24, 7, 4, 4), '#fff', 0.7),
  ]),
  sprite('pointer', 96, 96, [line(arrow, ink, 11), downwards(arrow, cream, gold)]),
];
