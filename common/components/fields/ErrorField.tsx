import { useEffect } from 'react';
import { type AccessibilityProps, type StyleProp, Text, type TextStyle } from 'react-native';
import { announce } from '@/platform/system/announce';
import { errorFieldStyles } from './ErrorField.styles';

type Props = { value?: string | null; style?: StyleProp<TextStyle>; id?: string };

/** The line under a field that says what is wrong. Screen readers speak it when it appears. */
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

/** For the control above the line: ties the two for screen readers, by the line's id in a browser and as a hint on phones. */
export const errorProps = (id: string, message?: string | null) =>
  (message === undefined || message === null
    ? {}
    : { 'aria-invalid': true, 'aria-describedby': id, accessibilityHint: message }) as AccessibilityProps;
