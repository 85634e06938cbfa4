import { useEffect, useEffectEvent, useState } from 'react';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import { SwitchButton } from '@/common/components/buttons/SwitchButton';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import * as meTags from '@/features/people/data/meTags';
import { useMeTagsIds } from '@/features/people/data/useMeTags';
import type { SettingsField } from '@/features/profile/settings/settings';
import { fieldStyles } from './fields.styles';

const REQUEST = 'save tracking preference';

/** The analytics consent switch. Opting out is stored as a tag on the user. */
export default function TrackingPreferenceSwitchTemplate({ field: { label, disabled } }: { field: SettingsField }) {
  const dispatch = useAppDispatch();
  const { userDenyId } = useMeTagsIds();
  const selection = useSelect(useState(meTags.createFilteredSelection)[0]);
  const { isRunning, error } = useOwnRequest(REQUEST);
  const tagId = String(userDenyId);
  const isAllowed = !selection.some((tag) => tag.tagId === tagId);

  const allow = (isWanted: boolean) =>
    dispatch(isWanted ? meTags.actions.removeTag({ tagId }) : meTags.actions.addTag({ tagId }));
  /** Roll back the switch if the save fails. */
  const rollBack = useEffectEvent(() => allow(!isAllowed));
  useEffect(() => {
    if (error !== undefined) rollBack();
  }, [error]);

  if (!userDenyId) return null;
  function toggle(isWanted: boolean) {
    allow(isWanted);
    dispatch(meTags.actions.requestSaveTags(REQUEST));
  }
  return (
    <SwitchButton
      label={label}
      value={isAllowed}
      disabled={disabled || isRunning}
      containerStyle={fieldStyles.style.switch}
      onValueChange={toggle}
    />
  );
}
