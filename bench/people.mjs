/** Benchmark: how many rows of a list of 500 people re-render when one name changes. */
import { openBrowser, serve } from './browserTools.mjs';

const { url, stop } = await serve('dist-people', 'bench/pages/people.tsx');
const browser = await openBrowser();
const page = await browser.newPage({ viewport: { width: 414, height: 896 } });
await page.goto(url);
await page.getByText('Ada 3 Moreau').waitFor();
// Wait for the avatars, because a row also re-renders when its image loads.
await page.waitForLoadState('networkidle');
const rows = await page.evaluate('rename()');
await page.getByText('Renamed Moreau').waitFor();
console.log(`rows re-rendered when one name changes in a list of 500 people: ${rows} (aim: 1)`);
await browser.close();
await stop();
