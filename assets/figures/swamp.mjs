import {
  belt,
  biped,
  blob,
  bob,
  bone,
  boss,
  box,
  breathe,
  crown,
  darken,
  enemy,
  eyes,
  fill,
  flame,
  flat,
  flicker,
  glow,
  gold,
  grin,
  halo,
  headShape,
  ink,
  inked,
  line,
  oval,
  part,
  placed,
  poly,
  polyline,
  quadruped,
  serpent,
  spots,
  squat,
  staff,
  stretch,
  stroke,
  sway,
  teeth,
  tube,
  widen,
} from './kit.mjs';

const reptile = { glare: 0.7, white: '#ffe98a', iris: '#e8a020', slit: true };

const slime = '#86b83f';
const foot = (x, colour) =>
  inked(
    blob(`${x - 22},300! ${x - 14},284 ${x + 10},284 ${x + 32},294! ${x + 18},295! ${x + 24},302! ${x + 4},298!`),
    colour,
  );
const bogFrog = enemy(
  'bogFrog',
  squat({
    behind: part(
      'farLeg',
      'root',
      [150, 300],
      [],
      inked(tube('206,240,12 220,288,9'), darken(slime)),
      foot(226, darken(slime)),
    ),
    body: [
      inked(oval(214, 152, 25), darken(slime, 0.08)),
      inked(
        blob('76,220 112,164 170,146 230,160 256,198 232,252 180,290 96,288'),
        slime,
        fill(oval(196, 262, 58, 52), '#f2eab0'),
        spots('#5a8a34', '108,200,10,8 130,178,6 128,216,7 96,232,5'),
        stroke('152,196 164,204 210,212 256,198', 4),
        spots(ink, '226,182,2.2 238,180,2.2'),
      ),
      inked(oval(164, 150, 28), slime),
      inked(blob('96,168! 92,146 112,134 128,150!'), '#9a5ac8', spots('#fff3dc', '104,146,3 116,143,2.5')),
    ],
    eyesAt: [167, 149],
    look: { gap: 50, radius: 18, glare: 0.35, white: '#ffe98a', iris: '#e8702a' },
    front: [
      part(
        'throat',
        'body',
        [208, 216],
        [stretch(0.22, 0.2), widen(0.1, 0.2)],
        inked(oval(208, 234, 30, 19), '#fbd9a0'),
      ),
      part(
        'legs',
        'root',
        [150, 300],
        [],
        inked(oval(92, 258, 42, 34, -25), slime, spots('#5a8a34', '80,250,8 102,244,5')),
        foot(96, slime),
        inked(tube('156,244,13 162,288,9'), slime),
        foot(168, slime),
      ),
    ],
  }),
  { shadow: 105, scale: 1.15 },
);

const spirit = ['#5fe0d0', '#e0fff6'];
const wisp = enemy(
  'wisp',
  [
    halo(150, 165, 120, '#6fffe0', 0.6),
    part(
      'fire',
      'body',
      [150, 200],
      [stretch(0.06, 0, 7), sway(4, 0, 4)],
      flame(146, 216, 2.05, -8, ['#3fb8c8', '#8ff5e0']),
    ),
    part(
      'tail',
      'body',
      [146, 210],
      sway(12, 0.3),
      flat(blob('116,204 180,204 160,242 128,258 100,252! 126,236'), spirit[0]),
    ),
    part(
      'body',
      'root',
      [150, 180],
      bob(11, 0, 2),
      inked(
        oval(152, 178, 54, 50),
        '#aefaea',
        glow(158, 180, 50, '#fff'),
        fill(blob('146,198! 156,204! 164,198! 172,204! 182,196! 176,214 156,216'), '#1f5560'),
      ),
    ),
    eyes('body', 142, 174, { gap: 38, radius: 14, glare: 0.6, white: '#1f5560', iris: '#8ffff0' }),
    ...[
      [62, 170, 0.2],
      [240, 140, 0.7],
    ].map(([x, y, phase], i) =>
      part(
        `spark${i}`,
        'root',
        [x, y],
        [bob(14, phase, 2), flicker(phase)],
        glow(x, y - 14, 34, '#6fffe0', 0.7),
        flame(x, y, 0.42, 0, spirit),
      ),
    ),
  ],
  { shadow: 52 },
);

const croc = '#4f8f5a';
const ridge = list =>
  list.split(' ').map(spot => {
    const [x, y] = spot.split(',').map(Number);
    return inked(
      poly([
        [x - 13, y + 8],
        [x - 3, y - 17],
        [x + 13, y + 6],
      ]),
      darken(croc, 0.3),
    );
  });
const crocodile = enemy(
  'crocodile',
  [
    part(
      'jaw',
      'head',
      [190, 238],
      sway(4, 0.4),
      fill(poly('190,214 284,206 288,246 196,250'), '#a83a48'),
      teeth(226, 245, 6, 12, -12, 0.4),
      inked(blob('178,232 230,244 302,244 298,264 226,272 180,262'), '#d9dc9a'),
    ),
    quadruped({
      fur: croc,
      hips: [70, 144],
      legTop: 260,
      limb: 16,
      neck: [175, 225],
      tailAt: [52, 240],
      tail: [ridge('22,216'), inked(tube('60,240,28 16,240,19 -8,212,11 -4,176,2'), croc)],
      body: [
        ridge('58,206 84,195 112,191 140,194'),
        inked(
          oval(112, 234, 80, 42),
          croc,
          fill(oval(118, 278, 78, 22), '#d9dc9a'),
          spots(darken(croc, 0.2), '76,222,8,5 102,214,8,5 128,218,8,5 92,238,8,5 120,238,8,5'),
        ),
      ],
      head: [
        teeth(220, 222, 7, 12, 14, -1.6),
        inked(oval(218, 168, 17), darken(croc, 0.1)),
        inked(
          blob('158,206 174,168 196,154 218,176 266,182 288,170 308,184 304,210! 230,224 190,240 164,234'),
          croc,
          spots(ink, '291,184,3.5,2.5'),
          spots(darken(croc, 0.2), '240,198,4 258,196,3 182,216,5'),
        ),
      ],
      eyesAt: [196, 180],
      look: { ...reptile, radius: 14 },
    }),
  ],
  { shadow: 130 },
);

const chitin = '#5a4478';
const spiderLeg = (list, colour) =>
  inked(
    tube(list),
    colour,
    stroke(
      list
        .split(' ')
        .slice(1, 2)
        .flatMap(knee => {
          const [x, y] = knee.split(',').map(Number);
          return [
            [x - 12, y + 26],
            [x + 12, y + 26],
          ];
        }),
      7,
      '#f0923a',
    ),
  );
const spider = enemy(
  'spider',
  [
    part(
      'farLegs',
      'root',
      [150, 300],
      stretch(0.015),
      ['200,226,7 262,188,7 288,296,2.5', '190,230,7 238,204,7 250,296,2.5', '120,230,7 44,196,7 14,296,2.5'].map(
        list => spiderLeg(list, darken(chitin, 0.3)),
      ),
    ),
    part(
      'belly',
      'body',
      [150, 215],
      [sway(4, 0.3), breathe(0.03)],
      inked(
        oval(104, 176, 70, 62, 20),
        chitin,
        fill(poly('78,138 122,138 104,168 124,200 78,200 96,168'), '#e8483a'),
        spots('#8f74b8', '56,170,6 146,160,6 66,206,4'),
      ),
    ),
    part(
      'body',
      'root',
      [150, 240],
      bob(4),
      [184, 212].map(x =>
        inked(
          tube([
            [x, 250, 8],
            [x + 4, 268, 5],
            [x - 3, 284, 1],
          ]),
          bone,
        ),
      ),
      inked(oval(188, 222, 48, 42), '#74589a', spots('#ff6a5a', '170,196,4.5 188,191,5 206,192,5 220,199,4')),
    ),
    eyes('body', 180, 222, { gap: 34, radius: 14, glare: 0.6, iris: '#e8382a' }),
    part(
      'legs',
      'root',
      [150, 300],
      stretch(0.015, 0.3),
      ['140,240,8 76,220,8 50,298,2.5', '146,246,8 106,236,8 98,298,2.5', '154,250,8 140,254,7 146,298,2.5'].map(list =>
        spiderLeg(list, chitin),
      ),
    ),
  ],
  { shadow: 125 },
);

const warty = '#9fc070';
const rags = '#5f4478';
const bogHag = boss(
  'bogHag',
  [
    biped({
      skin: warty,
      sleeves: rags,
      legs: null,
      held: [
        staff(228, 110, '#5a4434'),
        inked(tube('233,114,5 236,78,5 260,66,4 276,84,3'), '#5a4434'),
        glow(276, 116, 50, '#b8ff5a'),
        line(polyline('276,84 276,100'), ink, 3),
        inked(blob('264,100! 288,100! 292,122 276,136 260,122'), '#d0ff7a', stroke('260,103 292,103', 7, '#5a4434')),
      ],
      hair: inked(poly('100,80 200,80 218,170 200,160 150,160 110,200 100,176 76,196 78,164 58,166'), '#b8bcb0'),
      torso: [
        inked(
          blob('126,158 174,158 190,220 208,298! 184,288! 168,300! 146,288! 126,300! 110,288! 88,298! 108,220'),
          rags,
          flat(box(168, 252, 22, 22, 2), '#8a7a44', 2),
          belt(220, '#8a7a44'),
        ),
        inked(poly('116,156 186,156 194,192 174,184 160,204 142,186 118,196'), '#4f6a44'),
        flat(oval(134, 244, 10, 12), '#f0609a'),
        flat(box(130, 226, 8, 8), bone, 2),
      ],
      head: [
        inked(headShape, warty, grin(134, 140, 46, 18, 3), spots('#6f9448', '122,134,4')),
        inked(tube('172,120,10 204,126,9 226,148,4'), warty, spots('#6f9448', '202,121,3.5')),
        inked(
          blob('106,72! 120,30 104,10 70,20! 92,-6 136,-6 168,26 196,66!'),
          '#4a3860',
          stroke('104,62 196,54', 15, '#8fb83f'),
          flat(box(150, 48, 20, 19, 3), gold, 2.2),
        ),
        inked(blob('56,98! 100,70 156,62 206,64 246,82! 200,86 150,86 104,94'), '#4a3860'),
      ],
      eyesAt: [146, 110],
      look: { glare: 0.6, white: '#fff6c0', iris: '#a040c8', radius: 13 },
    }),
  ],
  { shadow: 90, scale: 1.08 },
);

const scales = '#3f8f8a';
function hydraHead(name, neck, [x, y], colour, phase, crowned) {
  const set = d => placed(d, x, y);
  const [baseX, baseY] = neck.split(' ')[0].split(',').map(Number);
  return serpent(name, {
    on: 'body',
    base: [baseX, baseY],
    nape: [x - 10, y + 6],
    phase,
    neck: inked(tube(neck), colour, line(placed(tube(neck), 24, 6), '#e0e8a0', 13)),
    head: [
      inked(set(poly('-14,-24 -44,-44 -38,-18 -62,-10 -40,4 -52,26 -18,18')), '#b05ac8'),
      fill(set(poly('0,6 58,4 50,28 4,26')), '#7a2038'),
      inked(set(blob('-14,12 14,24 54,26! 44,40 0,38')), darken(colour, 0.1)),
      inked(
        set(blob('-30,-4 -12,-28 20,-26 38,-14 62,-8 62,10! 14,14 -16,24')),
        colour,
        fill(set(oval(52, -3, 2.5)), ink),
      ),
      teeth(x + 18, y + 13, 4, 10, 10, -0.8),
      crowned && crown(x + 2, y - 24, 0.62, 4),
    ],
    eyesAt: [x + 10, y - 7],
    look: { ...reptile, radius: 10 },
  });
}
const hydra = boss(
  'hydra',
  [
    part('tail', 'body', [70, 265], sway(8, 0.3), inked(tube('80,262,24 32,268,16 6,244,9 10,212,2'), scales)),
    hydraHead('rear', '112,230,21 74,176,18 62,116,17', [72, 104], darken(scales, 0.14), 0.6),
    hydraHead('middle', '146,226,24 156,150,20 146,100,19 160,58,18', [172, 50], scales, 0, true),
    hydraHead('front', '176,244,22 216,206,19 222,152,17', [236, 142], '#4fa890', 0.3),
    part(
      'body',
      'root',
      [150, 300],
      breathe(),
      inked(oval(206, 286, 27, 14), darken(scales)),
      inked(
        blob('66,256 98,212 160,204 208,230 212,274 176,296 92,296'),
        scales,
        fill(oval(184, 272, 40, 44), '#e0e8a0'),
        spots(darken(scales, 0.22), '104,236,9,6 130,224,8,6 128,248,8,6'),
      ),
      inked(blob('80,300! 78,268 104,256 124,276 140,290 138,300!'), scales),
      teeth(110, 301, 3, 10, -10),
    ),
  ],
  { shadow: 115, scale: 1.14 },
);

export default [bogFrog, wisp, crocodile, spider, bogHag, hydra];
