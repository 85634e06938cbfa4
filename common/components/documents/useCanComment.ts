import * as meTags from '@/features/people/data/meTags';
import { NavigationService } from '@/src/core/NavigationService';
import { useAppConfig } from '@/src/state/useAppConfig';
import { useSelect } from '../connected';

/** Whether the user may comment: the app configuration lists the markets in which comments are enabled. */
export function useCanComment(): boolean {
  const { documentComments } = useAppConfig().config;
  const tagIds = useSelect(meTags.selectors.tagIds);
  const { allowedTagMarkets } = (documentComments ?? {}) as { allowedTagMarkets?: readonly number[] };
  return NavigationService.hasRoute('comments') && tagIds.some((tagId) => allowedTagMarkets?.includes(Number(tagId)));
}
