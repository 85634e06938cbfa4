/*
 * Connects one selector to a tag chain of a single level. A pick goes to level 0 of the chain, and
 * Continue saves the tag that the level shows.
 */
import { SingleTagSelector } from '@/common/components/tags/SingleTagSelector';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { StepPage, type StepTexts } from '../StepPage';
import { sortById } from './tagChoice';
import { type TagChainProps, useTagChain } from './useTagChain';

type Props = TagChainProps<StepTexts & { label?: string }, { sortBy?: 'id' }>;

/** The onboarding step for choosing one tag, such as the user's role. */
export default function SelectSingleTagTemplate(props: Props) {
  const { datas, metas, stepName } = props;
  // Only disableForTagIds is passed on as the lock, so enableForTagIds has no effect in this step.
  const { levels, isLocked, placeholder, canContinue, onSkip, pick, save } = useTagChain(props, {
    disableForTagIds: metas.disableForTagIds,
  });
  // The depth is left at its default of 1, so the chain's first level is the one that the step
  // uses.
  const level = levels[0]!;

  return (
    <StepPage datas={datas} metas={metas} canContinue={canContinue} onContinue={save} onSkip={onSkip}>
      <SingleTagSelector
        level={metas.sortBy === 'id' ? { ...level, tags: sortById(level.tags) } : level}
        clusterId={metas.clusterId}
        filteredByProfile={metas.filteredByProfile}
        label={datas.label}
        placeholder={placeholder(datas.label)}
        disabled={metas.disabled || isLocked}
        onPick={(tag) => pick(0, tag)}
        onShown={({ tagId }) => Tracker.onboarding.add(stepName, { tagId })}
      />
    </StepPage>
  );
}
