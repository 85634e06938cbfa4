/** `npm run icons`: builds the icon font from `iconSources.mjs`. Run it after changing an icon. */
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
/** Source icons are 24 units wide. Their empty border is cut off: the inner 22 units fill the font's full width. */
const POINTS_PER_UNIT = EM / 22;
/** Glyphs that are not re-centred: a sideways triangle looks centred only at its original position. */
const NOT_CENTRED = new Set(['play']);

const pathDataOf = (source) =>
  source.startsWith('M')
    ? source
    : / d="([^"]+)"/.exec(fs.readFileSync(path.join(root, 'node_modules/@mdi/svg/svg', `${source}.svg`), 'utf8'))[1];

/** Centres a glyph in the em square, which extends from 150 below the baseline to 850 above it. */
function centre(name, [source, scale = 1]) {
  const outline = new SVGPathData(pathDataOf(source)).toAbs();
  const { minX, maxX, minY, maxY } = outline.getBounds();
  const [x, y] = NOT_CENTRED.has(name) ? [12, 12] : [(minX + maxX) / 2, (minY + maxY) / 2];
  const size = scale * POINTS_PER_UNIT;
  return outline
    .translate(-x, -y)
    .scale(size, -size)
    .translate(EM / 2, ASCENT - EM / 2)
    .round(10)
    .encode();
}

const names = Object.keys(ICONS);
const glyphs = names.map(
  (name, index) => `<glyph glyph-name="${name}" unicode="&#${FIRST_CODE + index};" d="${centre(name, ICONS[name])}"/>`,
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
