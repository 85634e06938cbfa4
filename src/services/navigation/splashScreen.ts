import { splash } from '@/platform/system/splash';
import { NavigationService } from '@/src/core/NavigationService';

let resolveStartScreenShown: () => void;
/** Resolves once a signed-in user's first screen is visible. */
export const startScreenShown = new Promise<void>((done) => (resolveStartScreenShown = done));

const pendingLoads = new Set<Promise<unknown>>();

/** Keeps the splash screen visible until a lazy component of the first screen has loaded. */
export function holdSplashUntil(arrival: Promise<unknown>) {
  pendingLoads.add(arrival);
  void arrival.then(() => pendingLoads.delete(arrival));
}

/** Resolves just before the next frame is painted. A timer would fire one or more frames late. */
const nextFrame = () => new Promise((proceed) => requestAnimationFrame(proceed));

/** Hides the splash screen once the first screen has rendered, so that no blank frame shows in between. */
export async function hideSplashWhenReady() {
  await NavigationService.whenReady();
  await nextFrame();
  while (pendingLoads.size > 0) {
    await Promise.all(pendingLoads);
    await nextFrame();
  }
  splash.hide();
}

/** Hides the splash screen for a signed-in user's first screen, then lets deferred work such as preloading start. */
export async function revealStartScreen() {
  await hideSplashWhenReady();
  resolveStartScreenShown();
}
