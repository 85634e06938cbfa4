import { useEffect, useState } from 'react';
import * as auth from '@/features/auth/data/auth';
import * as meTags from '@/features/people/data/meTags';
import * as tagsRef from '@/features/people/data/tagsRef';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { MARKETS_CLUSTER, mayChangeMarket } from './data/markets';

/** The market (country) whose courses are listed: the user's own, unless the user may choose and has chosen another. */
export function useMarkets(isBoGranted: boolean) {
  const dispatch = useAppDispatch();
  const [{ selectRoles, selectMarkets }] = useState(() => ({
    selectRoles: auth.createJwtRolesSelector(),
    selectMarkets: tagsRef.createClusterSelector(),
  }));
  const roles = useSelect(selectRoles);
  const tagIds = useSelect(meTags.selectors.tagIds);
  const markets = useSelect(selectMarkets, MARKETS_CLUSTER);
  const own = useSelect(meTags.selectors.tags).find((tag) => tagsRef.isOfCluster(tag as tagsRef.Tag, MARKETS_CLUSTER));
  const [chosenId, setChosenId] = useState<string>();

  const canChoose = mayChangeMarket(tagIds) || (roles.includes('admin') && !roles.includes('trainer'));
  const seesAllMarkets = canChoose || isBoGranted;
  useEffect(() => {
    if (!seesAllMarkets) return;
    dispatch(meTags.actions.requestLoadTags());
    dispatch(tagsRef.actions.requestLoadCluster(MARKETS_CLUSTER));
  }, [seesAllMarkets, dispatch]);

  const selectedIndex = markets.findIndex(({ tagId }) => tagId === (chosenId ?? own?.tagId));
  return {
    markets,
    canChoose: canChoose && markets.length > 0,
    /** Undefined for users who see only what is meant for them: the server knows their market. */
    marketId: seesAllMarkets ? markets[selectedIndex]?.tagId : undefined,
    selectedIndex,
    choose: (index: number) => setChosenId(markets[index]?.tagId),
  };
}
