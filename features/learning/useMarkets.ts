import { useEffect, useState } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import * as auth from '@/features/auth/data/auth';
import * as meTags from '@/features/people/data/meTags';
import * as tagsRef from '@/features/people/data/tagsRef';
import { MARKETS, mayChangeMarket } from './data/markets';

/**
 * The market whose lessons are shown. Most people see their own and choose none; administrators, and those who look after
 * several markets, begin with their own and may choose another.
 */
export function useMarkets(isBoGranted: boolean) {
  const send = useSend();
  const [{ selectRoles, selectMarkets }] = useState(() => ({ selectRoles: auth.createJwtRolesSelector(), selectMarkets: tagsRef.createClusterSelector() }));
  const roles = useSelect(selectRoles);
  const tagIds = useSelect(meTags.selectors.tagIds);
  const markets = useSelect(selectMarkets, MARKETS);
  const own = useSelect(meTags.selectors.tags).find((tag) => tagsRef.isOfCluster(tag as tagsRef.Tag, MARKETS));
  const [chosenId, setChosenId] = useState<string>();

  const canChoose = mayChangeMarket(tagIds) || (roles.includes('admin') && !roles.includes('trainer'));
  const isInformed = canChoose || isBoGranted;
  useEffect(() => {
    if (!isInformed) return;
    send(meTags.actions.requestLoadTags());
    send(tagsRef.actions.requestLoadCluster(MARKETS));
  }, [isInformed, send]);

  const marketId = isInformed ? (chosenId ?? own?.tagId) : undefined;
  return {
    markets,
    canChoose: canChoose && markets.length > 0,
    /** Whether the lessons of a market may be seen without the check of what the user may see. */
    isInformed,
    marketId,
    selectedIndex: markets.findIndex(({ tagId }) => tagId === marketId),
    choose: (index: number) => setChosenId(markets[index]?.tagId),
  };
}
