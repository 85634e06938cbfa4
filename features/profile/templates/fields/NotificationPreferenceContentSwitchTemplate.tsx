import { SwitchButton } from '@/common/components/buttons/SwitchButton';
import { actions, selectors } from '@/features/notifications/data/pushNotifications';
import type { SettingsField } from '@/features/profile/settings/settings';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { fieldStyles } from './fields.styles';

type Field = SettingsField & { content?: readonly { notificationName: string }[] | null };

/** One switch for several notification types. Shows the value of the first type, and sets all of them. */
export default function NotificationPreferenceContentSwitchTemplate({
  field: { label, content, disabled },
}: {
  field: Field;
}) {
  const dispatch = useAppDispatch();
  const value = useSelect(selectors.notificationPreference, content?.[0]?.notificationName ?? '');
  const toggle = () =>
    content?.forEach(({ notificationName }) =>
      dispatch(actions.requestUpdateNotificationPreference(notificationName, !value)),
    );
  return (
    <SwitchButton
      label={label}
      value={value}
      disabled={disabled}
      containerStyle={fieldStyles.style.switch}
      onValueChange={toggle}
    />
  );
}
