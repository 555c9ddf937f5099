// The stops on a run's map: a picture on a round token whose colour tells fights, rest, trade and craft apart.
import {
  darken,
  downwards,
  fill,
  icon,
  ink,
  lighten,
  outwards,
  oval,
  sprite,
  star,
} from '../../../tools/assets/lib/svg.mjs';

const [fight, rest, trade, craft, chance] = ['#e58a6a', '#9bd08a', '#f5cf72', '#8fc0ea', '#c3a2ec'];

function token(name, colour, recipe, { size = 220, spikes = 0 } = {}) {
  const rim = (radius, y = 106) => (spikes ? star(110, y, radius + 5, radius - 9, spikes) : oval(110, y, radius));
  return {
    ...sprite(name, size, size, [
      fill(rim(100, 114), '#000', 0.28),
      fill(rim(100), ink),
      downwards(rim(93), '#b98a58', '#6b4428'),
      fill(oval(110, 106, 82), ink),
      outwards(oval(110, 106, 78), lighten(colour, 0.55), colour, darken(colour, 0.15)),
      icon(recipe, 110, 102, 150),
    ]),
    viewBox: '0 0 220 220',
  };
}

export default [
  token('tripBattle', fight, 'crossed-swords'),
  token('tripElite', '#d9573f', 'crossed-swords size=1.1 + skull size=.62 y=4', { spikes: 8 }),
  token('tripBoss', '#9a2a34', 'skull y=-10 size=.9 + crown at=t size=.55 y=14', { size: 290, spikes: 14 }),
  token('maptrip_start', rest, 'triangular-flag x=6'),
  token('maptrip_cure', rest, 'wood size=.62 y=-26 rot=70 + fire size=.82 y=8'),
  token('maptrip_curecard', rest, 'adhesive-bandage + green-heart at=br'),
  token('maptrip_relic', trade, 'wrapped-gift size=.92'),
  token('maptrip_shop', trade, 'money-bag'),
  token('maptrip_sell', trade, 'balance-scale + coin at=br size=.42'),
  token('maptrip_devilshop', '#7a3a5a', 'smiling-face-with-horns size=.95 hue=85'),
  token('maptrip_upgrade', craft, 'gi:anvil fill=#7d8794 size=1.1 y=-14 + hammer at=tr size=.62'),
  token('maptrip_affixes', craft, 'magic-wand + sparkles at=tl size=.4'),
  token('maptrip_evolve', craft, 'butterfly'),
  token('maptrip_merge', craft, 'alembic'),
  token('maptrip_delete', craft, 'wastebasket size=.92'),
  token('maptrip_addlattice', craft, 'old-key + plus at=br tint=#5fd068'),
  token('maptrip_addmaxlevel', chance, 'classical-building size=.9 + gi:plain-arrow fill=#6fdc6f flipy at=tr size=.6'),
  token('maptrip_adventure', chance, 'red-question-mark tint=cream'),
  token('maptrip_bet', chance, 'game-die size=.92'),
  token('maptrip_relicmission', chance, 'scroll size=.9 + red-exclamation-mark at=br'),
];
