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

// Every build of the game runs this, so a stage whose sources are untouched is not even loaded.
async function stage(name, sources, write) {
  const stampFile = path.join(out, `.${name}`);
  const stamp = fingerprint([toolsDir, ...sources.map(source => path.join(assetsDir, source))]);
  if (fs.existsSync(stampFile) && fs.readFileSync(stampFile, 'utf8') === stamp) return;
  fs.rmSync(stampFile, { force: true });
  await report.attempt(name, write);
  if (!report.failed) writeAtomically(stampFile, stamp);
}

await stage('resources', ['templates', 'text', 'settings.json'], async () => {
  const { writeResources } = await import('./lib/resources.mjs');
  writeResources(path.join(out, 'resources'));
});
await stage('bundles', ['art', 'figures', 'audio', 'config'], async () => {
  const { writeBundles } = await import('./lib/bundles.mjs');
  await writeBundles(path.join(out, 'streaming/mods/native'));
});
process.exitCode = report.failed ? 1 : 0;
