import type { SettingsField } from '@/features/profile/settings/settings';
import NotificationPreferenceContentSwitchTemplate from './NotificationPreferenceContentSwitchTemplate';

type Field = SettingsField & { notificationName?: string };

/** Whether the user wants one kind of notifications. */
export default function NotificationPreferenceSwitchTemplate({ field }: { field: Field }) {
  const { notificationName = '' } = field;
  return <NotificationPreferenceContentSwitchTemplate field={{ ...field, content: [{ notificationName }] }} />;
}
