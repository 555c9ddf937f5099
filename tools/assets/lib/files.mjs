// Where things live, and the few file operations the whole tool shares.
import crypto from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

export const toolsDir = path.dirname(path.dirname(fileURLToPath(import.meta.url)));
export const rootDir = path.resolve(toolsDir, '../..');
export const assetsDir = path.join(rootDir, 'assets');

/** Every file below `dir` whose name ends in `suffix`, in a fixed order. A file stands for itself. */
export function listFiles(dir, suffix = '') {
  if (!fs.existsSync(dir)) return [];
  if (fs.statSync(dir).isFile()) return [dir];
  return fs
    .readdirSync(dir, { withFileTypes: true })
    .filter(entry => entry.name !== 'node_modules' && !entry.name.startsWith('.'))
    .sort((a, b) => (a.name < b.name ? -1 : 1))
    .flatMap(entry => {
      const file = path.join(dir, entry.name);
      if (entry.isDirectory()) return listFiles(file, suffix);
      return file.endsWith(suffix) ? [file] : [];
    });
}

export function digest(...parts) {
  const hash = crypto.createHash('sha1');
  for (const part of parts) hash.update(part).update('\0');
  return hash.digest('hex');
}

/** Changes whenever a file below one of the folders is added, removed or touched. */
export function fingerprint(dirs) {
  return digest(
    ...dirs
      .flatMap(dir => listFiles(dir))
      .map(file => {
        const { size, mtimeMs } = fs.statSync(file);
        return `${file} ${size} ${mtimeMs}`;
      }),
  );
}

/** Readers (a running game, another build sharing the cache) never see half a file. */
export function writeAtomically(file, content) {
  fs.mkdirSync(path.dirname(file), { recursive: true });
  const temporary = path.join(path.dirname(file), `.${crypto.randomUUID()}`);
  fs.writeFileSync(temporary, content);
  fs.renameSync(temporary, file);
}

/** Makes `dir` hold exactly `files` (relative name -> content), touching only what differs. */
export function mirror(dir, files) {
  for (const file of listFiles(dir)) {
    if (!files.has(path.relative(dir, file))) fs.rmSync(file);
  }
  for (const [name, content] of files) {
    const file = path.join(dir, name);
    const bytes = Buffer.isBuffer(content) ? content : Buffer.from(content);
    if (!fs.existsSync(file) || !fs.readFileSync(file).equals(bytes)) writeAtomically(file, bytes);
  }
}

export const readText = file => fs.readFileSync(file, 'utf8').replace(/^\uFEFF/, '');
export const stem = file => path.parse(file).name;
export const shortName = file => path.relative(rootDir, file);

/** The meaningful lines of a recipe file, each with its place for messages. `#` opens a comment line. */
export function recipeLines(file) {
  return readText(file)
    .split('\n')
    .map((text, index) => ({ text: text.trim(), place: `${shortName(file)}:${index + 1}` }))
    .filter(({ text }) => text && !text.startsWith('#'));
}

/** The first of `candidates` that exists; `what` names the missing thing for the person building. */
export function locate(what, candidates) {
  const found = candidates.find(file => file && fs.existsSync(file));
  if (!found) throw new Error(`cannot find ${what}`);
  return found;
}
