// Turns the drawings of assets/figures into part sprites, a skeleton with its idle animation, and a still.
// A figure is drawn facing right in a box of 300, y down, standing at (150, 300).
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import { assetsDir, listFiles, shortName } from './files.mjs';
import { report } from './report.mjs';
import { bounds, fill, group, ink, join, oval, sprite } from './svg.mjs';

const feet = [150, 300];
const loopSeconds = 4.8;
const outlineReach = 4.6;
const margin = 9;
const pixelsPerUnit = 1.2;
const stillSize = 400;
const round = value => Math.round(value * 1000) / 1000;

/** The box round all that shows. What lies inside a clip cannot reach past the clip's own outline. */
function extent(body) {
  const clips = [];
  let visible = '';
  for (const [token, d] of body.matchAll(/<g clip-path|<g\b|<\/g>| d="([^"]*)"/g)) {
    if (token === '</g>') clips.pop();
    else if (d === undefined) clips.push(token !== '<g');
    else if (!clips.includes(true)) visible += `${d} `;
  }
  const [left, top, right, bottom] = bounds(visible);
  return [Math.floor(left - margin), Math.floor(top - margin), Math.ceil(right + margin), Math.ceil(bottom + margin)];
}

function silhouette(body, reach) {
  const edges = [...body.matchAll(/class="edge" d="([^"]*)"/g)].map(([, d]) => `<path d="${d}"/>`).join('');
  return edges && `<g fill="${ink}" stroke="${ink}" stroke-width="${2 * reach}" stroke-linejoin="round">${edges}</g>`;
}

const shadowOf = ({ shadow }) => fill(oval(feet[0], feet[1] - 1, shadow, 8 + shadow * 0.07), '#140a08', 0.3);

/** The figure at rest, in its own box, for pictures that show it. */
export function drawStill(figure, { shadow = true } = {}) {
  const bodies = figure.parts.map(part => join(part.art));
  return join(
    shadow && shadowOf(figure),
    bodies.map(body => silhouette(body, outlineReach / figure.scale)),
    bodies,
  );
}

function stillSprite(figure) {
  const body = drawStill(figure);
  const [left, top, right, bottom] = extent(body);
  const side = Math.max(right - left, bottom - top);
  const middle = (left + right) / 2;
  return sprite(
    `figure_${figure.name}`,
    stillSize,
    stillSize,
    group(`scale(${figure.stillFacing} 1) translate(${-middle} 0)`, body),
    { viewBox: `${-side / 2} ${bottom - side} ${side} ${side}`, density: figure.stillDensity ?? 0.7 },
  );
}

/** A wave becomes its crests and troughs, from before the loop's start to past its end. */
function keysOf({ keys, amount, rest = 0, cycles, phase = 0 }) {
  if (keys) return keys.map(([share, value]) => [share * loopSeconds, value]);
  return Array.from({ length: 2 * cycles + 3 }, (_, i) => [
    ((i / 2 - 1 + (phase % 1)) * loopSeconds) / cycles,
    rest + (i % 2 ? amount : -amount),
  ]);
}

function parentsFirst(parts, parent = 'root') {
  return parts.filter(part => part.on === parent).flatMap(part => [part, ...parentsFirst(parts, part.name)]);
}

function compile(figure) {
  const { name, scale } = figure;
  const shadow = { name: 'shadow', on: 'root', at: feet, moves: [], art: shadowOf(figure), backdrop: true };
  const parts = [shadow, ...figure.parts];
  const ordered = parentsFirst(parts);
  if (ordered.length !== parts.length) throw new Error(`a part of ${name} hangs on a part that does not exist`);
  const pivotOf = partName => parts.find(part => part.name === partName)?.at ?? feet;
  const offset = ([x, y], [fromX, fromY]) => [round((x - fromX) * scale), round((fromY - y) * scale)];

  const sprites = [stillSprite(figure)];
  const slots = parts
    .filter(part => join(part.art))
    .map(part => {
      const body = join(part.art);
      const [left, top, right, bottom] = extent(body);
      const size = [round((right - left) * scale), round((bottom - top) * scale)];
      const picture = (pictureName, elements) => {
        sprites.push(
          sprite(pictureName, ...size, elements, {
            viewBox: `${left} ${top} ${right - left} ${bottom - top}`,
            density: pixelsPerUnit,
          }),
        );
        return pictureName;
      };
      const outline = silhouette(body, outlineReach / scale);
      return {
        name: part.name,
        bone: part.name,
        backdrop: part.backdrop,
        rect: [...offset([left, bottom], part.at), ...size],
        sprite: picture(`${name}.${part.name}`, body),
        outline: outline ? picture(`${name}.${part.name}.outline`, outline) : undefined,
      };
    });

  const bones = [
    { name: 'root', x: 0, y: 0 },
    ...ordered.map(part => {
      const [x, y] = offset(part.at, pivotOf(part.on));
      return { name: part.name, parent: part.on, x, y };
    }),
  ];
  const factors = { x: scale, y: scale };
  const tracks = parts.flatMap(part =>
    part.moves.map(move => ({
      bone: part.name,
      property: move.property,
      keys: keysOf(move).map(([time, value]) => [round(time), round(value * (factors[move.property] ?? 1))]),
    })),
  );
  return { name, sprites, skeleton: { bones, slots, animations: [{ name: 'hold', duration: loopSeconds, tracks }] } };
}

export async function loadFigures() {
  const figures = [];
  for (const file of listFiles(path.join(assetsDir, 'figures'), '.mjs')) {
    const place = shortName(file);
    await report.attempt(place, async () => {
      const { default: drawn = [] } = await import(pathToFileURL(file));
      figures.push(...drawn.map(figure => ({ ...compile(figure), place })));
    });
  }
  return figures;
}
