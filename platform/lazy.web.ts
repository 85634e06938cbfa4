import { lazy as lazyComponent } from 'react';
import { onNetwork } from './network';

const MOST_ATTEMPTS = 5;

/**
 * In a browser the code of a screen comes over the network. What cannot be fetched is asked for again, and without a
 * network as soon as there is one: React itself would keep the failure until the page is loaded anew.
 */
export const lazy: typeof lazyComponent = (load) => lazyComponent(() => fetchCode(load));

async function fetchCode<Code>(load: () => Promise<Code>, attempt = 1): Promise<Code> {
  try {
    return await load();
  } catch (error) {
    // The name that Expo gives to code that did not arrive; any other error lies in the code itself.
    if ((error as Error).name !== 'AsyncRequireError' || attempt === MOST_ATTEMPTS) throw error;
  }
  await (navigator.onLine ? new Promise((proceed) => setTimeout(proceed, 1000)) : nextChange());
  return fetchCode(load, attempt + 1);
}

/** Ends when the network comes back. */
const nextChange = () =>
  new Promise<void>((proceed) => {
    const stop = onNetwork(() => {
      stop();
      proceed();
    });
  });
