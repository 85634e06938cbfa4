import { Alert } from 'react-native';
import type { AlertButton, AlertText } from './alert.types';

/** Does nothing: React Native cannot close an alert. It stays open until the user has pressed a button. */
export const cancelAlerts = () => {};

/** Shows a native alert that stays open until a button is pressed. Resolves to that button's `answer`. */
export const askUser = <Answer extends string>(
  { title, message }: AlertText,
  buttons: readonly AlertButton<Answer>[],
): Promise<Answer> =>
  new Promise((answer) => {
    const cancel = buttons.find(({ isCancel }) => isCancel);
    Alert.alert(
      title,
      message,
      buttons.map((button) => ({
        text: button.label,
        style: button.isCancel ? 'cancel' : 'default',
        onPress: () => answer(button.answer),
      })),
      // On Android, a newer alert dismisses this one, which counts as cancel.
      { cancelable: false, onDismiss: () => cancel && answer(cancel.answer) },
    );
  });
