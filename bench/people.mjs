/** How many rows of a list of 500 people are drawn again when one person's name changes. */
import { openBrowser, serve } from './browserTools.mjs';

const { url, stop } = await serve('dist-people', 'bench/pages/people.tsx');
const browser = await openBrowser();
const page = await browser.newPage({ viewport: { width: 414, height: 896 } });
await page.goto(url);
await page.getByText('Ada 3 Moreau').waitFor();
// A row whose picture has come is drawn again, too.
await page.waitForLoadState('networkidle');
const rows = await page.evaluate('rename()');
await page.getByText('Renamed Moreau').waitFor();
console.log(`one name changes in a list of 500 people: ${rows} drawn again (aim: 1)`);
await browser.close();
await stop();
