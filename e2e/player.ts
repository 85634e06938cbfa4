/** The player of the gallery, for the tests with real fingers. */
import type { Locator, Page } from 'playwright-core';
import { Fingers } from './fingers';
import { openPhone } from './phone';

export const WIDTH = 414;
/** Near the foot, where no row of cards takes the finger. */
export const FOOT = [330, 800] as const;

export async function open(state: string) {
  const { page, errors } = await openPhone({ link: '#Player' });
  await page.getByTestId(state).getByRole('button', { name: 'Open' }).click();
  await page.getByRole('button', { name: 'Close' }).waitFor();
  await page.waitForTimeout(500);
  return { page, errors, fingers: new Fingers(page) };
}

/** How many windows a page's left edge is from the screen's. */
export const placeOf = async (page: Page, name: string) => (await page.getByTestId(name).boundingBox())!.x / WIDTH;

/** How far down something stands, once it has not moved for ten pictures: a finger on what still runs only stops it. */
export const restOf = (place: Locator): Promise<number> =>
  place.evaluate(async (element) => {
    let top = Number.NaN;
    for (let still = 0; still < 10; still += 1) {
      await new Promise(requestAnimationFrame);
      const now = element.getBoundingClientRect().top;
      if (now !== top) still = 0;
      top = now;
    }
    return top;
  });

/** Runs in the page. */
export const hasPageInMiddle = () =>
  [...document.querySelectorAll('[data-testid^="page "]')].some((each) => {
    const { left, right } = each.getBoundingClientRect();
    return left <= 207 && right > 207;
  });
