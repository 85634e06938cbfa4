// @ts-expect-error: only react-native-web still exports it.
import { InteractionManager } from 'react-native';

/** The longest time, in milliseconds, for which lists render further rows before they let the browser do other work. */
const MAX_LIST_WORK_MS = 50;
// Without this, lists render further rows only when the browser is idle, which can take a minute on a busy machine.
InteractionManager.setDeadline(MAX_LIST_WORK_MS);

export const useNativeDriver = false;

/** With "hidden", the browser would scroll the view if an input gets the focus during the slide animation. */
export const SLIDE_OVERFLOW = 'clip';
