import * as meTags from '@/features/people/data/meTags';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useAutoRetry } from '../hooks/useAutoRetry';

/**
 * Whether the user's own tags are known. Retries if they have failed to load. A form that copies or replaces one of
 * them, such as the country, has to wait for them.
 */
export function useHasOwnTags(): boolean {
  const dispatch = useAppDispatch();
  const isLoaded = useSelect(meTags.selectors.isLoaded);
  const hasFailed = useSelect(app.selectors.listState, meTags.LOAD_TAGS, true) === 'failed';
  useAutoRetry(!isLoaded && hasFailed, () => dispatch(meTags.actions.requestLoadTags()));
  return isLoaded;
}
