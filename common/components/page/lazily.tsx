import { type ComponentType, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { onNetwork, readNetwork } from '@/platform/system/network';
import type { NetworkState } from '@/platform/system/network.types';
import { withTimeout } from '@/src/core/withTimeout';
import { holdSplashUntil } from '@/src/services/navigation/splashScreen';
import { type Frame, FrameContext } from './Page';
import { LazyFallback } from './LazyFallback';

/** An error is shown after this many attempts to load the code. */
const MAX_ATTEMPTS = 3;
const RETRY_DELAY_MS = 1000;
/** Loading counts as failed after this time, because on some networks a request neither completes nor fails. */
const LOAD_TIMEOUT_MS = 10_000;

const nothing = () => {};

/** Calls `load` with retries, but gives up immediately when the device is offline. */
async function loadWithRetries<T>(load: () => Promise<T>, tries = MAX_ATTEMPTS): Promise<T> {
  try {
    return await load();
  } catch (error) {
    if (tries === 1 || !(await readNetwork()).isConnected) throw error;
  }
  await new Promise((proceed) => setTimeout(proceed, RETRY_DELAY_MS));
  return loadWithRetries(load, tries - 1);
}

/** Optional props of every lazy component, for the time until its code has loaded. */
type FallbackProps = {
  /** Adds a back button to the screen that is shown while the code loads. */
  onPressBack?: () => void;
  /** Called when the code fails to load. */
  onLoadFailure?: () => void;
};

/** A lazy component. `preload` loads its code in advance, and `arrival` resolves once the code is loaded. */
export type Lazy<P> = ComponentType<P> & { preload(): Promise<void>; arrival: Promise<void> };

/** Creates a component whose code is loaded on first render. Set `isPart` if the component is not a whole screen. */
export function lazily<P extends object>(
  load: () => Promise<{ default: ComponentType<P> }>,
  { isPart, ...frame }: Frame & { isPart?: boolean } = {},
): Lazy<P> {
  let Loaded: ComponentType<P> | undefined;
  let arrive = () => {};
  const arrival = new Promise<void>((done) => (arrive = done));
  async function fetchCode() {
    Loaded = (await loadWithRetries(load)).default;
    arrive();
    return Loaded;
  }

  // Does not use `React.lazy`, which shows its fallback for at least 300 ms.
  function Lazily(props: P) {
    const [Component, setComponent] = useState(() => Loaded);
    const [failure, setFailure] = useState<NetworkState>();

    // Load in a layout effect, before the first paint, so that the splash screen waits for the code.
    useLayoutEffect(() => {
      if (Component || failure) return;
      const attempt = withTimeout(LOAD_TIMEOUT_MS, fetchCode).then(
        (code) => setComponent(() => code),
        async (error: unknown) => {
          console.warn('the code of a lazy component could not be fetched:', error);
          setFailure(await readNetwork());
        },
      );
      holdSplashUntil(attempt);
    }, [Component, failure]);

    useEffect(() => {
      if (!failure) return;
      const retryIfOnline = ({ isConnected }: NetworkState) => isConnected && setFailure(undefined);
      // The network may have returned before the listener below is added, so check again.
      if (!failure.isConnected) void readNetwork().then(retryIfOnline);
      let isCancelled = false;
      // If the component's code arrives after the timeout, the component replaces the error message.
      void arrival.then(() => isCancelled || setComponent(() => Loaded));
      const stopListening = onNetwork(retryIfOnline);
      return () => {
        isCancelled = true;
        stopListening();
      };
    }, [failure]);

    const reportFailure = useEffectEvent(() => (props as FallbackProps).onLoadFailure?.());
    useEffect(() => {
      if (failure) reportFailure();
    }, [failure]);

    const fallbackElement = (
      <LazyFallback
        isPart={isPart}
        onBack={(props as FallbackProps).onPressBack}
        onRetry={failure && (() => setFailure(undefined))}
      />
    );
    return <FrameContext value={frame}>{Component ? <Component {...props} /> : fallbackElement}</FrameContext>;
  }
  return Object.assign(Lazily, { preload: () => fetchCode().then(nothing, nothing), arrival });
}
