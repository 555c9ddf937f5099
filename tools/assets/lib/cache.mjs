// Outside programs do the slow work. Their results are kept under the digest of what went in.
import { spawn } from 'node:child_process';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { digest, rootDir, writeAtomically } from './files.mjs';

const cacheDir = process.env.TRIFOLD_ASSET_CACHE || path.join(rootDir, 'build/asset-cache');

let freeSlots = Math.max(1, os.cpus().length);
const waiting = [];

async function inSlot(work) {
  if (freeSlots > 0) freeSlots--;
  else await new Promise(resolve => waiting.push(resolve));
  try {
    return await work();
  } finally {
    if (waiting.length) waiting.shift()();
    else freeSlots++;
  }
}

/** The bytes `make` gives. `inputs` must hold everything they depend on. */
export async function cached(inputs, make) {
  const key = digest(...inputs);
  const file = path.join(cacheDir, key.slice(0, 2), key);
  if (fs.existsSync(file)) return fs.readFileSync(file);
  const bytes = await inSlot(make);
  writeAtomically(file, bytes);
  return bytes;
}

/** Runs a program without a shell, feeds it `input` and gives its output. */
export function run(program, args, input = '') {
  return new Promise((resolve, reject) => {
    const child = spawn(program, args.map(String));
    const output = [];
    const errors = [];
    child.stdout.on('data', chunk => output.push(chunk));
    child.stderr.on('data', chunk => errors.push(chunk));
    child.on('error', error => reject(new Error(`cannot run ${program} (${error.code}); is it installed?`)));
    child.on('close', status => {
      if (status === 0) resolve(Buffer.concat(output));
      else reject(new Error(`${program} failed: ${Buffer.concat(errors).toString().trim()}`));
    });
    // A program that stops reading early explains itself through its exit status.
    child.stdin.on('error', () => {});
    child.stdin.end(input);
  });
}
