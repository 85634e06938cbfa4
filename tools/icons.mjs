/**
 * Builds the icon font from `iconSources.mjs`: `npm run icons` writes the font file and the table of its glyphs, both of
 * which are committed, so that only someone who changes an icon runs this.
 */
import fs from 'node:fs';
import path from 'node:path';
import svg2ttf from 'svg2ttf';
import { SVGPathData } from 'svg-pathdata';
import { ICONS } from './iconSources.mjs';

const root = path.join(import.meta.dirname, '..');
const folder = path.join(root, 'common', 'components', 'icons');

const FIRST_CODE = 0xea01;
const EM = 1000;
const ASCENT = 850;
/** Drawings keep 2 of their 24 units free on each side; the font needs half of that. */
const POINTS_PER_UNIT = EM / 22;
/** A triangle that points aside looks centred only where it was drawn. */
const KEEP_PLACE = new Set(['play']);

const drawingOf = (source) =>
  source.startsWith('M')
    ? source
    : / d="([^"]+)"/.exec(fs.readFileSync(path.join(root, 'node_modules/@mdi/svg/svg', `${source}.svg`), 'utf8'))[1];

/** Puts a drawing in the middle of the em square, which reaches from 150 below the base line to 850 above it. */
function place(name, [source, scale = 1]) {
  const drawing = new SVGPathData(drawingOf(source)).toAbs();
  const { minX, maxX, minY, maxY } = drawing.getBounds();
  const [x, y] = KEEP_PLACE.has(name) ? [12, 12] : [(minX + maxX) / 2, (minY + maxY) / 2];
  const size = scale * POINTS_PER_UNIT;
  return drawing
    .translate(-x, -y)
    .scale(size, -size)
    .translate(EM / 2, ASCENT - EM / 2)
    .round(10)
    .encode();
}

const names = Object.keys(ICONS);
const glyphs = names.map(
  (name, index) => `<glyph glyph-name="${name}" unicode="&#${FIRST_CODE + index};" d="${place(name, ICONS[name])}"/>`,
);
const font = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="LumacrestIcons" horiz-adv-x="${EM}">
<font-face font-family="LumacrestIcons" units-per-em="${EM}" ascent="${ASCENT}" descent="${ASCENT - EM}"/>${glyphs.join('\n')}</font></defs></svg>`;
fs.writeFileSync(
  path.join(folder, 'LumacrestIcons.ttf'),
  svg2ttf(font, { ts: 0, description: 'The glyphs of Lumacrest', url: '' }).buffer,
);

const keyOf = (name) => (name === 'games' ? 'GAME' : name.toUpperCase().replaceAll('-', '_'));
const table = `/** Written by \`npm run icons\` from tools/iconSources.mjs. */

/** The glyphs by the names that code uses. */
export const ICON_NAMES = {
${names
  .filter((name) => name !== 'RETAIL')
  .map((name) => `  ${keyOf(name)}: '${name}',`)
  .join('\n')}
} as const;

/** Each glyph's code point in the font. */
export const CODE_POINTS = {
${names.map((name, index) => `  ${/^\w+$/.test(name) ? name : `'${name}'`}: 0x${(FIRST_CODE + index).toString(16)},`).join('\n')}
} as const;
`;
fs.writeFileSync(path.join(folder, 'glyphs.ts'), table);
console.log(`${names.length} glyphs`);
