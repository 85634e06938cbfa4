import { Text } from 'react-native';
import type { SettingsField } from '@/features/profile/settings/settings';
import { fieldStyles } from './fields.styles';

/** A heading between notification switches. */
export default function NotificationPreferenceTitleTemplate({ field }: { field: SettingsField }) {
  return (
    <Text accessibilityRole="header" aria-level={2} style={fieldStyles.style.heading}>
      {field.label}
    </Text>
  );
}
