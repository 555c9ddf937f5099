// The game's palette and the colour arithmetic that drawings and recipes share. Colours are "#rrggbb".
export const palette = {
  ink: '#2b1d16',
  wood: '#6b4428',
  darkWood: '#3a2a22',
  parchment: '#f3e3c0',
  cream: '#fbf1da',
  orange: '#e9893b',
  green: '#4f9d69',
  brown: '#8a6a4a',
  red: '#b5402f',
  gold: '#ffd166',
  attack: '#d9482f',
  blue: '#3b82c4',
  purple: '#7a5fb0',
  white: '#ffffff',
  black: '#000000',
  grey: '#8f8a84',
  steel: '#c5ced8',
  pink: '#f08fb0',
  teal: '#2fa7a0',
  ice: '#a8e0f5',
};

const clamp = value => Math.min(1, Math.max(0, value));

/** Accepts "#rgb", "#rrggbb" or a palette name. */
export function toHex(colour) {
  const hex = (palette[colour] ?? String(colour)).toLowerCase();
  if (/^#[0-9a-f]{3}$/.test(hex)) return hex.replace(/\w/g, '$&$&');
  if (/^#[0-9a-f]{6}$/.test(hex)) return hex;
  throw new Error(`"${colour}" is not a colour`);
}

const toRgb = colour => [1, 3, 5].map(at => parseInt(toHex(colour).slice(at, at + 2), 16) / 255);
const fromRgb = rgb =>
  `#${rgb
    .map(value =>
      Math.round(clamp(value) * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;

export function toHsl(colour) {
  const [r, g, b] = toRgb(colour);
  const high = Math.max(r, g, b);
  const chroma = high - Math.min(r, g, b);
  const light = high - chroma / 2;
  if (chroma === 0) return [0, 0, light];
  const sector = high === r ? (g - b) / chroma : high === g ? (b - r) / chroma + 2 : (r - g) / chroma + 4;
  return [sector * 60, chroma / (1 - Math.abs(2 * light - 1)), light];
}

export function fromHsl(hue, saturation, light) {
  const l = clamp(light);
  const reach = clamp(saturation) * Math.min(l, 1 - l);
  return fromRgb(
    [0, 8, 4].map(offset => {
      const k = (((offset + hue / 30) % 12) + 12) % 12;
      return l - reach * Math.max(-1, Math.min(k - 3, 9 - k, 1));
    }),
  );
}

export function mix(from, to, amount) {
  const target = toRgb(to);
  return fromRgb(toRgb(from).map((value, i) => value + (target[i] - value) * amount));
}

/** Light is warm and shade leans to plum, which keeps the storybook look from turning grey. */
export const lighten = (colour, amount = 0.25) => mix(colour, '#fffbe8', amount);
export const darken = (colour, amount = 0.25) => mix(colour, '#24121f', amount);
