import { splash } from '@/platform/system/splash';
import { NavigationService } from '@/src/core/NavigationService';

let tellArrived: () => void;
/** Resolves once a signed-in user's first screen is visible. */
export const arrived = new Promise<void>((done) => (tellArrived = done));

const awaited = new Set<Promise<unknown>>();

/** Keeps the splash screen visible until a lazy component of the first screen has loaded. */
export function awaitPart(arrival: Promise<unknown>) {
  awaited.add(arrival);
  void arrival.then(() => awaited.delete(arrival));
}

/** Resolves just before the next frame is painted. A timer would fire one or more frames late. */
const drawing = () => new Promise((proceed) => requestAnimationFrame(proceed));

/** Hides the splash screen once the first screen has rendered, so that no blank frame shows in between. */
export async function uncoverApp() {
  await NavigationService.whenReady();
  await drawing();
  while (awaited.size > 0) {
    await Promise.all(awaited);
    await drawing();
  }
  splash.hide();
}

/** Hides the splash screen for a signed-in user's first screen, then lets deferred work such as preloading start. */
export async function uncoverStartPage() {
  await uncoverApp();
  tellArrived();
}
