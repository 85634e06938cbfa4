import type { TextInputKeyPressEvent } from 'react-native';

/** On a phone's keyboard the enter key begins a new line. */
export const isSendKey = (_event: TextInputKeyPressEvent) => false;
