/** Generates the flags and names of countries. Run it after an update of `libphonenumber-js`. */
import fs from 'node:fs';
import path from 'node:path';
import { getCountries } from 'libphonenumber-js/min';
import { chromium } from 'playwright-core';
import { findChromium } from './chromium.mjs';

const LANGUAGES = ['en', 'fr', 'de'];
/** Flags are shown at 30 by 20 points, and generated at 3x for the densest screens. */
const [WIDTH, HEIGHT] = [90, 60];

const root = path.join(import.meta.dirname, '..');
const flagsFolder = path.join(root, 'common/components/CountryFlags');
/**
 * The names, the images and the table are all made from this one list, so they cover the same
 * regions.
 */
const regions = getCountries();

function writeNames() {
  const names = LANGUAGES.map((language) => {
    const display = new Intl.DisplayNames(language, { type: 'region' });
    // Gives one object per language, keyed by region code, such as `en: { DE: 'Germany' }`.
    return [language, Object.fromEntries(regions.map((region) => [region, display.of(region)]))];
  });
  fs.writeFileSync(
    path.join(root, 'src/core/countryNames.json'),
    `${JSON.stringify(Object.fromEntries(names), null, 2)}\n`,
  );
}

async function writeFlags() {
  const imagesFolder = path.join(flagsFolder, 'Flags/png');
  // Empties the folder first, so that no image remains of a region that has left the list.
  fs.rmSync(imagesFolder, { recursive: true, force: true });
  fs.mkdirSync(imagesFolder, { recursive: true });
  const browser = await chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage({ viewport: { width: WIDTH, height: HEIGHT } });
  for (const region of regions) {
    const markup = fs.readFileSync(path.join(root, `node_modules/country-flag-icons/3x2/${region}.svg`), 'utf8');
    // Without a margin, the flag fills the whole viewport. The screenshot is therefore exactly 90
    // by 60 pixels, with no white edge.
    await page.setContent(
      `<style>body { margin: 0 } svg { display: block; width: 100vw; height: 100vh }</style>${markup}`,
    );
    await page.screenshot({ path: path.join(imagesFolder, `${region.toLowerCase()}.png`) });
  }
  await browser.close();
}

function writeTable() {
  // Metro resolves `require` only with a literal path, so each region gets its own line. The
  // lower-case file name has to match the one in `writeFlags`: `DE` gives `./Flags/png/de.png`.
  const lines = regions.map((region) => `  ${region}: require('./Flags/png/${region.toLowerCase()}.png'),`);
  const head =
    '/** The flag of each region that has phone numbers. Made by `tools/countries.mjs`. */\nexport const flags: Readonly<Record<string, number>> = {\n';
  fs.writeFileSync(path.join(flagsFolder, 'flags.ts'), `${head}${lines.join('\n')}\n};\n`);
}

writeNames();
// Comes before the table because it also creates the folders, including the one that `flags.ts` is
// written to.
await writeFlags();
writeTable();
console.log(`${regions.length} regions`);
