/** How many rows of a list of 500 people are drawn again when one person's name changes. */
import { chromium } from 'playwright-core';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { stop } from '../tools/processes.mjs';
import { serve } from './start.mjs';

await bundleForWeb('dist-people', 'bench/pages/people.tsx');
const { server, url } = await serve('dist-people');
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--disable-background-networking'] });
const page = await browser.newPage({ viewport: { width: 414, height: 896 } });
await page.goto(url);
await page.getByText('Ada 3 Moreau').waitFor();
// A row whose picture has come is drawn again, too.
await page.waitForLoadState('networkidle');
const rows = await page.evaluate('rename()');
await page.getByText('Renamed Moreau').waitFor();
console.log(`one name changes in a list of 500 people: ${rows} drawn again (aim: 1)`);
await browser.close();
stop(server);
