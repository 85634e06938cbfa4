import type { TextInputKeyPressEvent } from 'react-native';

/**
 * On a computer the enter key sends a message, and begins a new line together with shift. A phone's browser has no
 * shift to hold, so there it begins a new line.
 */
export function isSendKey({ nativeEvent }: TextInputKeyPressEvent): boolean {
  const { key, shiftKey, isComposing } = nativeEvent as unknown as KeyboardEvent;
  return key === 'Enter' && !shiftKey && !isComposing && matchMedia('(pointer: fine)').matches;
}
