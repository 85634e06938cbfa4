import { isRootedExperimentalAsync } from 'expo-device';

/** Whether the device's protection has been broken, so that other programs could read what the app keeps. */
export const isCompromised = (): Promise<boolean> => isRootedExperimentalAsync().catch(() => false);
