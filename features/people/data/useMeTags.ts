import { useDispatch, useSelector } from 'react-redux';
import { useAppConfig } from '@/src/state/useAppConfig';
import { actions, selectors } from './meTags';

export function useMeTags() {
  const dispatch = useDispatch();
  return { meTags: useSelector(selectors.tags), requestLoadTags: () => void dispatch(actions.requestLoadTags()) };
}

/** Returns the user's tag ids and `userDenyId`, the id of the tag that opts a user out of tracking. */
export const useMeTagsIds = () => ({
  meTagsIds: useSelector(selectors.tagIds),
  userDenyId: useAppConfig().config.userDenyTracking ?? null,
});

/** Returns the id of the user's country tag. The company calls a country a market. */
export const useMeMarket = () => ({
  currentMarketId: useSelector(selectors.tags).find(({ clusterName }) => clusterName === 'Country')?.tagId ?? null,
});
