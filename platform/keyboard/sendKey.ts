import type { TextInputKeyPressEvent } from 'react-native';

/** On native, Enter always inserts a new line and never sends the message. */
export const isSendKey = (_event: TextInputKeyPressEvent) => false;
