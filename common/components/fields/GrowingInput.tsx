import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, Text, TextInput, type TextStyle, View, type ViewStyle } from 'react-native';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

type Props = Omit<ComponentProps<typeof TextInput>, 'multiline' | 'style'> & {
  /** The text's font and padding. */
  style: StyleProp<TextStyle>;
  /** The style of the view around the input. Its `maxHeight` limits the growth; beyond it, the text scrolls. */
  boxStyle?: StyleProp<ViewStyle>;
};

/** A multiline input without a border that grows with its text. */
export function GrowingInput({ style, boxStyle, ...input }: Props) {
  const { value, placeholder = '', maxFontSizeMultiplier } = input;
  return (
    <View style={[styles.box, boxStyle]}>
      {/* Browsers do not grow inputs, so an invisible copy of the text sets the height. */}
      <Text aria-hidden maxFontSizeMultiplier={maxFontSizeMultiplier} style={[style, styles.copy]}>
        {`${value || placeholder}\u200B`}
      </Text>
      <TextInput
        multiline
        placeholderTextColor={MUTED_TEXT_COLOR}
        {...input}
        style={[StyleSheet.absoluteFill, styles.input, style]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  copy: { opacity: 0 },
  input: { padding: 0, textAlignVertical: 'top', outlineStyle: 'solid', outlineWidth: 0 },
});
