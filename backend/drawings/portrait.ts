import { createSeededPicker, type Size, svg } from './svg.ts';

const GROUNDS = ['#f6d5c8', '#f3e2b8', '#cfe3d4', '#c9dceb', '#dcd2ee', '#f2cdd9', '#e4e0d3', '#bfe0df'];
const SKINS = ['#fbe0cf', '#f3cdb0', '#e5b38d', '#cf9468', '#a86d45', '#7c4a2d', '#5b3420'];
const HAIR = ['#1f1a1c', '#3a2418', '#5d3a22', '#8a5a34', '#b98247', '#d9b36c', '#9c3f22', '#8d8a88'];
const CLOTHES = ['#8f3b52', '#2f4858', '#33658a', '#55786b', '#d1495b', '#3d3a50', '#e0a458', '#6d597a', '#f4f1ea'];

/** SVG paths for the hair behind the head and over the forehead. */
type HairStyle = { back?: string; front: string };
const CAP = 'M61 92c-4-36 14-56 40-56s43 20 38 56c-4-12-8-20-14-26-16 8-36 9-50 2-6 6-11 14-14 24z';
const LONG: readonly HairStyle[] = [
  { back: 'M54 92c-4-46 18-62 46-62s50 16 46 62c-2 26 4 44 10 60-30 14-82 14-112 0 6-16 12-34 10-60z', front: CAP },
  {
    back: 'M56 96c-6-46 16-64 44-64s50 18 44 64c-1 14 0 22 2 30-28 12-64 12-92 0 2-8 3-16 2-30z',
    front: 'M60 96c-2-30 12-50 34-54 26-4 46 14 46 54-6-20-18-34-40-42-6 18-22 30-40 42z',
  },
  {
    back: 'M100 8a19 19 0 1 1 0 38a19 19 0 1 1 0-38z',
    front: 'M60 88c-2-34 16-52 40-52s42 18 40 52c-6-18-20-28-40-28s-34 10-40 28z',
  },
  {
    back: 'M100 24c34 0 58 22 58 56 0 28-12 46-28 50H70c-16-4-28-22-28-50 0-34 24-56 58-56z',
    front: 'M60 88c-2-32 14-50 40-50s42 18 40 50c-4-10-10-18-18-22-14 4-34 4-44 0-8 4-14 12-18 22z',
  },
];
const SHORT: readonly HairStyle[] = [
  { front: CAP },
  { front: 'M61 86c-4-30 12-50 40-50 27 0 42 20 38 50-3-8-6-14-10-18-20 2-44 0-58-2-5 5-8 12-10 20z' },
  { front: 'M60 90c-8-34 10-62 44-60 32 2 44 28 36 60-3-12-7-20-14-26-22 0-34-4-44-12-6 12-16 24-22 38z' },
  { front: 'M62 84c0-28 14-44 38-44s38 16 38 44c-4-12-8-18-12-22-16-5-36-5-52 0-4 4-8 10-12 22z' },
];
const BEARD = 'M64 100c2 30 16 46 36 46s34-16 36-46c-6 14-14 20-22 20-6-4-22-4-28 0-8 0-16-6-22-20z';

/** Generates an SVG avatar. The same seed always gives the same face. */
export function drawPortrait(seed: string, hasLongHair: boolean, size: Size): string {
  const pick = createSeededPicker(seed);
  const [ground, skin, clothes] = [pick(GROUNDS), pick(SKINS), pick(CLOTHES)];
  // Dark skin always gets black hair, because brown would have too little contrast.
  const hair = pick(SKINS.indexOf(skin) > 4 ? HAIR.slice(0, 1) : HAIR);
  const style = pick(hasLongHair ? LONG : SHORT);
  const hasBeard = !hasLongHair && pick([true, false, false]);
  const hasGlasses = pick([true, false, false, false]);
  const lips = hasLongHair ? pick(['#b5384f', '#c4605a', '#a2495c']) : '#8a4638';
  const content = [
    `<path fill="${ground}" d="M-60-60h320v320H-60z"/>`,
    style.back && `<path fill="${hair}" d="${style.back}"/>`,
    `<path fill="${clothes}" d="M20 220c0-46 30-62 80-62s80 16 80 62z"/>`,
    `<path fill="${skin}" d="M84 128h32v30c0 10-8 17-16 17s-16-7-16-17z"/><path fill="#000" opacity=".12" d="M84 138c10 10 22 10 32 0v8c-10 9-22 9-32 0z"/>`,
    `<circle fill="${skin}" cx="62" cy="98" r="8"/><circle fill="${skin}" cx="138" cy="98" r="8"/>`,
    `<path fill="${skin}" d="M100 44c25 0 38 18 38 46 0 32-17 54-38 54S62 122 62 90c0-28 13-46 38-46z"/>`,
    hasBeard && `<path fill="${hair}" d="${BEARD}"/>`,
    `<path fill="${hair}" d="${style.front}"/>`,
    `<g fill="#2a2023"><circle cx="84" cy="96" r="3.6"/><circle cx="116" cy="96" r="3.6"/></g>`,
    `<g fill="none" stroke-linecap="round" stroke-width="3"><path stroke="#2a2023" opacity=".75" d="M76 86c5-4 11-4 16-1M108 85c5-3 11-3 16 1"/>`,
    `<path stroke="#000" opacity=".18" d="M100 100c-2 6-3 9 1 11"/><path stroke="${lips}" stroke-width="4" d="M88 122c7 7 17 7 24 0"/></g>`,
    hasGlasses &&
      `<g fill="#fff" fill-opacity=".2" stroke="#2a2023" stroke-width="2.5"><circle cx="84" cy="96" r="12"/><circle cx="116" cy="96" r="12"/><path d="M96 95h8"/></g>`,
  ];
  return svg(size, '0 0 200 200', content.filter(Boolean).join(''));
}

/** The placeholder avatar for a user without a photo. */
export const drawSilhouette = (size: Size): string =>
  svg(
    size,
    '0 0 200 200',
    '<path fill="#e6e1de" d="M-60-60h320v320H-60z"/><g fill="#b9b0ab"><circle cx="100" cy="84" r="38"/><path d="M24 220c0-54 30-78 76-78s76 24 76 78z"/></g>',
  );
