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

/** How far down something stands, once it has stopped: a finger on what still runs only stops it. */
export async function restOf(place: Locator): Promise<number> {
  const { y } = (await place.boundingBox())!;
  await place.page().waitForTimeout(150);
  return (await place.boundingBox())!.y === y ? y : restOf(place);
}

/** Runs in the page. */
export const hasPageInMiddle = () =>
  [...document.querySelectorAll('[data-testid^="page "]')].some((each) => {
    const { left, right } = each.getBoundingClientRect();
    return left <= 207 && right > 207;
  });
