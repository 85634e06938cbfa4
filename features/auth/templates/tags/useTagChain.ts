import { useTagLevels } from '@/common/components/tags/useTagLevels';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import * as meTags from '@/features/people/data/meTags';
import { useSelect } from '@/src/state/storeHooks';
import { isChildless, isComplete, isLocked, type TagLock } from './tagChoice';
import { useTagStep } from './useTagStep';

type Metas = TagLock & { clusterId: string; filteredByProfile?: number; disabled?: boolean; allowSkip?: boolean };
export type TagChainProps<Datas, More = unknown> = OnboardingTemplateProps<Datas, Metas & More>;

/** State of an onboarding step with dependent selectors: e.g. choosing a country offers its cities. */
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
    /** The placeholder of the first combo box: its label or, if the step is read-only, the user's saved tag. */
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
