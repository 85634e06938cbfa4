import { type ComponentRef, useRef, useState } from 'react';
import { Pressable, Text, TextInput, View } from 'react-native';
import { styles } from './CodeCells.styles';

type Props = {
  length: number;
  label?: string;
  /** Error for the complete code; hidden as soon as the code is edited. */
  error?: string;
  /** Called with the typed code whenever all of its characters have been entered. */
  onComplete: (code: string) => void;
};

/** A code input with one cell per character. Tapping a cell deletes its character and all characters after it. */
export function CodeCells({ length, label, error, onComplete }: Props) {
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  const [code, setCode] = useState('');
  const [isFocused, setFocused] = useState(false);

  function change(text: string) {
    const typed = text.replace(/\s/g, '').slice(0, length);
    setCode(typed);
    if (typed.length < length) return;
    onComplete(typed);
    input.current?.blur();
  }
  function typeFrom(place: number) {
    setCode(code.slice(0, place));
    input.current?.focus();
  }

  return (
    <View style={styles.style.field}>
      {label ? <Text style={styles.style.label}>{label}</Text> : null}
      <View style={styles.style.code}>
        <TextInput
          ref={input}
          accessibilityLabel={label}
          value={code}
          onChangeText={change}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          autoCapitalize="characters"
          autoComplete="one-time-code"
          autoCorrect={false}
          textContentType="oneTimeCode"
          caretHidden
          style={styles.style.input}
        />
        <View style={styles.style.cells} aria-hidden>
          {Array.from({ length }, (_, place) => (
            <Pressable key={place} tabIndex={-1} onPress={() => typeFrom(place)} style={styles.style.cell}>
              {place < code.length ? <Text style={styles.style.character}>{code[place]}</Text> : null}
              {isFocused && place === code.length ? <View style={styles.style.cursor} /> : null}
            </Pressable>
          ))}
        </View>
      </View>
      {error && code.length === length ? (
        <Text accessibilityRole="alert" style={styles.style.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
}
