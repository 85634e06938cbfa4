/*
 * Renders one selector per level of the chain from useTagChain, so that a pick in one level
 * determines the options of the next. The selection lives in the store, whereas the background is
 * local state, updated as selectors report the tag they show.
 */
import { useEffect, useRef, useState } from 'react';
import { SingleTagSelector } from '@/common/components/tags/SingleTagSelector';
import * as meTags from '@/features/people/data/meTags';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { StepPage, type StepTexts } from '../StepPage';
import { NO_BACKGROUND, nextBackground } from './tagChoice';
import { type TagChainProps, useTagChain } from './useTagChain';

type Field = { label?: string; disabled?: boolean };
type Props = TagChainProps<StepTexts & { fields?: readonly Field[] | null }, { deepness: number }>;

/** An onboarding step with dependent selectors, e.g. country and city. The chosen tag's image is the background. */
export default function SelectThreeTagsTemplate(props: Props) {
  const { datas, metas, isFocused, stepName } = props;
  const { dispatch, levels, isLocked, placeholder, canContinue, onSkip, pick, save } = useTagChain(
    props,
    metas,
    metas.deepness,
  );
  // NO_BACKGROUND has level -1, below every selector index, so the first image is accepted
  // whichever level it comes from.
  const [picture, setPicture] = useState(NO_BACKGROUND);

  // When the step regains focus, discard unsaved choices so that it shows the saved tags.
  const wasFocused = useRef(isFocused);
  // The ref starts with the initial isFocused, so a step mounted with focus clears nothing. Only a
  // change from false to true does, which is why the ref is updated after the comparison.
  useEffect(() => {
    if (isFocused && !wasFocused.current) dispatch(meTags.actions.clearSelection());
    wasFocused.current = isFocused;
  }, [isFocused, dispatch]);

  // A level without a tag is reported as undefined: a country with id 2 and no cities gives ['2',
  // undefined].
  function submit() {
    Tracker.onboarding.submit(stepName, { tagIds: levels.map(({ shown }) => shown?.tagId) });
    save();
  }
  return (
    <StepPage
      datas={datas}
      metas={picture.uri ? { background: picture.uri, backgroundType: 'image' } : metas}
      canContinue={canContinue}
      onContinue={submit}
      onSkip={onSkip}
    >
      {levels.map((level, index) => {
        // Texts are matched to levels by position. If fields is null or too short, the selector
        // simply has no label.
        const { label, disabled } = datas.fields?.[index] ?? {};
        // Only the last of several levels is optional: index 1 for a deepness of 2, and none for a
        // deepness of 1. The lock disables the first selector alone.
        return (
          <SingleTagSelector
            key={index}
            level={level}
            clusterId={metas.clusterId}
            filteredByProfile={metas.filteredByProfile}
            label={label}
            placeholder={index === 0 ? placeholder(label) : label}
            disabled={metas.disabled || disabled || (index === 0 && isLocked)}
            isOptional={index > 0 && index === metas.deepness - 1}
            onPick={(tag) => pick(index, tag)}
            onShown={(tag) => setPicture((current) => nextBackground(current, index, tag))}
          />
        );
      })}
    </StepPage>
  );
}
