/** Helpers for the tests of the lesson player. `open` starts an example lesson from the component gallery. */
import type { Page } from 'playwright-core';
import { waitUntilSettled, Gestures } from './gestures';
import { openPhone } from './phone';

export const WIDTH = 414;
/** A point near the bottom of the screen, where no card carousel captures the touch. */
export const BOTTOM = [330, 800] as const;

export async function open(state: string) {
  const { page, errors } = await openPhone({ link: '#Player' });
  await page.getByTestId(state).getByRole('button', { name: 'Open' }).click();
  await page.getByRole('button', { name: 'Close' }).waitFor();
  await waitUntilSettled(page);
  return { page, errors, gestures: new Gestures(page) };
}

/** The horizontal offset of a player page, in screen widths. 0 means that it is the visible page. */
export const placeOf = async (page: Page, name: string) => (await page.getByTestId(name).boundingBox())!.x / WIDTH;

/** Runs in the browser: whether any player page covers the centre of the screen. */
export const hasPageInMiddle = () =>
  [...document.querySelectorAll('[data-testid^="page "]')].some((each) => {
    const { left, right } = each.getBoundingClientRect();
    return left <= 207 && right > 207;
  });
