import { AccessibilityInfo, Platform } from 'react-native';

/** Has a screen reader speak a text that has appeared. Android speaks live regions by itself. */
export function announce(text: string) {
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibility(text);
}
