// Packs configuration, pictures, figures and sound into bundles, and writes the map of which holds what.
import fs from 'node:fs';
import path from 'node:path';
import { loadFigures } from './figures.mjs';
import { assetsDir, listFiles, mirror, readText, shortName } from './files.mjs';
import { report } from './report.mjs';
import { loadSounds } from './sounds.mjs';
import { loadSprites, renderSprite } from './sprites.mjs';
import { zip } from './zip.mjs';

function configAssets() {
  return listFiles(path.join(assetsDir, 'config'), '.json').map(file => ({
    bundle: 'config',
    file: path.basename(file),
    place: shortName(file),
    make() {
      JSON.parse(readText(file));
      return fs.readFileSync(file);
    },
  }));
}

function spriteAsset(sprite) {
  const { name, bundle, place, width, height, border = [0, 0, 0, 0] } = sprite;
  return {
    bundle,
    place,
    file: `${name}.png`,
    metrics: [name, { width, height, border }],
    make: () => renderSprite(sprite),
  };
}

function pack(assets) {
  const files = new Map(assets.map(({ file, bytes }) => [file, bytes]));
  const metrics = assets.map(asset => asset.metrics).filter(Boolean);
  if (metrics.length) files.set('sprites.json', Buffer.from(JSON.stringify(Object.fromEntries(metrics))));
  return zip(files);
}

export async function writeBundles(dir) {
  const figures = await loadFigures();
  const sprites = await loadSprites(figures);
  const wanted = [
    ...loadSounds(),
    ...configAssets(),
    ...[...sprites.values()].map(spriteAsset),
    ...figures.map(({ name, place, skeleton }) => ({
      bundle: 'figures',
      place,
      file: `${name}_SkeletonData.asset`,
      make: () => Buffer.from(JSON.stringify(skeleton)),
    })),
  ];
  const made = await Promise.all(
    wanted.map(async asset => ({ ...asset, bytes: await report.attempt(asset.place, asset.make) })),
  );
  const assets = made.filter(asset => asset.bytes);

  const files = new Map();
  for (const bundle of new Set(assets.map(asset => asset.bundle))) {
    files.set(`assetsBundles/${bundle}`, pack(assets.filter(asset => asset.bundle === bundle)));
  }
  files.set(
    'packpath.json',
    JSON.stringify(Object.fromEntries(assets.map(({ file, bundle }) => [file, bundle])), null, 1),
  );
  mirror(dir, files);
}
