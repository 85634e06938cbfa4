import { useSelect } from '@/common/components/connected';
import { useDelayedFlag } from '@/common/components/hooks/useDelayedFlag';
import * as app from '@/src/state/app';

/** Milliseconds that nobody takes for a wait: a spinner would only flicker. */
const UNNOTICED = 400;

/** True while a request blocks the screen, once that takes so long that the user wonders whether their tap has counted. */
export const useLongWait = () => useDelayedFlag(useSelect(app.selectors.hasRuningRequestUILocked), UNNOTICED);
