// The props of the stops along the road, drawn large enough to stand beside a whole figure.
import { drawStill } from '../../../tools/assets/lib/figures.mjs';
import { hero } from '../../figures/hero.mjs';
import { box, fill, icon, ink, line, outwards, palette, put, sprite, times } from '../../figures/kit.mjs';
import * as prop from '../regions/props.mjs';

const { cream, red, wood, gold } = palette;

const hunter = (name, ...extras) => sprite(name, 760, 760, [put(65, 95, 2.1, drawStill(hero)), extras]);

const stripe = (x, colour) => {
  const cloth = `M${x},6H${x + 160}V96A80,62 0 0 1 ${x},96Z`;
  return [fill(cloth, colour), fill(box(x, 6, 160, 26), '#fff', 0.22), line(cloth, ink, 8)];
};

const felt = box(56, 56, 1888, 1256, 150);
const betTable = [
  fill(box(10, 26, 1980, 1350, 196), ink, 0.4),
  fill(box(10, 8, 1980, 1352, 196), wood),
  line(box(10, 8, 1980, 1352, 196), ink, 12),
  outwards(felt, [0.3, '#3f9a66', 1], [1, '#23684a', 1]),
  line(felt, ink, 8),
  line(box(84, 84, 1832, 1200, 124), gold, 5, 0.55),
];

export default [
  hunter('hunter'),
  hunter('hunterCrowned', icon('trophy', 150, 610, 250), icon('sparkles', 640, 130, 150)),
  hunter('hunterBeaten', icon('adhesive-bandage', 300, 250, 120), icon('dizzy', 590, 120, 170)),
  sprite('stallAwning', 320, 170, times(2, i => stripe(i * 160, i ? cream : red))),
  sprite('campTent', 1100, 640, put(510, 610, 4.6, prop.tent())),
  sprite('campFire', 520, 520, put(260, 490, 4.6, prop.campfire().slice(1))),
  sprite('roadSign', 520, 640, put(260, 620, 3.4, prop.signpost())),
  sprite('betTable', 2000, 1380, betTable),
];
