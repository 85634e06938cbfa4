import { isRootedExperimentalAsync } from 'expo-device';

/** Whether the device is rooted or jailbroken, so that other apps could read this app's data. */
export const isCompromised = (): Promise<boolean> => isRootedExperimentalAsync().catch(() => false);
