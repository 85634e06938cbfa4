import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { Vibration } from 'react-native';

/** Gives light haptic feedback. Does nothing on devices without haptics. */
export const lightHaptic = (): void => void impactAsync(ImpactFeedbackStyle.Light).catch(() => {});

export const vibrate = (milliseconds: number): void => Vibration.vibrate(milliseconds);
