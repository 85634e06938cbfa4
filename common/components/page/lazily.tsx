import { type ComponentType, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { onNetwork, readNetwork } from '@/platform/system/network';
import type { NetworkState } from '@/platform/system/network.types';
import { withTimeLimit } from '@/src/core/withTimeLimit';
import { awaitPart } from '@/src/services/navigation/uncoverApp';
import { type Frame, FrameContext } from './Page';
import { LazyFallback } from './LazyFallback';

/** How often code is asked for, and the milliseconds between, before the user hears of it. */
const TRIES = 3;
const PAUSE = 1000;
/** Milliseconds after which the user hears in any case: some networks neither answer nor fail. */
const PATIENCE = 10_000;

const nothing = () => {};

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

/** A part that fills the screen, such as the page of a filter, is told how it is left. `onLoadFailure`: its code could not be fetched. */
type Leaving = { onPressBack?: () => void; onLoadFailure?: () => void };

/** `preload` fetches the code ahead: then the component is there with its first drawing. `arrival` ends once it is there, whoever has asked for it. */
export type Lazy<P> = ComponentType<P> & { preload(): Promise<void>; arrival: Promise<void> };

/**
 * A component whose code is fetched when it is first drawn. Where React's own `lazy` leaves the place empty for 300 ms at
 * least, this one draws as soon as the code is there. Until then a screen has its header and the way back. `title` and
 * `header` apply to that header and to the screen's own `Page`; `isPart`: it is no whole screen. In the browser the
 * code may not arrive: then the user can ask again, and the returning network does.
 */
export function lazily<P extends object>(
  load: () => Promise<{ default: ComponentType<P> }>,
  { isPart, ...frame }: Frame & { isPart?: boolean } = {},
): Lazy<P> {
  let Loaded: ComponentType<P> | undefined;
  let arrive = () => {};
  const arrival = new Promise<void>((done) => (arrive = done));
  async function fetchCode() {
    Loaded = (await insist(load)).default;
    arrive();
    return Loaded;
  }

  function Lazily(props: P) {
    const [Drawn, setDrawn] = useState(() => Loaded);
    const [failure, setFailure] = useState<NetworkState>();

    // Before anything is painted: the splash screen still waits for it.
    useLayoutEffect(() => {
      if (Drawn || failure) return;
      const attempt = withTimeLimit(PATIENCE, fetchCode).then(
        (code) => setDrawn(() => code),
        async (error: unknown) => {
          console.warn('a part of the app could not be fetched:', error);
          setFailure(await readNetwork());
        },
      );
      awaitPart(attempt);
    }, [Drawn, failure]);

    useEffect(() => {
      if (!failure) return;
      const look = ({ isConnected }: NetworkState) => isConnected && setFailure(undefined);
      // The network may have come back before anybody listened.
      if (!failure.isConnected) void readNetwork().then(look);
      let isLeft = false;
      // A slow line may bring it after all.
      void arrival.then(() => isLeft || setDrawn(() => Loaded));
      const stopListening = onNetwork(look);
      return () => {
        isLeft = true;
        stopListening();
      };
    }, [failure]);

    const reportFailure = useEffectEvent(() => (props as Leaving).onLoadFailure?.());
    useEffect(() => {
      if (failure) reportFailure();
    }, [failure]);

    const standIn = (
      <LazyFallback
        isPart={isPart}
        onBack={(props as Leaving).onPressBack}
        onRetry={failure && (() => setFailure(undefined))}
      />
    );
    return <FrameContext value={frame}>{Drawn ? <Drawn {...props} /> : standIn}</FrameContext>;
  }
  return Object.assign(Lazily, { preload: () => fetchCode().then(nothing, nothing), arrival });
}
