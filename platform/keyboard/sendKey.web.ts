import type { TextInputKeyPressEvent } from 'react-native';

/** Enter sends the message and Shift+Enter starts a new line. On touch devices, Enter always starts a new line. */
export function isSendKey({ nativeEvent }: TextInputKeyPressEvent): boolean {
  const { key, shiftKey, isComposing } = nativeEvent as unknown as KeyboardEvent;
  return key === 'Enter' && !shiftKey && !isComposing && matchMedia('(pointer: fine)').matches;
}
