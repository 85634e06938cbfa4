/** Browser tests for zooming and swiping through images, run in the component gallery. */
import path from 'node:path';
import { waitUntilSettled } from './gestures';
import { shareBackendAndBrowser } from './phone';
import { open, placeOf, WIDTH } from './player';

shareBackendAndBrowser({ appFolder: path.join(process.cwd(), 'dist-gallery') });

test('while an image is zoomed in, the user cannot swipe to the next page', async () => {
  const { page, gestures } = await open('A lesson of 6 pages');
  const title = page.getByTestId('page 0').getByText('Page 0');
  const height = async () => (await title.boundingBox())!.height;
  const whole = await height();

  // Pinches with two touches, then lifts one and pans with the other.
  const left = [
    [180, 500],
    [80, 500],
  ] as const;
  const right = [
    [240, 500],
    [340, 500],
  ] as const;
  await gestures.move([left, right], { lifts: false });
  await gestures.lift([left[1]]);
  for (let x = 80; x <= 340; x += 20) await gestures.drag([[x, 500]]);
  await gestures.lift();
  await waitUntilSettled(page);
  expect(await height()).toBeGreaterThan(whole * 1.5);
  expect(await placeOf(page, 'page 0')).toBe(0);

  const before = (await title.boundingBox())!.x;
  await gestures.swipe('left');
  expect((await title.boundingBox())!.x).toBeLessThan(before - 100);
  expect(await placeOf(page, 'page 0')).toBe(0);

  await gestures.tap([207, 300], 2);
  await waitUntilSettled(page);
  expect(await height()).toBeCloseTo(whole, 0);
  await gestures.swipe('left');
  expect(await placeOf(page, 'page 1')).toBe(0);
});

// The browser keeps the visible image in place only once a gesture has ended. A "flick" ends earlier than a "swipe".
test.each(['swipe', 'flick'] as const)(
  'the visible image stays in place when a gesture makes the app load older images before it: %s',
  async (turn) => {
    const { page, gestures } = await open('Pictures, with older ones that come in before them');
    for (const older of ['Page 102', 'Page 101']) {
      await gestures.swipe('right');
      expect((await page.getByText(older, { exact: true }).boundingBox())!.x).toBeCloseTo(20, 0);
    }
    // Records the position of "Page 100" in every frame, while five older images are added before it.
    await page.evaluate(() => {
      const places: number[] = [];
      const title = [...document.querySelectorAll('div')].find(
        ({ textContent, childElementCount }) => textContent === 'Page 100' && !childElementCount,
      )!;
      // A ResizeObserver runs just before each paint, so it measures what the user sees. Resizing `probe` triggers it.
      const probe = document.body.appendChild(document.createElement('div'));
      new ResizeObserver(() => places.push(Math.round(title.getBoundingClientRect().x))).observe(probe);
      const look = () => {
        probe.style.height = probe.style.height === '1px' ? '2px' : '1px';
        requestAnimationFrame(look);
      };
      look();
      Object.assign(window, { places });
    });
    await gestures[turn]('right');
    await page.getByText('Page 99', { exact: true }).waitFor({ state: 'attached' });
    const places = await page.evaluate(() => (window as unknown as { places: number[] }).places);
    expect(places.slice(places.indexOf(20)).every((place) => place === 20)).toBe(true);
    await gestures.swipe('right');
    expect((await page.getByText('Page 99', { exact: true }).boundingBox())!.x).toBeCloseTo(20, 0);
  },
);

test('an image that is dragged with the mouse does not jump when older images are added before it', async () => {
  const { page, gestures } = await open('Pictures, with older ones that come in before them');
  await gestures.swipe('right');
  await gestures.swipe('right');
  await page.mouse.move(0, 800);
  await page.mouse.down();
  await page.mouse.move(WIDTH, 800, { steps: 10 });
  await page.getByText('Page 99', { exact: true }).waitFor({ state: 'attached' });
  await page.mouse.move(WIDTH - 20, 800);
  const place = async () => (await page.getByText('Page 100', { exact: true }).boundingBox())!.x;
  expect(await place()).toBeCloseTo(0, 0);
  await page.mouse.up();
  await waitUntilSettled(page);
  expect(await place()).toBeCloseTo(20, 0);
});
