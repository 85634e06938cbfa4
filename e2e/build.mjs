/** Builds the app and the gallery once for all browser tests, and finds the browser. SKIP_BUILD=1 takes the last build. */
import fs from 'node:fs';
import path from 'node:path';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';

const isBuilt = (folder) => process.env.SKIP_BUILD && fs.existsSync(path.join(import.meta.dirname, '..', folder));

export default async function prepare() {
  // The tests are compiled in a way that cannot import this module themselves.
  process.env.CHROMIUM = findChromium();
  await Promise.all([isBuilt('dist') || bundleForWeb('dist'), isBuilt('dist-gallery') || bundleForWeb('dist-gallery', 'gallery/index.tsx')]);
}
