// Layered landscapes. A skyline is a strip that repeats every `span` units, with the near ground's edge at y = 0.
import {
  box,
  downwards,
  faded,
  fill,
  glow,
  join,
  lighten,
  line,
  mix,
  oval,
  polyline,
  put,
  seeded,
  times,
} from '../../../tools/assets/lib/svg.mjs';
import { cloud } from './props.mjs';

export const span = 3840;

/** Sets things back into the distance: no ink, and every colour part of the way to the air's. */
export const hazy = (air, amount, ...elements) =>
  join(elements)
    .replace(/<path class="edge"[^>]*>/g, '')
    .replace(/(\bid="|url\(#)/g, `$1h${air.slice(1)}${Math.round(amount * 100)}`)
    .replace(
      /(fill|stroke|stop-color)="(#[0-9a-f]{6})"/g,
      (_, paint, colour) => `${paint}="${mix(colour, air, amount)}"`,
    );

/** Rolling ground whose edge swings about `y`, filled down to `bottom`. */
export function hills(seed, y, swing, colours, { waves = [2, 3, 7], bottom = 60, width = span } = {}) {
  const dice = seeded(seed);
  const phases = waves.map(() => dice(0, 7));
  const height = x =>
    y +
    swing *
      waves.reduce((sum, count, i) => sum + Math.sin((x / width) * 2 * Math.PI * count + phases[i]) / (i + 1.4), 0);
  const edge = times(193, i => [(i * width) / 192, height((i * width) / 192)]);
  return downwards(`${polyline([...edge, [width, bottom], [0, bottom]])}Z`, ...colours);
}

/** Spreads `count` of the `kinds` along a strip, nearer ones in front, carrying over what crosses either end. */
export function scatter(
  seed,
  count,
  kinds,
  { y: [top, bottom], size: [small, large], width = span, keep = () => true },
) {
  const dice = seeded(seed);
  return times(count, i => ({
    x: ((i + dice(0, 0.9)) * width) / count,
    y: dice(top, bottom),
    size: dice(small, large) * (dice() < 0.5 ? -1 : 1),
    art: kinds[Math.floor(dice(0, kinds.length))],
  }))
    .filter(keep)
    .sort((a, b) => a.y - b.y)
    .map(({ x, y, size, art }) =>
      [x - width, x, x + width]
        .filter(at => Math.abs(at - width / 2) < width / 2 + 260 * Math.abs(size))
        .map(at => put(at, y, size, art)),
    );
}

export const sun = (x, y, radius, colour) => [
  glow(x, y, radius * 4, colour, 0.6),
  fill(oval(x, y, radius), lighten(colour, 0.4)),
];
export const clouds = (seed, colour, opacity = 0.8) =>
  faded(opacity, scatter(seed, 7, [cloud(colour)], { y: [-440, -290], size: [0.6, 1.25] }));
export const motes = (seed, count, art, y = [-560, 0]) => scatter(seed, count, [art], { y, size: [0.5, 1.2] });
export const water = (seed, y, colours, glint) => [
  downwards(box(0, y, span, 60 - y), ...colours),
  scatter(seed, 70, [line(polyline('-34,0 34,0'), glint, 5, 0.55)], { y: [y + 12, -4], size: [0.4, 1.2] }),
];

/** The region's whole view, from `above` over the ground's edge to `below` under it. */
export function view({ id, sky, ground, skyline, litter }, above, below) {
  return [
    downwards(box(0, -above, span, above + 60), ...sky),
    skyline,
    hills(id, -7, 9, [lighten(ground[0], 0.3), lighten(ground[0], 0.3)]),
    hills(id, 2, 9, ground, { bottom: below + 2 }),
    scatter(id + 40, 16, [fill(oval(0, 0, 150, 14), ground[1], 0.45)], { y: [40, below], size: [0.6, 1.4] }),
    scatter(id + 50, Math.round(below / 5), litter, { y: [30, below], size: [0.5, 0.95] }),
  ];
}
