/** Builds the app and the gallery once for all browser tests, and finds the browser. SKIP_BUILD=1 takes the last build. */
import fs from 'node:fs';
import path from 'node:path';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';

const programs = { dist: '', 'dist-gallery': 'gallery/index.tsx' };

/** One after the other: the second takes what the first has compiled. */
export async function buildForBrowser() {
  for (const [folder, entry] of Object.entries(programs)) await bundleForWeb(folder, entry);
}

export default async function prepare() {
  // The tests are compiled in a way that cannot import this module themselves.
  process.env.CHROMIUM = findChromium();
  const isBuilt = Object.keys(programs).every((folder) => fs.existsSync(path.join(import.meta.dirname, '..', folder)));
  if (!process.env.SKIP_BUILD || !isBuilt) await buildForBrowser();
}
