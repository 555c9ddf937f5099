// The two icon sets, and the one-line recipes that compose pictures from them (see docs/art.md).
import path from 'node:path';
import { darken, fromHsl, lighten, mix, palette, toHex, toHsl } from './colour.mjs';
import { digest, locate, readText, toolsDir } from './files.mjs';

const packages = { emoji: 'fluent-emoji-flat', emblem: 'game-icons' };
const loadedSets = new Map();

export function iconSet(kind) {
  if (!loadedSets.has(kind)) {
    const roots = [process.env.TRIFOLD_NODE_MODULES, path.join(toolsDir, 'node_modules')].filter(Boolean);
    const file = locate(
      `the icon set ${packages[kind]}; run "npm ci" in tools/assets`,
      roots.map(root => path.join(root, '@iconify-json', packages[kind], 'icons.json')),
    );
    loadedSets.set(kind, JSON.parse(readText(file)));
  }
  return loadedSets.get(kind);
}

function findIcon(kind, name) {
  const set = iconSet(kind);
  const icon = set.icons[set.aliases?.[name]?.parent ?? name];
  if (icon) return { body: icon.body, side: icon.width ?? set.width };
  const words = name.split('-');
  const near = Object.keys(set.icons)
    .filter(other => words.some(word => other.split('-').includes(word)))
    .sort((a, b) => a.length - b.length)
    .slice(0, 8);
  throw new Error(`no ${kind} named "${name}"${near.length ? `; perhaps ${near.join(', ')}` : ''}`);
}

// A recipe is drawn in a square of 100 with its origin in the middle.
const fullSize = 88;
const inkWidth = 2.6;
const corners = {
  tl: [-1, 1],
  t: [0, 1],
  tr: [1, 1],
  l: [-1, 0],
  c: [0, 0],
  r: [1, 0],
  bl: [-1, -1],
  b: [0, -1],
  br: [1, -1],
};
const numberOptions = ['x', 'y', 'size', 'rot', 'hue', 'sat', 'light', 'opacity'];
const otherOptions = ['at', 'tint', 'fill', 'swap', 'glow', 'flip', 'flipy', 'noink'];

function parseLayer(text) {
  const [source, ...words] = text.trim().split(/\s+/);
  const layer = { source };
  for (const word of words) {
    const [key, value = true] = word.split('=');
    if (!numberOptions.includes(key) && !otherOptions.includes(key)) throw new Error(`unknown option "${key}"`);
    layer[key] = numberOptions.includes(key) ? Number(value) : value;
    if (Number.isNaN(layer[key])) throw new Error(`"${word}" needs a number`);
  }
  if (layer.at && !corners[layer.at]) throw new Error(`at= takes one of ${Object.keys(corners).join(', ')}`);
  return layer;
}

function recolour(body, { hue = 0, sat = 1, light = 0, tint, swap }) {
  const swaps = new Map(swap?.split(',').map(pair => pair.split(':').map(toHex)));
  const named = { red: '#ff0000', gray: '#808080' };
  return body.replace(/(fill|stroke|stop-color)="(#[0-9a-f]{3}|#[0-9a-f]{6}|red|gray)"/gi, (_, attribute, value) => {
    let colour = toHex(named[value] ?? value);
    colour = swaps.get(colour) ?? colour;
    if (tint) {
      const [tintHue, tintSaturation, tintLight] = toHsl(tint);
      const own = toHsl(colour)[2];
      // Eyes and other near-black details keep their depth.
      colour = mix(
        fromHsl(tintHue, tintSaturation, own),
        fromHsl(tintHue, tintSaturation, tintLight),
        own < 0.2 ? 0.1 : 0.45,
      );
    }
    const [h, s, l] = toHsl(colour);
    return `${attribute}="${fromHsl(h + hue, s * sat, l + light)}"`;
  });
}

function metal(fill) {
  const stops = fill ? [lighten(fill, 0.3), toHex(fill), darken(fill, 0.12)] : ['#fff0b8', palette.gold, '#e39a35'];
  return `<linearGradient id="metal" x2="0" y2="1">${stops
    .map((colour, i) => `<stop offset="${i / 2}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`;
}

function layerArt(layer) {
  const [, kind, name] = /^(?:(gi|text):)?(.*)$/.exec(layer.source);
  if (kind === 'gi') {
    const { body, side } = findIcon('emblem', name);
    // An emblem sits on a round medallion, so it keeps clear of the corners.
    return { side, fit: 0.8, body: metal(layer.fill) + body.replaceAll('currentColor', 'url(#metal)') };
  }
  if (kind === 'text') {
    const size = Math.min(100, 165 / [...name].length);
    const escaped = name.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
    return {
      side: 100,
      fit: 1,
      body: `<text x="50" y="${50 + size * 0.35}" font-family="LXGW WenKai" font-weight="bold" font-size="${
        size
      }" text-anchor="middle" fill="${toHex(layer.fill ?? 'cream')}">${escaped}</text>`,
    };
  }
  return { ...findIcon('emoji', name), fit: 1 };
}

const embedded = ({ body, width, height, viewBox = `0 0 ${width} ${height}` }) =>
  `<svg x="-50" y="-50" width="100" height="100" viewBox="${viewBox}">${body}</svg>`;

/** `within` lists the recipes that this layer is being drawn for; `outerSize` is how far they have scaled it. */
function drawLayer(layer, { findSprite, within, outerSize }) {
  const size = layer.size ?? (layer.at ? 0.5 : 1);
  const [towardsX, towardsY] = corners[layer.at ?? 'c'];
  const room = 47 - (size * fullSize) / 2;
  const place =
    `translate(${towardsX * room + (layer.x ?? 0)} ${-towardsY * room - (layer.y ?? 0)}) rotate(${-(layer.rot ?? 0)})` +
    ` scale(${layer.flip ? -size : size} ${layer.flipy ? -size : size})`;

  let art;
  if (layer.source.startsWith('@')) {
    const name = layer.source.slice(1);
    if (within.includes(name)) throw new Error(`the recipe "${name}" is made of itself`);
    const sprite = findSprite(name);
    if (!sprite) throw new Error(`no sprite named "${name}"`);
    const inner = { findSprite, within: [...within, name], outerSize: size * outerSize };
    art = recolour(sprite.recipe ? drawLayers(sprite.recipe, inner) : embedded(sprite), layer);
  } else {
    const { body, side, fit } = layerArt(layer);
    const scale = (fullSize * fit) / side;
    const coloured = recolour(body, layer);
    const stroke = (2 * inkWidth * (fit < 1 ? 0.75 : 1)) / scale / (size * outerSize) ** 0.8;
    const outline = layer.noink
      ? ''
      : `<g stroke="${palette.ink}" stroke-width="${stroke}" stroke-linejoin="round">${coloured}</g>`;
    art = `<g transform="scale(${scale}) translate(${-side / 2} ${-side / 2})">${outline}${coloured}</g>`;
  }
  if (layer.glow) {
    const colour = toHex(layer.glow);
    art =
      `<radialGradient id="glow"><stop offset=".45" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/>` +
      `</radialGradient><circle r="50" fill="url(#glow)"/>${art}`;
  }
  // Layers share one document, so each gets ids of its own.
  const prefix = `i${digest(art).slice(0, 6)}`;
  art = art.replace(/(\bid="|url\(#|href="#)/g, `$1${prefix}`);
  return `<g transform="${place}" opacity="${layer.opacity ?? 1}">${art}</g>`;
}

const drawLayers = (recipe, context) =>
  recipe
    .split(/\s\+\s/)
    .map(text => drawLayer(parseLayer(text), context))
    .join('');

/** SVG elements for `layer + layer + ...`, filling the square from -50 to 50. */
export const drawRecipe = (recipe, findSprite = () => undefined) =>
  drawLayers(recipe, { findSprite, within: [], outerSize: 1 });

/** A recipe as part of a larger drawing: `size` wide, centred on x, y. */
export const icon = (recipe, x, y, size) =>
  `<g transform="translate(${x} ${y}) scale(${size / 100})">${drawRecipe(recipe)}</g>`;
