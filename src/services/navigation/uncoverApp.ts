import { splash } from '@/platform/system/splash';
import { NavigationService } from '@/src/core/NavigationService';

let tellArrived: () => void;
/** Ends once a signed-in user sees their first page. */
export const arrived = new Promise<void>((done) => (tellArrived = done));

const awaited = new Set<Promise<unknown>>();

/** Keeps the splash screen while the code of something on the first screen is on its way. */
export function awaitPart(arrival: Promise<unknown>) {
  awaited.add(arrival);
  void arrival.then(() => awaited.delete(arrival));
}

/** Ends in time for the very picture that shows what has been drawn: a timer would let that one pass, and others with it. */
const drawing = () => new Promise((proceed) => requestAnimationFrame(proceed));

/** Takes the splash screen away once the first screen has been drawn, so that nothing empty shows between the two. */
export async function uncoverApp() {
  await NavigationService.whenReady();
  await drawing();
  while (awaited.size > 0) {
    await Promise.all(awaited);
    await drawing();
  }
  splash.hide();
}

/** The same for the first page of a signed-in user, after which there is time for what comes next. */
export async function uncoverStartPage() {
  await uncoverApp();
  tellArrived();
}
