import { type ComponentType, createContext, lazy, useContext, useEffect, useState } from 'react';
import { onNetwork, readNetwork } from '@/platform/network';
import type { NetworkState } from '@/platform/network.types';
import { ScreenFailure } from './ScreenFailure';

type Load<P> = () => Promise<{ default: ComponentType<P> }>;

/** How often code is asked for, and the milliseconds between, before the user hears of it. */
const TRIES = 3;
const PAUSE = 1000;

/** Without a network there is no use in asking again. */
async function insist<T>(load: () => Promise<T>, tries = TRIES): Promise<T> {
  try {
    return await load();
  } catch (error) {
    if (tries === 1 || !(await readNetwork()).isConnected) throw error;
  }
  await new Promise((proceed) => setTimeout(proceed, PAUSE));
  return insist(load, tries - 1);
}

const Retry = createContext(() => {});

/**
 * A component whose code is fetched when it is first drawn. In the browser it may not arrive, and React would keep the
 * failure until the page is loaded anew. Here the user can ask again, and the returning network does. `isPart`: it is not
 * a whole screen.
 */
export function lazily<P extends object>(load: Load<P>, isPart = false): ComponentType<P> {
  let wasOffline = false;
  const attempt = () =>
    lazy(() =>
      insist(load).catch(async (error: unknown) => {
        console.warn('a part of the app could not be fetched:', error);
        wasOffline = !(await readNetwork()).isConnected;
        return { default: Missing as ComponentType<P> };
      }),
    ) as unknown as ComponentType<P>;
  let next = attempt();

  function Missing() {
    const retry = useContext(Retry);
    // After every failure, and not before it is on the screen: until then React begins anew with what stands here.
    useEffect(() => {
      next = attempt();
    });
    useEffect(() => {
      const look = ({ isConnected }: NetworkState) => isConnected && retry();
      // The network may have come back before anybody listened.
      if (wasOffline) void readNetwork().then(look);
      return onNetwork(look);
    }, [retry]);
    return <ScreenFailure isPart={isPart} onRetry={retry} />;
  }

  return function Lazily(props) {
    const [Part, setPart] = useState(() => next);
    return (
      <Retry value={() => setPart(() => next)}>
        <Part {...props} />
      </Retry>
    );
  };
}
