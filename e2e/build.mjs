/** Builds the app and the component gallery before the browser tests. SKIP_BUILD=1 reuses the last build. */
import fs from 'node:fs';
import path from 'node:path';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';

const bundles = { dist: '', 'dist-gallery': 'gallery/index.tsx' };

/** Builds sequentially, so that the second build reuses the bundler's cache from the first. */
export async function buildForBrowser() {
  for (const [folder, entry] of Object.entries(bundles)) await bundleForWeb(folder, entry);
}

export default async function prepare() {
  // Passes Chromium's path to the tests, which cannot import `findChromium` from an ES module.
  process.env.CHROMIUM = findChromium();
  const isBuilt = Object.keys(bundles).every((folder) => fs.existsSync(path.join(import.meta.dirname, '..', folder)));
  if (!process.env.SKIP_BUILD || !isBuilt) await buildForBrowser();
}
