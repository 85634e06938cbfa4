import { useSelect } from '@/common/components/connected';
import { useTagLevels } from '@/common/components/tags/useTagLevels';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import * as meTags from '@/features/people/data/meTags';
import { isChildless, isComplete, isLocked, type TagLock } from './tagChoice';
import { useTagStep } from './useTagStep';

type Metas = TagLock & { clusterId: string; filteredByProfile?: number; disabled?: boolean; allowSkip?: boolean };
export type TagChainProps<Datas, More = unknown> = OnboardingTemplateProps<Datas, Metas & More>;

/** For steps on which the user takes one tag of a cluster or, with more levels, a child of it and so on. */
export function useTagChain({ stepName, metas }: TagChainProps<unknown>, lock: TagLock, depth = 1) {
  const { clusterId } = metas;
  const { dispatch, goNext, save } = useTagStep(stepName, clusterId);
  const { levels, pick } = useTagLevels(clusterId, depth);
  const saved = useSelect(meTags.selectors.tags);
  const locked = isLocked(
    lock,
    saved.map(({ tagId }) => tagId),
  );

  return {
    dispatch,
    levels,
    isLocked: locked,
    /** What the first combo box says while it shows no tag. */
    placeholder: (label = '') => (locked && saved.find((tag) => tag.clusterId === clusterId)?.title) || label,
    canContinue: locked || isComplete(levels, depth),
    onSkip: metas.allowSkip ? goNext : undefined,
    pick,
    save: () =>
      save(
        levels.flatMap(({ shown }) => shown ?? []),
        isChildless(levels, depth),
      ),
  };
}
