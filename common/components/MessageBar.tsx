import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';
import { Keyboard, Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { keepFocus } from '@/platform/keepFocus';
import { isSendKey } from '@/platform/sendKey';
import { useLocalize } from './connected';
import { Icon } from './Icon';
import { messageBarStyles } from './MessageBar.styles';
import { Touchable } from './Touchable';
import { QUIET } from './theme/quiet';

type Props = {
  /** The caller owns the text. */
  value: string;
  onChange: (text: string) => void;
  /** Gets the text without the blanks around it. */
  onSendPress: (text: string) => void;
  /** There is something to send. */
  showSend: boolean;
  /** A translation key. */
  placeholder?: string;
  autoFocus?: boolean;
  /** Further properties of the text field. */
  inputProps?: ComponentProps<typeof TextInput>;
  /** Shows the way to the user's pictures. */
  onPickPictures?: () => void;
  /** A further way to say something, before the field. */
  tile?: ReactNode;
  /** Above the field: what is answered or changed, and what goes along. */
  children?: ReactNode;
};

/** The composer at the foot of a conversation. It grows with the text, up to a third of a small screen. */
export function MessageBar({
  value,
  onChange,
  onSendPress,
  showSend,
  placeholder = 'type_your_text',
  autoFocus,
  inputProps,
  onPickPictures,
  tile,
  children,
}: Props) {
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const isKeyboardOpen = useKeyboard();
  const sheet = messageBarStyles.style;
  const submit = () => onSendPress(value.trim());
  return (
    <View style={[sheet.bar, { paddingBottom: isKeyboardOpen ? 0 : bottom }]}>
      {children}
      <View style={sheet.row}>
        {onPickPictures && (
          <Touchable accessibilityLabel={t('add_pictures')} onPress={onPickPictures} style={sheet.option}>
            <Icon icon="image" size={24} style={sheet.optionGlyph} />
          </Touchable>
        )}
        {tile}
        <View style={sheet.field}>
          {/* Gives the field its height: browsers let no field grow by itself. */}
          <Text aria-hidden style={[sheet.text, sheet.measure]}>{`${value}\u200B`}</Text>
          <TextInput
            multiline
            autoFocus={autoFocus}
            accessibilityLabel={t(placeholder)}
            placeholder={t(placeholder)}
            placeholderTextColor={QUIET}
            value={value}
            onChangeText={onChange}
            onKeyPress={(event) => {
              if (!isSendKey(event)) return;
              event.preventDefault();
              if (showSend) submit();
            }}
            {...inputProps}
            style={[sheet.text, sheet.input]}
          />
        </View>
        <Touchable {...keepFocus} accessibilityLabel={t('send')} disabled={!showSend} onPress={submit} style={[sheet.send, !showSend && sheet.disabled]}>
          <Icon icon="send" size={18} style={sheet.glyph} />
        </Touchable>
      </View>
    </View>
  );
}

/** The keyboard covers the phone's lower edge: no room is kept free for it then. */
function useKeyboard(): boolean {
  const [isOpen, setIsOpen] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardWillShow', () => setIsOpen(true)),
      Keyboard.addListener('keyboardDidShow', () => setIsOpen(true)),
      Keyboard.addListener('keyboardWillHide', () => setIsOpen(false)),
      Keyboard.addListener('keyboardDidHide', () => setIsOpen(false)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return isOpen;
}
