import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';

/** A light tap under the finger: something has caught. Not every device can. */
export const tapFinger = (): void => void impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
