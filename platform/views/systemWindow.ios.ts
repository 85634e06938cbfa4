import { CLOSING_MS, outermost } from './modalQueue';

/** For each window that is open or closing: the function that ends the wait for it, and a promise of that. */
const windows = new Map<() => void, Promise<void>>();

/**
 * Opens a window of the system, e.g. the photo picker, once the modal before it has closed. The answer arrives when the
 * window has closed, as modals do not open or close properly below it. Libraries report it earlier.
 */
export async function openSystemWindow<T>(open: () => Promise<T>): Promise<T> {
  // If the user has chosen this in a menu, React closes the menu first.
  await new Promise((proceed) => setTimeout(proceed));
  let close = () => () => {};
  await new Promise<void>((proceed) => {
    close = outermost.top().add(proceed);
  });
  let end = () => {};
  const closed = new Promise<void>((done) => {
    end = () => {
      close()();
      windows.delete(end);
      done();
    };
  });
  windows.set(end, closed);
  try {
    return await open();
  } finally {
    setTimeout(end, CLOSING_MS);
    await closed;
  }
}

/** Pending while a window of the system is open. Else undefined. */
export const systemWindowClosed = (): Promise<void> | undefined => [...windows.values()][0];

/**
 * Call this on every touch of the app: it proves that no window of the system is open. The photo picker answers minutes
 * after it has closed if it has to download a video.
 */
export const reportTouch = () => {
  for (const end of windows.keys()) end();
};
