// Turns assets/ into the data folder the game reads: node tools/assets/build.mjs --out DIR
import fs from 'node:fs';
import path from 'node:path';
import { parseArgs } from 'node:util';
import { assetsDir, fingerprint, toolsDir, writeAtomically } from './lib/files.mjs';
import { report } from './lib/report.mjs';

const {
  values: { out },
} = parseArgs({ options: { out: { type: 'string' } } });
if (!out) {
  console.error('usage: node tools/assets/build.mjs --out DIR');
  process.exit(2);
}

// Every build of the game runs this, so an untouched tree must not even load the rest of the tool.
const stampFile = path.join(out, '.sources');
const stamp = fingerprint([assetsDir, toolsDir]);
if (!fs.existsSync(stampFile) || fs.readFileSync(stampFile, 'utf8') !== stamp) {
  fs.rmSync(stampFile, { force: true });
  const { writeResources } = await import('./lib/resources.mjs');
  const { writeBundles } = await import('./lib/bundles.mjs');
  await report.attempt('resources', () => writeResources(path.join(out, 'resources')));
  await report.attempt('bundles', () => writeBundles(path.join(out, 'streaming/mods/native')));
  if (report.failed) process.exit(1);
  writeAtomically(stampFile, stamp);
}
