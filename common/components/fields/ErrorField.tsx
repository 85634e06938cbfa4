import { useEffect } from 'react';
import { type AccessibilityProps, type StyleProp, Text, type TextStyle } from 'react-native';
import { announce } from '@/platform/system/announce';
import { errorFieldStyles } from './ErrorField.styles';

type Props = { value?: string | null; style?: StyleProp<TextStyle>; id?: string };

/** The validation message under a field. Screen readers announce it when it appears. */
export function ErrorField({ value, style, id }: Props) {
  useEffect(() => {
    if (value) announce(value);
  }, [value]);
  return (
    <Text id={id} accessibilityLiveRegion="polite" style={[errorFieldStyles.style.text, style]}>
      {value}
    </Text>
  );
}

/** Accessibility props that link an input to its `ErrorField`: by id in the browser, as a hint on iOS and Android. */
export const errorProps = (id: string, message?: string | null) =>
  (message === undefined || message === null
    ? {}
    : { 'aria-invalid': true, 'aria-describedby': id, accessibilityHint: message }) as AccessibilityProps;
