import * as meTags from '@/features/people/data/meTags';
import { NavigationService } from '@/src/core/NavigationService';
import { useSelect } from '@/src/state/storeHooks';
import { useAppConfig } from '@/src/state/useAppConfig';

/** Only users in certain countries may comment. The user's country is one of the user's tags. */
export function useCanComment(): boolean {
  const { documentComments } = useAppConfig().config;
  const tagIds = useSelect(meTags.selectors.tagIds);
  const { allowedTagMarkets } = (documentComments ?? {}) as { allowedTagMarkets?: readonly number[] };
  return NavigationService.hasRoute('comments') && tagIds.some((tagId) => allowedTagMarkets?.includes(Number(tagId)));
}
