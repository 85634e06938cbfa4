import { SwitchButton } from '@/common/components/buttons/SwitchButton';
import * as meTags from '@/features/people/data/meTags';
import { useMeTagsIds } from '@/features/people/data/useMeTags';
import type { SettingsField } from '@/features/profile/settings/settings';
import { useAppDispatch } from '@/src/state/storeHooks';
import { fieldStyles } from './fields.styles';

/** The analytics consent switch. Opting out is stored as a tag on the user. */
export default function TrackingPreferenceSwitchTemplate({ field: { label, disabled } }: { field: SettingsField }) {
  const dispatch = useAppDispatch();
  const { meTagsIds, userDenyId } = useMeTagsIds();
  const tagId = String(userDenyId);
  if (!userDenyId) return null;
  return (
    <SwitchButton
      label={label}
      value={!meTagsIds.includes(tagId)}
      disabled={disabled}
      containerStyle={fieldStyles.style.switch}
      onValueChange={(isAllowed: boolean) => dispatch(meTags.actions.requestSwitchTag(tagId, !isAllowed))}
    />
  );
}
