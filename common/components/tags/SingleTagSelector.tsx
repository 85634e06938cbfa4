import { useEffect, useEffectEvent } from 'react';
import type { TagLevel } from '@/features/people/data/tagChain';
import { type Tag, actions } from '@/features/people/data/tagsRef';
import * as network from '@/src/state/network';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { ComboBox } from '../fields/ComboBox';
import { ICON_NAMES } from '../icons/Icon';

type Props = {
  level: TagLevel;
  /** The tag cluster to choose from, such as all countries. Not used for child tags, such as the regions of France. */
  clusterId: string;
  filteredByProfile?: number;
  label?: string;
  placeholder?: string;
  disabled?: boolean;
  /** Hides the field while there are no tags to choose from, instead of showing a spinner. */
  isOptional?: boolean;
  onPick: (tag: Tag) => void;
  /** Makes the field clearable: the placeholder becomes the first option. */
  onClear?: () => void;
  /** Called with the selected tag when the field appears and after each change. */
  onShown?: (tag: Tag) => void;
};

/** A select field for one tag: a tag of a cluster, such as a country, or a child tag, such as a region of France. */
export function SingleTagSelector({
  level,
  clusterId,
  filteredByProfile = 0,
  label,
  placeholder,
  disabled,
  isOptional,
  onPick,
  onClear,
  onShown,
}: Props) {
  const dispatch = useAppDispatch();
  const { tags, shown } = level;
  const parentTagId = level.parent?.tagId;

  // A dependency of the effect that loads the tags, so that they are requested again when the network returns.
  const isConnected = useSelect(network.selectors.isConnected);
  useEffect(() => {
    if (isConnected)
      dispatch(
        parentTagId
          ? actions.requestLoadChildrenTags(parentTagId, 1)
          : actions.requestLoadCluster(clusterId, null, filteredByProfile),
      );
  }, [parentTagId, clusterId, filteredByProfile, isConnected, dispatch]);

  const announce = useEffectEvent(() => shown && onShown?.(shown));
  useEffect(() => {
    announce();
  }, [shown?.tagId]);

  if (isOptional && tags.length === 0) return null;
  return (
    <ComboBox
      label={label}
      placeHolder={placeholder}
      data={tags}
      labelExtractor={(tag: Tag) => tag.title}
      value={shown}
      icon={ICON_NAMES.DOWN_OPEN}
      isFetching={!disabled && tags.length === 0}
      disabled={disabled}
      onChange={onPick}
      usePlaceHolderAsNullValue={onClear !== undefined}
      onClear={onClear}
    />
  );
}
