import assert from 'node:assert/strict';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { test } from 'node:test';
import { fingerprint, listFiles, mirror } from '../lib/files.mjs';
import { drawRecipe } from '../lib/icons.mjs';
import { mergeTexts, parseCsv } from '../lib/resources.mjs';
import { levelled, looped } from '../lib/sounds.mjs';

test('merged texts keep quotes, commas and line breaks, and the first of a repeated key', () => {
  const header = 'ChineseSimplified,ChineseTraditional,English,Japanese,German';
  const merged = mergeTexts([
    { file: 'a.csv', text: `${header}\r\n一,一,"One, ""two""\nthree",いち,Eins\r\n\r\n` },
    { file: 'b.csv', text: `${header}\n一,x,x,x,x\n二,二,Two,に,` },
  ]);
  assert.deepEqual(
    parseCsv(merged).map(row => row.cells),
    [header.split(','), ['一', '一', 'One, "two"\nthree', 'いち', 'Eins'], ['二', '二', 'Two', 'に', '']],
  );
});

test('a faulty recipe says what is wrong with it', () => {
  const sprites = { ouroboros: { recipe: 'snake + @ouroboros' } };
  for (const [recipe, message] of [
    ['grey-wolf', /no emoji named "grey-wolf"; perhaps .*wolf/],
    ['wolf + gi:nothing', /no emblem named "nothing"/],
    ['wolf big', /unknown option "big"/],
    ['wolf size=large', /needs a number/],
    ['wolf tint=bluish', /not a colour/],
    ['@ouroboros', /made of itself/],
  ])
    assert.throws(() => drawRecipe(recipe, name => sprites[name]), message);
});

test('mirroring drops stale files and leaves unchanged ones alone', () => {
  const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'trifold-'));
  const kept = new Map([['deep/kept', 'same']]);
  mirror(dir, kept);
  const before = fingerprint([dir]);
  mirror(dir, new Map([...kept, ['stale', 'soon gone']]));
  assert.notEqual(fingerprint([dir]), before);
  mirror(dir, kept);
  assert.equal(listFiles(dir).length, 1);
  assert.equal(fingerprint([dir]), before);
  fs.rmSync(dir, { recursive: true });
});

test('what rings on past the end of a loop is heard at its beginning', () => {
  assert.deepEqual([...looped(Float32Array.of(1, 2, 3, 10, 20), 3)], [11, 22, 3]);
});

test('levelling brings quiet and loud sounds to one level, and never clips', () => {
  for (const height of [0.001, 0.9]) {
    assert.ok(Math.abs(levelled(new Float32Array(100).fill(height), -20, 50)[0] - 0.1) < 1e-4);
  }
  const spike = Float32Array.from({ length: 10000 }, (_, i) => (i === 5 ? 0.5 : 0));
  assert.ok(levelled(spike, -20, 10000)[5] < 1);
});
