// The built-in resources: templates, the typeface, the settings and the one text table.
import fs from 'node:fs';
import path from 'node:path';
import { assetsDir, listFiles, locate, mirror, readText, shortName } from './files.mjs';
import { firstOfEachName, report } from './report.mjs';

const languages = ['ChineseSimplified', 'ChineseTraditional', 'English', 'Japanese', 'German'];

/** The rows of a CSV text, each with its cells and the line it starts on. */
export function parseCsv(text) {
  const cell = /(?:"((?:[^"]|"")*)"|([^,\r\n]*))(,|\r?\n|\r|$)/y;
  const rows = [];
  let line = 1;
  let row = { line, cells: [] };
  for (let more = text.length > 0; more;) {
    const [whole, quoted, plain, end] = cell.exec(text);
    row.cells.push(quoted === undefined ? plain : quoted.replaceAll('""', '"'));
    line += whole.split('\n').length - 1;
    if (end === ',') continue;
    if (row.cells.some(Boolean)) rows.push(row);
    row = { line, cells: [] };
    more = cell.lastIndex < text.length;
  }
  return rows;
}

const quote = cell => (/[",\r\n]/.test(cell) ? `"${cell.replaceAll('"', '""')}"` : cell);

/** One table from the topics' tables, given as `{ file, text }`. */
export function mergeTexts(topics) {
  const rows = topics.flatMap(({ file, text }) =>
    parseCsv(text)
      .filter(({ cells }) => cells[0] !== languages[0])
      .map(({ line, cells }) => ({ name: cells[0], place: `${file}:${line}`, cells })),
  );
  for (const { place, cells } of rows) {
    if (cells.length !== languages.length) report.warn(place, `${cells.length} cells; quote a text that holds a comma`);
  }
  const table = [languages, ...[...firstOfEachName(rows).values()].map(row => row.cells)];
  return table.map(cells => `${languages.map((_, column) => quote(cells[column] ?? '')).join(',')}\n`).join('');
}

export function writeResources(dir) {
  const files = new Map();
  const templates = path.join(assetsDir, 'templates');
  for (const file of listFiles(templates)) {
    files.set(path.join('Prefabs', path.relative(templates, file)), fs.readFileSync(file));
  }
  files.set('settings.json', fs.readFileSync(path.join(assetsDir, 'settings.json')));
  files.set(
    'fonts/main.ttf',
    fs.readFileSync(
      locate('the typeface LXGW WenKai Bold (package fonts-lxgw-wenkai)', [
        '/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-Bold.ttf',
      ]),
    ),
  );
  const topics = listFiles(path.join(assetsDir, 'text'), '.csv');
  files.set(
    'Localization/Localization.csv',
    mergeTexts(topics.map(file => ({ file: shortName(file), text: readText(file) }))),
  );
  mirror(dir, files);
}
