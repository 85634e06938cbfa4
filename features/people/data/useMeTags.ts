import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useAppConfig } from '@/src/state/useAppConfig';
import { actions, selectors } from './meTags';

export function useMeTags() {
  const dispatch = useAppDispatch();
  return { meTags: useSelect(selectors.tags), requestLoadTags: () => dispatch(actions.requestLoadTags()) };
}

/** Returns the user's tag ids and `userDenyId`, the id of the tag that opts a user out of tracking. */
export const useMeTagsIds = () => ({
  meTagsIds: useSelect(selectors.tagIds),
  userDenyId: useAppConfig().config.userDenyTracking ?? null,
});

/** Returns the id of the user's country tag. The company calls a country a market. */
export const useMeMarket = () => ({
  currentMarketId: useSelect(selectors.tags).find(({ clusterName }) => clusterName === 'Country')?.tagId ?? null,
});
