import { AccessibilityInfo, Platform } from 'react-native';

/** Makes the iOS screen reader announce a text. Android announces live regions automatically. */
export function announce(text: string) {
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibility(text);
}
