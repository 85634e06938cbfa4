/*
 * Demonstrates the growing text input when empty, when as tall as a long text, and when limited to
 * a height of 80.
 */
import { useState } from 'react';
import { texts } from '../theme/texts';
import { LumacrestStyle } from '../theme/LumacrestStyle';
import { GrowingInput } from './GrowingInput';

const styles = new LumacrestStyle({ text: { ...texts.body, paddingVertical: 12 }, low: { maxHeight: 80 } });
const LONG = 'The shade is matched in daylight, on the jaw, never on the back of the hand. '.repeat(3);

/**
 * Holds the text, because the input is controlled. `text` is just the starting value; typing then
 * updates the state.
 */
function Held({ text = '', isLow = false }) {
  const [value, setValue] = useState(text);
  return (
    <GrowingInput
      placeholder="Tell people more"
      value={value}
      onChangeText={setValue}
      style={styles.style.text}
      boxStyle={isLow && styles.style.low}
    />
  );
}

export const states = {
  Empty: () => <Held />,
  'As tall as its text': () => <Held text={LONG} />,
  'Scrolls beyond its maximum height': () => <Held text={LONG} isLow />,
};
