// Searches both icon sets by name: node tools/assets/find.mjs WORD...
import { iconSet } from './lib/icons.mjs';

const skinTone = /-(light|dark|medium)(-light|-dark)?$/;
const names = [
  ...Object.keys(iconSet('emoji').icons).filter(name => !skinTone.test(name) || name.endsWith('traffic-light')),
  ...Object.keys(iconSet('emblem').icons).map(name => `gi:${name}`),
];
for (const word of process.argv.slice(2)) {
  const expression = new RegExp(word, 'i');
  console.log(`${word}: ${names.filter(name => expression.test(name)).join(' ')}`);
}
