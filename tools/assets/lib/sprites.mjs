// Gathers every picture of assets/art. A sprite is { name, width, height, border?, density?, viewBox?, body }:
// sizes are canvas units, `density` is pixels per unit and `body` holds the SVG elements.
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import { cached, run } from './cache.mjs';
import { assetsDir, listFiles, readText, recipeLines, shortName, stem } from './files.mjs';
import { drawRecipe } from './icons.mjs';
import { firstOfEachName, report } from './report.mjs';

const artDir = path.join(assetsDir, 'art');
const defaultIconSize = 200;

/** The game opens one bundle a frame while it loads, so all sprites share one. */
const bundle = 'art';

function readSvg(file) {
  const [, head, body] = /<svg\b([^>]*)>([^]*)<\/svg>/.exec(readText(file)) ?? [];
  const attribute = name => new RegExp(`\\s${name}="([^"]*)"`).exec(head)?.[1];
  const [width, height] = ['width', 'height'].map(name => Number(attribute(name)));
  if (!(width > 0 && height > 0)) throw new Error('the <svg> element needs a width and a height in canvas units');
  const style = head.replace(/\s(xmlns[:\w]*|width|height|viewBox|data-\w+)="[^"]*"/g, '');
  return [
    {
      name: stem(file),
      width,
      height,
      body: `<g${style}>${body}</g>`,
      viewBox: attribute('viewBox'),
      border: attribute('data-border')?.split(/[ ,]+/).map(Number),
      density: Number(attribute('data-density')) || undefined,
    },
  ];
}

function readRecipes(file) {
  let size = defaultIconSize;
  return recipeLines(file).flatMap(({ text, place }) => {
    const newSize = /^size\s+(\d+)$/.exec(text);
    if (newSize) {
      size = Number(newSize[1]);
      return [];
    }
    const [, name, recipe] = /^([\w.-]+)\s*=\s*(.+)$/.exec(text) ?? [];
    if (!name) throw new Error(`${place} is neither "name = layers" nor "size N"`);
    return [{ name, place, recipe, width: size, height: size, viewBox: '-50 -50 100 100' }];
  });
}

async function runDrawing(file) {
  const { default: sprites = [] } = await import(pathToFileURL(file));
  return sprites;
}

const readers = { '.svg': readSvg, '.icons': readRecipes, '.mjs': runDrawing };

/** All sprites by name, the parts and stills of `figures` included. */
export async function loadSprites(figures) {
  const found = [];
  for (const file of listFiles(artDir)) {
    const place = shortName(file);
    const sprites = (await report.attempt(place, () => readers[path.extname(file)]?.(file))) ?? [];
    found.push(...sprites.map(sprite => ({ bundle, place, ...sprite })));
  }
  found.push(
    ...figures.flatMap(({ place, sprites }) => sprites.map(sprite => ({ bundle: 'figures', place, ...sprite }))),
  );

  const sprites = firstOfEachName(found);
  for (const sprite of [...sprites.values()].filter(({ recipe }) => recipe)) {
    sprite.body = await report.attempt(sprite.place, () => drawRecipe(sprite.recipe, name => sprites.get(name)));
  }
  return new Map([...sprites].filter(([, sprite]) => sprite.body !== undefined));
}

export function svgDocument({ width, height, body, viewBox = `0 0 ${width} ${height}`, density }) {
  // Small things stay sharp at 4K; big pictures are drawn for 1080p to spare memory.
  const pixelsPerUnit = density ?? (Math.max(width, height) > 1024 ? 0.5 : 1);
  const [w, h] = [width, height].map(units => Math.max(1, Math.round(units * pixelsPerUnit)));
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"' +
    ` width="${w}" height="${h}" viewBox="${viewBox}" preserveAspectRatio="none">${body}</svg>`
  );
}

export const rasterise = svg => run('rsvg-convert', ['--unlimited'], svg);

/** The sprite as a PNG file. */
export function renderSprite(sprite) {
  const svg = svgDocument(sprite);
  return cached(['png', svg], () => rasterise(svg));
}
