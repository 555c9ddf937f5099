// Music from ABC scores and effects from one-line recipes (see docs/art.md), levelled and encoded as Ogg Vorbis.
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { cached, run } from './cache.mjs';
import { assetsDir, listFiles, locate, readText, recipeLines, shortName, stem } from './files.mjs';

const rate = 44100;
const musicDecibels = -19;
const effectDecibels = -22;
const loudestPeak = 0.85;
// The steps below shape the result as much as the sources do.
const method = readText(fileURLToPath(import.meta.url));

const toSamples = bytes => new Float32Array(Uint8Array.from(bytes).buffer);

/** How long a MIDI file of one tempo plays, to the nearest quaver. */
export function midiSeconds(midi) {
  const ticksPerBeat = midi.readUInt16BE(12);
  let microsecondsPerBeat = 500000;
  let longest = 0;
  let at = 14;
  const number = () => {
    let value = 0;
    do value = value * 128 + (midi[at] & 127);
    while (midi[at++] & 128);
    return value;
  };
  while (at < midi.length) {
    const end = at + 8 + midi.readUInt32BE(at + 4);
    let ticks = 0;
    let status = 0;
    for (at += 8; at < end;) {
      ticks += number();
      if (midi[at] & 128) status = midi[at++];
      const metaKind = status === 0xff ? midi[at++] : null;
      const length = status >= 0xf0 ? number() : (status & 0xe0) === 0xc0 ? 1 : 2;
      if (metaKind === 0x51) microsecondsPerBeat = midi.readUIntBE(at, 3);
      at += length;
    }
    longest = Math.max(longest, ticks);
  }
  return ((Math.round((longest * 2) / ticksPerBeat) / 2) * microsecondsPerBeat) / 1e6;
}

/** Plays a score: stereo samples with the reverb's tail, and the length of the notes alone. */
async function perform(score) {
  const soundFont = locate('the sound font (package timgm6mb-soundfont)', ['/usr/share/sounds/sf2/TimGM6mb.sf2']);
  const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'trifold-'));
  const [abc, midi, raw] = ['abc', 'mid', 'raw'].map(suffix => path.join(dir, `tune.${suffix}`));
  try {
    fs.writeFileSync(abc, score);
    const complaints = (await run('abc2midi', [abc, '-o', midi])).toString().match(/^(Error|Warning).*/gm);
    if (complaints) throw new Error(complaints.join('; '));
    await run('fluidsynth', [
      '-niq',
      '-r',
      rate,
      '-g',
      0.4,
      '-o',
      'synth.reverb.room-size=0.6',
      '-o',
      'synth.reverb.level=0.7',
      '-T',
      'raw',
      '-O',
      'float',
      '-F',
      raw,
      soundFont,
      midi,
    ]);
    return { samples: toSamples(fs.readFileSync(raw)), seconds: midiSeconds(fs.readFileSync(midi)) };
  } finally {
    fs.rmSync(dir, { recursive: true, force: true });
  }
}

/** Cuts to `length`, laying what rings on past it over the beginning: the loop then has no seam. */
export function looped(samples, length) {
  const loop = new Float32Array(length);
  samples.forEach((sample, i) => {
    loop[i % length] += sample;
  });
  return loop;
}

/** Scales the samples so that their loudest stretch of `window` samples has the given level, without clipping. */
export function levelled(samples, decibels, window) {
  let energy = 0;
  let loudest = 0;
  let peak = 0;
  samples.forEach((sample, i) => {
    energy += sample ** 2 - (i >= window ? samples[i - window] ** 2 : 0);
    loudest = Math.max(loudest, energy);
    peak = Math.max(peak, Math.abs(sample));
  });
  if (peak === 0) throw new Error('the sound is silent');
  const gain = Math.min(10 ** (decibels / 20) / Math.sqrt(loudest / window), loudestPeak / peak);
  return samples.map(sample => sample * gain);
}

function encode(samples, channels) {
  const pcm = Int16Array.from(samples, sample => Math.round(sample * 32767));
  return run(
    'oggenc',
    ['-Q', '-r', '-C', channels, '-R', rate, '-q', 3, '--serial', 1, '-o', '-', '-'],
    Buffer.from(pcm.buffer),
  );
}

async function makeMusic(score) {
  const { samples, seconds } = await perform(score);
  const loop = looped(samples, 2 * Math.round(seconds * rate));
  return encode(levelled(loop, musicDecibels, loop.length), 2);
}

async function makeLayer(text) {
  const [, program, seconds, notes] = /^notes (\d+) ([\d.]+) (.+)$/.exec(text) ?? [];
  if (!notes)
    return toSamples(await run('sox', ['-R', '-r', rate, '-c', 1, '-n', '-t', 'f32', '-', ...text.split(/\s+/)]));
  const { samples } = await perform(`X:1\nM:none\nL:1/32\nQ:1/4=150\nK:C\n%%MIDI program ${program}\n${notes}\n`);
  const length = Math.round(seconds * rate);
  const mono = Float32Array.from({ length }, (_, i) => (samples[2 * i] ?? 0) * Math.min(1, 2 * (1 - i / length)));
  return levelled(mono, -12, rate / 20);
}

async function makeEffect(recipe, trim) {
  const layers = await Promise.all(recipe.split(/\s\+\s/).map(makeLayer));
  const mixed = new Float32Array(Math.max(...layers.map(layer => layer.length)));
  for (const layer of layers)
    layer.forEach((sample, i) => {
      mixed[i] += sample;
    });
  return encode(levelled(mixed, effectDecibels + trim, rate / 20), 1);
}

function effectAsset({ text, place }) {
  const [, name, trim = 0, recipe] = /^(\w+)(?:\s+([+-]\d+)dB)?\s*=\s*(.+)$/.exec(text) ?? [];
  if (!name) throw new Error(`${place} is not "name = layers"`);
  return {
    bundle: 'sounds',
    file: `${name}.ogg`,
    place,
    make: () => cached([method, text], () => makeEffect(recipe, Number(trim))),
  };
}

function musicAsset(file) {
  const score = readText(file);
  return {
    bundle: 'music',
    file: `${stem(file)}.ogg`,
    place: shortName(file),
    make: () => cached([method, score], () => makeMusic(score)),
  };
}

export function loadSounds() {
  const dir = path.join(assetsDir, 'audio');
  return [
    ...listFiles(dir, '.abc').map(musicAsset),
    ...listFiles(dir, '.sounds').flatMap(recipeLines).map(effectAsset),
  ];
}
