// A small drawing vocabulary. Outlines (oval, blob, tube...) give path data in absolute coordinates, y down;
// painters (fill, line, inked...) turn path data into SVG elements. Lists of elements may nest.
import { lighten, mix, palette } from './colour.mjs';
import { digest } from './files.mjs';

export { darken, lighten, mix, palette } from './colour.mjs';
export { icon } from './icons.mjs';

export const { ink } = palette;
const round = value => Math.round(value * 100) / 100;
const at = ([x, y]) => `${round(x)} ${round(y)}`;
const radians = degrees => (degrees * Math.PI) / 180;
const idOf = text => `d${digest(text).slice(0, 8)}`;

export const join = (...elements) => elements.flat(Infinity).filter(Boolean).join('');
export const times = (count, make) => Array.from({ length: count }, (_, index) => make(index));

/** Repeatable dice: `dice(low, high)`. */
export function seeded(seed) {
  let state = seed * 7919 + 13;
  return (low = 0, high = 1) => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return low + ((high - low) * state) / 2 ** 32;
  };
}

// Outlines

/** "x,y x,y! ..." as points; further numbers are kept and "!" marks a sharp corner. */
function points(list) {
  if (typeof list !== 'string') return list;
  return list
    .trim()
    .split(/\s+/)
    .map(word => Object.assign(word.replace('!', '').split(',').map(Number), { sharp: word.endsWith('!') }));
}

export const polyline = list => `M${points(list).map(at).join('L')}`;
export const poly = list => `${polyline(list)}Z`;

function spline(list, closed) {
  const all = points(list);
  const point = i => all[closed ? (i + all.length) % all.length : Math.min(all.length - 1, Math.max(0, i))];
  const handle = (i, sign) => {
    if (point(i).sharp) return point(i);
    const distance = j => Math.hypot(point(j)[0] - point(i)[0], point(j)[1] - point(i)[1]);
    // Handles shrink with their own segment, so that uneven points do not make loops.
    const share = (distance(i + sign) / (distance(i - 1) + distance(i + 1) || 1)) * 0.37;
    return [0, 1].map(axis => point(i)[axis] + sign * share * (point(i + 1)[axis] - point(i - 1)[axis]));
  };
  const segments = times(
    all.length - (closed ? 0 : 1),
    i => `C${at(handle(i, 1))} ${at(handle(i + 1, -1))} ${at(point(i + 1))}`,
  );
  return `M${at(all[0])}${segments.join('')}${closed ? 'Z' : ''}`;
}

/** A smooth closed outline, and a smooth open curve, through the points. */
export const blob = list => spline(list, true);
export const curve = list => spline(list, false);

/** Applies `move([x, y])` to every point of path data made here. */
export const mapPath = (d, move) =>
  d.replace(/(-?[\d.]+)[ ,](-?[\d.]+)/g, (_, x, y) => at(move([Number(x), Number(y)])));
export const shifted = (d, dx, dy) => mapPath(d, ([x, y]) => [x + dx, y + dy]);
export const mirrored = (d, axis = 0) => mapPath(d, ([x, y]) => [2 * axis - x, y]);

/** Scales an outline drawn around the origin, turns it clockwise and sets it down at x, y. */
export function placed(d, x, y, scale = 1, degrees = 0) {
  const [cos, sin] = [Math.cos(radians(degrees)) * scale, Math.sin(radians(degrees)) * scale];
  return mapPath(d, ([px, py]) => [x + px * cos - py * sin, y + px * sin + py * cos]);
}

const arcHandle = 0.5523;

export function box(x, y, width, height, radius = 0) {
  const r = Math.min(radius, width / 2, height / 2);
  const k = r * (1 - arcHandle);
  const [right, bottom] = [x + width, y + height];
  const corner = (...three) => `C${three.map(at).join(' ')}`;
  return (
    `M${at([x + r, y])}L${at([right - r, y])}${corner([right - k, y], [right, y + k], [right, y + r])}` +
    `L${at([right, bottom - r])}${corner([right, bottom - k], [right - k, bottom], [right - r, bottom])}` +
    `L${at([x + r, bottom])}${corner([x + k, bottom], [x, bottom - k], [x, bottom - r])}` +
    `L${at([x, y + r])}${corner([x, y + k], [x + k, y], [x + r, y])}Z`
  );
}

const unitCircle = box(-100, -100, 200, 200, 100);
export const oval = (x, y, rx, ry = rx, degrees = 0) =>
  placed(
    mapPath(unitCircle, ([px, py]) => [(px * rx) / 100, (py * ry) / 100]),
    x,
    y,
    1,
    degrees,
  );

export const star = (x, y, outer, inner, tips = 5, degrees = 0) =>
  poly(
    times(tips * 2, i => {
      const angle = radians(degrees + (i * 180) / tips);
      const reach = i % 2 ? inner : outer;
      return [x + Math.sin(angle) * reach, y - Math.cos(angle) * reach];
    }),
  );

/** A round-ended limb, tail or horn along "x,y,radius ..." points. */
export function tube(list) {
  const spine = points(list);
  const direction = i => {
    const [from, to] = [spine[Math.max(0, i - 1)], spine[Math.min(spine.length - 1, i + 1)]];
    return Math.atan2(to[1] - from[1], to[0] - from[0]);
  };
  const rim = (i, degrees) => {
    const [x, y, radius] = spine[i];
    return [
      x + Math.cos(direction(i) + radians(degrees)) * radius,
      y + Math.sin(direction(i) + radians(degrees)) * radius,
    ];
  };
  const last = spine.length - 1;
  return blob([
    ...spine.map((_, i) => rim(i, -90)),
    ...[-45, 0, 45].map(degrees => rim(last, degrees)),
    ...spine.map((_, i) => rim(last - i, 90)),
    ...[135, 180, 225].map(degrees => rim(0, degrees)),
  ]);
}

/** A scalloped oval: foliage, clouds, fur. */
export function puff(x, y, rx, ry, bumps = 9, depth = 0.28) {
  const rim = (step, reach) => [
    x + Math.cos((step / bumps) * 2 * Math.PI) * rx * reach,
    y + Math.sin((step / bumps) * 2 * Math.PI) * ry * reach,
  ];
  return `M${at(rim(0, 0.88))}${times(bumps, i => `C${at(rim(i + 0.1, 0.88 + depth))} ${at(rim(i + 0.9, 0.88 + depth))} ${at(rim(i + 1, 0.88))}`).join('')}Z`;
}

/** [left, top, right, bottom] of the control points, which enclose the outline. */
export function bounds(d) {
  const numbers = d.match(/-?[\d.]+/g).map(Number);
  const [xs, ys] = [0, 1].map(axis => numbers.filter((_, i) => i % 2 === axis));
  return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
}

// Painters

const alpha = opacity => (opacity < 1 ? ` opacity="${round(opacity)}"` : '');

export const fill = (d, colour, opacity = 1) => `<path d="${d}" fill="${colour}"${alpha(opacity)}/>`;
export const line = (d, colour = ink, width = 4, opacity = 1) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${alpha(opacity)}/>`;
export const group = (transform, ...elements) => `<g transform="${transform}">${join(elements)}</g>`;
export const faded = (opacity, ...elements) => `<g opacity="${opacity}">${join(elements)}</g>`;
export const put = (x, y, scale, ...elements) =>
  group(`translate(${round(x)} ${round(y)}) scale(${round(scale)} ${round(Math.abs(scale))})`, elements);
export const clipped = (d, ...elements) =>
  `<clipPath id="${idOf(d)}"><path d="${d}"/></clipPath><g clip-path="url(#${idOf(d)})">${join(elements)}</g>`;

/** Stops are colours, spread evenly, or [offset, colour, opacity]. */
function gradient(tag, geometry, d, stops) {
  const inner = stops
    .map((stop, i) => {
      const [offset, colour, opacity = 1] = Array.isArray(stop) ? stop : [i / (stops.length - 1), stop];
      return `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`;
    })
    .join('');
  const id = idOf(tag + geometry + inner);
  return `<${tag} id="${id}" ${geometry}>${inner}</${tag}><path d="${d}" fill="url(#${id})"/>`;
}

export const downwards = (d, ...stops) => gradient('linearGradient', 'x2="0" y2="1"', d, stops);
export const sideways = (d, ...stops) => gradient('linearGradient', 'x2="1" y2="0"', d, stops);
export const outwards = (d, ...stops) => gradient('radialGradient', 'r=".5"', d, stops);
export const glow = (x, y, radius, colour, opacity = 1) =>
  outwards(
    oval(x, y, radius),
    [0, colour, opacity],
    [0.45, colour, opacity * 0.42],
    [0.75, colour, opacity * 0.1],
    [1, colour, 0],
  );

export function lettering(text, x, y, size, colour, outline = size / 6, outlineColour = ink) {
  const letters = paint =>
    `<text x="${x}" y="${y}" font-family="LXGW WenKai" font-weight="bold" font-size="${size}"` +
    ` text-anchor="middle" stroke-linejoin="round" ${paint}>${text}</text>`;
  return (
    (outline ? letters(`fill="${outlineColour}" stroke="${outlineColour}" stroke-width="${outline}"`) : '') +
    letters(`fill="${colour}" stroke="${colour}" stroke-width="${size / 36}"`)
  );
}

/** Marks an outline as part of a figure's silhouette. */
export const edge = (d, width = 3.4) => line(d, ink, width).replace('<path', '<path class="edge"');

/** Everything outside `d` once it is moved by dx, dy: clipped to `d`, a crescent along the opposite side. */
function crescent(d, dx, dy, colour, opacity) {
  const [left, top, right, bottom] = bounds(d);
  const around = box(left - 50, top - 50, right - left + 100, bottom - top + 100);
  return `<path d="${around}${shifted(d, dx, dy)}" fill-rule="evenodd" fill="${colour}" opacity="${opacity}"/>`;
}

/** A solid with `details` painted on it, lit from above. */
export function shaded(d, colour, ...details) {
  const [left, top, right, bottom] = bounds(d);
  const depth = Math.min(right - left, bottom - top, 110) * 0.15;
  return (
    fill(d, colour) +
    clipped(
      d,
      details,
      crescent(d, depth * 0.75, -depth, mix(colour, '#4a1030', 0.72), 0.25),
      crescent(d, -depth * 0.3, depth * 0.5, lighten(colour, 0.8), 0.34),
    )
  );
}

/** The sticker look: a shaded solid in an ink line. */
export const inked = (d, colour, ...details) => shaded(d, colour, details) + edge(d);

/** A small flat shape in an ink line. */
export const flat = (d, colour, width = 2.8) => fill(d, colour) + edge(d, width);

/** A sprite for a drawing's list. `options` may hold `border` (one number, or left, bottom, right, top) and `density`. */
export function sprite(name, width, height, elements, { border, ...options } = {}) {
  return {
    name,
    width,
    height,
    body: join(elements),
    border: typeof border === 'number' ? times(4, () => border) : border,
    ...options,
  };
}
