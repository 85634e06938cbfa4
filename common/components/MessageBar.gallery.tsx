/*
 * Builds sample states of the message bar, each a component that keeps its own text, so typing and
 * sending work without a conversation behind them.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { MessageBar } from './MessageBar';

const noop = () => {};
/**
 * The bar shows the length of `values`, here 2 and 1, and uses `type` as the key, so the types
 * must differ.
 */
const suggestions = [
  { messageId: '1', data: { suggestion: { type: 'answerProposal', values: [1, 2] } } },
  { messageId: '2', data: { suggestion: { type: 'experts', values: [1] } } },
];

/**
 * Returns a component, not an element, because the text needs a hook. Blanks alone leave
 * `showSend` false.
 */
const bar = (text: string, canRecord = false, notice = '', proposed: typeof suggestions = []) =>
  function Bar() {
    const [value, setValue] = useState(text);
    return (
      <MessageBar
        value={value}
        onChange={setValue}
        onSendPress={() => setValue('')}
        showSend={value.trim() !== ''}
        onRecord={canRecord ? noop : undefined}
        suggestions={proposed}
      >
        {notice !== '' && <Text style={{ paddingTop: 8, paddingHorizontal: 16 }}>{notice}</Text>}
      </MessageBar>
    );
  };

export const states = {
  Empty: bar(''),
  'For voice messages too': bar('', true),
  'It grows with the text, and something stands above it': bar(
    'One line\nand another, which is so long that it has to go on in a third one',
    true,
    'An answer to Theo',
  ),
  'What the assistant proposes': bar('', false, '', suggestions),
};
