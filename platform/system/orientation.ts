import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';

export const lockPortrait = () => void lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});

export const allowAllOrientations = () => void unlockAsync().catch(() => {});
