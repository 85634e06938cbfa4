import { CLOSING_MS, outermost } from './modalQueue';

/** The system modal that is open, opening or closing. From `coveredAt` on, no touch can reach the app below it. */
let current: { closed: Promise<void>; end: () => void; coveredAt: number } | undefined;

/**
 * Opens a system modal, e.g. the photo picker, once the modal before it has closed. The answer arrives when the system
 * modal has closed, as the app's own do not open or close properly below it. Libraries report it earlier. Resolves to
 * undefined if a system modal is open already, e.g. after a double tap.
 */
export async function openSystemModal<T>(open: () => Promise<T>): Promise<T | undefined> {
  if (current) return undefined;
  let close = () => () => {};
  let end = () => {};
  const closed = new Promise<void>((done) => {
    end = () => {
      if (current === modal) current = undefined;
      close()();
      done();
    };
  });
  // A saga that waits, e.g. to open another screen, proceeds after the caller has handled the answer.
  const handled = closed.then(() => new Promise<void>((proceed) => setTimeout(proceed)));
  const modal = { closed: handled, end, coveredAt: Infinity };
  current = modal;
  // If the user has chosen this in a menu, React closes the menu first.
  await new Promise((proceed) => setTimeout(proceed));
  await new Promise<void>((proceed) => {
    close = outermost.top().add(proceed);
  });
  modal.coveredAt = Date.now() + CLOSING_MS;
  try {
    return await open();
  } finally {
    setTimeout(end, CLOSING_MS);
    await closed;
  }
}

/** Pending while a system modal is open. Else undefined. */
export const systemModalClosed = (): Promise<void> | undefined => current?.closed;

/** Lets other modals open again after the document viewer. */
let endViewer = () => {};

/**
 * Opens the system's document viewer once all modals have closed, and resolves when it is open. No event tells when it
 * closes, so other modals wait for the next touch.
 */
export async function openDocumentViewer(open: () => Promise<void>): Promise<void> {
  let close = () => () => {};
  await new Promise<void>((proceed) => {
    close = outermost.add(proceed);
  });
  const end = () => close()();
  try {
    await open();
    endViewer = end;
  } catch (error) {
    end();
    throw error;
  }
}

/**
 * Call this on every touch of the app: it proves that no system modal is open. The photo picker answers minutes after it
 * has closed if it has to download a video.
 */
export const reportTouch = () => {
  endViewer();
  if (current && Date.now() > current.coveredAt) current.end();
};
