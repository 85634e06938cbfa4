import { useState } from 'react';
import { Text } from 'react-native';
import { MessageBar } from './MessageBar';

const noop = () => {};

const bar = (text: string, hasPictures = false, notice = '') =>
  function Bar() {
    const [value, setValue] = useState(text);
    return (
      <MessageBar
        value={value}
        onChange={setValue}
        onSendPress={() => setValue('')}
        showSend={value.trim() !== ''}
        onPickPictures={hasPictures ? noop : undefined}
      >
        {notice !== '' && <Text style={{ paddingTop: 8, paddingHorizontal: 16 }}>{notice}</Text>}
      </MessageBar>
    );
  };

export const states = {
  Empty: bar(''),
  'With pictures': bar('Have a look', true),
  'It grows with the text, and something stands above it': bar(
    'One line\nand another, which is so long that it has to go on in a third one',
    true,
    'An answer to Theo',
  ),
};
