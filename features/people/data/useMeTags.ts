import { useDispatch, useSelector } from 'react-redux';
import { useAppConfig } from '@/src/state/useAppConfig';
import { actions, selectors } from './meTags';

export function useMeTags() {
  const dispatch = useDispatch();
  return { meTags: useSelector(selectors.tags), requestLoadTags: () => void dispatch(actions.requestLoadTags()) };
}

/** `userDenyId`: the tag that says that its user must not be tracked. */
export const useMeTagsIds = () => ({
  meTagsIds: useSelector(selectors.tagIds),
  userDenyId: useAppConfig().config.userDenyTracking ?? null,
});

/** The user's country, as a tag. */
export const useMeMarket = () => ({
  currentMarketId: useSelector(selectors.tags).find(({ clusterName }) => clusterName === 'Country')?.tagId ?? null,
});
