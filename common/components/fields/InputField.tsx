/*
 * Renders a labelled text input with an optional hint, an error message and, for secrets, a button
 * that shows or hides the text. The parent owns the text; the field itself remembers just whether
 * it has focus and whether the text is hidden. Those flags and the props select one complete style
 * sheet, which the label, box, input and toggle share. A multiline field also renders an invisible
 * copy of its text, whose height stretches the box.
 */
import { type ComponentProps, type ReactNode, useId, useState } from 'react';
import { type StyleProp, Text, TextInput, type TextStyle, View } from 'react-native';
import { keepFocus } from '@/platform/keyboard/keepFocus';
import { useLocalize } from '@/src/state/storeHooks';
import { ErrorField, errorProps } from './ErrorField';
import { Icon } from '../icons/Icon';
import { inputFieldLooks } from './InputField.styles';
import { Touchable } from '../buttons/Touchable';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

type Props = Omit<ComponentProps<typeof TextInput>, 'onChange' | 'onChangeText' | 'placeholder' | 'editable'> & {
  /** Used as the input's `testID`. */
  name: string;
  label?: string;
  /** Any string, even an empty one, turns on the error style. */
  errorMessage?: string | null;
  /**
   * Gets the new text rather than an event, unlike the `TextInput` prop of the same name.
   */
  onChange?: (text: string) => void;
  enabled?: boolean;
  /**
   * Also serves as the accessibility label when `label` is missing or empty.
   */
  placeHolder?: string;
  /** Rendered inside the box, before the input. */
  leading?: ReactNode;
  /** A hint below the field. */
  legend?: string;
  legendStyle?: StyleProp<TextStyle>;
};

/** A controlled text field with a label. Other props are passed to the `TextInput`. */
export function InputField({
  name,
  label,
  errorMessage,
  value = '',
  onChange,
  onFocus,
  onBlur,
  secureTextEntry = false,
  enabled = true,
  multiline = false,
  placeHolder = '',
  leading,
  legend,
  legendStyle,
  style,
  ...rest
}: Props) {
  const [isFocused, setFocused] = useState(false);
  // The prop gives the starting value; after that, the toggle changes it.
  const [isHidden, setHidden] = useState(secureTextEntry);
  // The input's error props and the `ErrorField` must get the same id, since it ties the message
  // to the input.
  const errorId = useId();
  // An empty string counts as an error here, but not in the legend's check below. With
  // `errorMessage=""` the field therefore gets the error style and still shows its legend.
  const hasError = errorMessage !== undefined && errorMessage !== null;
  // The order sets the priority: a disabled field with an error uses the error look, and a
  // disabled field does not show focus.
  const sheet = inputFieldLooks[hasError ? 'error' : !enabled ? 'disabled' : isFocused ? 'focused' : 'enabled'].style;

  return (
    <View style={[sheet.container, multiline && sheet.containerMultiline]}>
      {Boolean(label) && <Text style={sheet.label}>{label}</Text>}
      <View style={[sheet.box, multiline && sheet.boxMultiline]}>
        {leading}
        {multiline && (
          <Text aria-hidden style={[sheet.input, style, sheet.measure]}>
            {`${value}\u200b`}
          </Text>
        )}
        <TextInput
          accessibilityLabel={label || placeHolder}
          testID={name}
          {...rest}
          {...errorProps(errorId, errorMessage)}
          secureTextEntry={isHidden}
          value={value}
          onChangeText={onChange}
          onFocus={(event) => {
            // `onFocus` and `onBlur` are taken out of `rest` to track the focus, so the caller's
            // handlers have to be called from here.
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            onBlur?.(event);
            setFocused(false);
          }}
          editable={enabled}
          multiline={multiline}
          placeholder={placeHolder}
          placeholderTextColor={MUTED_TEXT_COLOR}
          underlineColorAndroid="transparent"
          style={[sheet.input, style, multiline && sheet.inputMultiline]}
        />
        {secureTextEntry && (
          <SecretToggle isHidden={isHidden} disabled={!enabled} onPress={() => setHidden(!isHidden)} sheet={sheet} />
        )}
      </View>
      <ErrorField id={errorId} value={errorMessage} />
      {Boolean(legend) && !errorMessage && <Text style={[sheet.legend, legendStyle]}>{legend}</Text>}
    </View>
  );
}

type ToggleProps = {
  isHidden: boolean;
  disabled: boolean;
  onPress: () => void;
  /**
   * The looks all come from one function, so the type of the `enabled` sheet fits the others too.
   */
  sheet: (typeof inputFieldLooks)['enabled']['style'];
};

/**
 * The label and the icon follow the action that a press performs, not the current state: while the
 * text is hidden, they offer to show it.
 */
function SecretToggle({ isHidden, disabled, onPress, sheet }: ToggleProps) {
  const t = useLocalize();
  return (
    <Touchable
      {...keepFocus}
      accessibilityLabel={t(isHidden ? 'show_text' : 'hide_text')}
      disabled={disabled}
      onPress={onPress}
      style={sheet.toggle}
    >
      <Icon icon={isHidden ? 'eye' : 'eye-closed'} size={22} style={sheet.toggleIcon} />
    </Touchable>
  );
}
