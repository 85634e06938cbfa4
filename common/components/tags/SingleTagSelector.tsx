import { useEffect, useEffectEvent } from 'react';
import type { TagLevel } from '@/features/people/data/tagChain';
import { type Tag, actions } from '@/features/people/data/tagsRef';
import * as network from '@/src/state/network';
import { ComboBox } from '../fields/ComboBox';
import { useSelect, useAppDispatch } from '../connected';
import { ICON_NAMES } from '../icons/Icon';

type Props = {
  level: TagLevel;
  /** The cluster to offer on the first level. */
  clusterId: string;
  filteredByProfile?: number;
  label?: string;
  placeholder?: string;
  disabled?: boolean;
  /** Draws nothing while there is nothing to choose. */
  isOptional?: boolean;
  onPick: (tag: Tag) => void;
  /** Lets the choice be taken back: the list then begins with the placeholder. */
  onClear?: () => void;
  /** Told of every tag that comes to be shown, picked or saved earlier. */
  onShown?: (tag: Tag) => void;
};

/** One choice among the tags of a cluster, or among the children of a tag. It asks the back end for them itself. */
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

  // A list that could not be had without a network is asked for again when it is back.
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
      isFetching={tags.length === 0}
      disabled={disabled}
      onChange={onPick}
      usePlaceHolderAsNullValue={onClear !== undefined}
      onClear={onClear}
    />
  );
}
