import { useDelayedFlag } from '@/common/components/hooks/useDelayedFlag';
import * as app from '@/src/state/app';
import { useSelect } from '@/src/state/storeHooks';

/** The spinner appears only after this delay, so that it doesn't flicker on fast requests. */
const SPINNER_DELAY_MS = 400;

/** True once a request that blocks user input has been in flight long enough to need a spinner. */
export const useIsSlowRequest = () =>
  useDelayedFlag(useSelect(app.selectors.hasRuningRequestUILocked), SPINNER_DELAY_MS);
