import type { TextInputKeyPressEvent } from 'react-native';

/**
 * On desktop, Enter sends the message and Shift+Enter inserts a new line. Mobile browsers have no Shift key to hold, so
 * there Enter inserts a new line.
 */
export function isSendKey({ nativeEvent }: TextInputKeyPressEvent): boolean {
  const { key, shiftKey, isComposing } = nativeEvent as unknown as KeyboardEvent;
  return key === 'Enter' && !shiftKey && !isComposing && matchMedia('(pointer: fine)').matches;
}
