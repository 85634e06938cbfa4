import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { Vibration } from 'react-native';

/** A light tap under the finger: something has caught. Not every device can. */
export const tapFinger = (): void => void impactAsync(ImpactFeedbackStyle.Light).catch(() => {});

/** Shakes the phone for so many milliseconds. */
export const shake = (milliseconds: number): void => Vibration.vibrate(milliseconds);
