import type { SettingsField } from '@/features/profile/settings/settings';
import NotificationPreferenceContentSwitchTemplate from './NotificationPreferenceContentSwitchTemplate';

type Field = SettingsField & { notificationName?: string };

/** The switch for one notification type. */
export default function NotificationPreferenceSwitchTemplate({ field }: { field: Field }) {
  const { notificationName = '' } = field;
  return <NotificationPreferenceContentSwitchTemplate field={{ ...field, content: [{ notificationName }] }} />;
}
