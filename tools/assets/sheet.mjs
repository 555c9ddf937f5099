// Draws a labelled contact sheet: node tools/assets/sheet.mjs OUT.png [--cell N] [--on SPRITE] PATTERN...
// A pattern is a sprite name with * for anything, or the path of a source file or folder.
import fs from 'node:fs';
import path from 'node:path';
import { parseArgs } from 'node:util';
import { palette } from './lib/colour.mjs';
import { loadFigures } from './lib/figures.mjs';
import { shortName } from './lib/files.mjs';
import { report } from './lib/report.mjs';
import { loadSprites, rasterise, renderSprite, svgDocument } from './lib/sprites.mjs';

const sheetWidth = 1800;
const gap = 10;
const labelHeight = 22;

const {
  values,
  positionals: [out, ...patterns],
} = parseArgs({ allowPositionals: true, options: { cell: { type: 'string' }, on: { type: 'string' } } });
if (!patterns.length) {
  console.error('usage: node tools/assets/sheet.mjs OUT.png [--cell N] [--on SPRITE] PATTERN...');
  process.exit(2);
}

function matcher(pattern) {
  if (pattern.includes('/')) return sprite => sprite.place.startsWith(shortName(path.resolve(pattern)));
  const expression = new RegExp(`^${pattern.replaceAll('*', '.*')}$`);
  return sprite => expression.test(sprite.name);
}

async function image(sprite, x, y, width, height) {
  const png = await report.attempt(sprite.place, () => renderSprite(sprite));
  return png
    ? `<image x="${x}" y="${y}" width="${width}" height="${height}" href="data:image/png;base64,${png.toString('base64')}"/>`
    : '';
}

const sprites = await loadSprites(await loadFigures());
const chosen = [...new Set(patterns.flatMap(pattern => [...sprites.values()].filter(matcher(pattern))))];
const backing = sprites.get(values.on);
const cellWidth = Number(values.cell ?? 130);
const cellHeight = cellWidth * Math.min(1, Math.max(...chosen.map(({ width, height }) => height / width), 0.1));
const columns = Math.max(1, Math.floor(sheetWidth / (cellWidth + gap)));
const rowHeight = cellHeight + labelHeight + gap;

const cells = await Promise.all(
  chosen.map(async (sprite, index) => {
    const x = gap + (index % columns) * (cellWidth + gap);
    const y = gap + Math.floor(index / columns) * rowHeight;
    const inset = backing ? cellWidth * 0.11 : 0;
    return (
      (backing ? await image(backing, x, y, cellWidth, cellHeight) : '') +
      (await image(sprite, x + inset, y + inset, cellWidth - 2 * inset, cellHeight - 2 * inset)) +
      `<text x="${x + cellWidth / 2}" y="${y + cellHeight + 16}" font-size="14" font-family="sans-serif" text-anchor="middle"` +
      ` fill="${palette.cream}">${sprite.name}</text>`
    );
  }),
);
fs.writeFileSync(
  out,
  await rasterise(
    svgDocument({
      width: gap + columns * (cellWidth + gap),
      height: gap + Math.ceil(chosen.length / columns) * rowHeight,
      density: 1,
      body: `<rect width="100%" height="100%" fill="#66756c"/>${cells.join('')}`,
    }),
  ),
);
console.log(`${out}: ${chosen.length} sprites`);
process.exit(report.failed ? 1 : 0);
