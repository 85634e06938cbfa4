/** The player of the gallery, for the tests with real fingers. */
import type { Page } from 'playwright-core';
import { comeToRest, Fingers } from './fingers';
import { openPhone } from './phone';

export const WIDTH = 414;
/** Near the foot, where no row of cards takes the finger. */
export const FOOT = [330, 800] as const;

export async function open(state: string) {
  const { page, errors } = await openPhone({ link: '#Player' });
  await page.getByTestId(state).getByRole('button', { name: 'Open' }).click();
  await page.getByRole('button', { name: 'Close' }).waitFor();
  await comeToRest(page);
  return { page, errors, fingers: new Fingers(page) };
}

/** How many windows a page's left edge is from the screen's. */
export const placeOf = async (page: Page, name: string) => (await page.getByTestId(name).boundingBox())!.x / WIDTH;

/** Runs in the page. */
export const hasPageInMiddle = () =>
  [...document.querySelectorAll('[data-testid^="page "]')].some((each) => {
    const { left, right } = each.getBoundingClientRect();
    return left <= 207 && right > 207;
  });
