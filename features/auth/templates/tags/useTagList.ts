/*
 * Derives what a multiple-choice step shows from the loaded tags of its cluster and the selection
 * in the store. toggle changes that selection, and the following render recomputes the visible
 * tags, the chosen state and whether the minimum is met. Loading is left to the calling step,
 * which uses the returned dispatch and isConnected for it.
 */
import { useState } from 'react';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import * as meTags from '@/features/people/data/meTags';
import type { Tag } from '@/features/people/data/tagsRef';
import { useTags } from '@/features/people/data/useTags';
import * as network from '@/src/state/network';
import * as navigation from '@/src/state/navigation';
import { useSelect } from '@/src/state/storeHooks';
import type { StepTexts } from '../StepPage';
import { visibleTags } from './tagChoice';
import { useTagStep } from './useTagStep';

type Datas = StepTexts & { showMore?: string; continue?: string };
type Metas = { clusterId: string; displayMax?: number; minSelectionRequired?: number };
export type TagListProps<More = unknown> = OnboardingTemplateProps<Datas, Metas & More>;

/** State of an onboarding step in which the user chooses any number of tags, such as interests. */
export function useTagList({ stepName, datas, metas, routes }: TagListProps) {
  // Without a configured minimum, hasEnough stays false however many tags are chosen.
  const { clusterId, displayMax, minSelectionRequired = Infinity } = metas;
  const { dispatch, goNext, save } = useTagStep(stepName, clusterId);
  const { tags } = useTags(clusterId);
  const isConnected = useSelect(network.selectors.isConnected);
  // The state initializer runs once per mounted component, so the same selector is kept across
  // renders instead of a new one being created each time.
  const selection = useSelect(useState(meTags.createFilteredSelection)[0]);
  const chosenIds = new Set(selection.map(({ tagId }) => tagId));

  return {
    dispatch,
    /** Whether the device is online. Steps reload their tags when this becomes true. */
    isConnected,
    goNext,
    // The selection can hold tags of other clusters, such as a country next to roles. They are
    // left out here, so that the step saves its own cluster alone.
    save: () => save(selection.filter((tag) => tag.clusterId === clusterId)),
    shown: visibleTags(tags, chosenIds, displayMax),
    hasMore: displayMax !== undefined && tags.length > displayMax,
    hasEnough: tags.filter(({ tagId }) => chosenIds.has(tagId)).length >= minSelectionRequired,
    isChosen: (tag: Tag) => chosenIds.has(tag.tagId),
    toggle: (tag: Tag) =>
      dispatch(chosenIds.has(tag.tagId) ? meTags.actions.removeTag(tag) : meTags.actions.addTag(tag)),
    showMore: () => dispatch(navigation.actions.push('onboardingMoreTags', { datas, metas, routes })),
  };
}
