import { useState } from 'react';
import { Text } from 'react-native';
import { MessageBar } from './MessageBar';

const noop = () => {};
const suggestions = [
  { messageId: '1', data: { suggestion: { type: 'answerProposal', values: [1, 2] } } },
  { messageId: '2', data: { suggestion: { type: 'experts', values: [1] } } },
];

const bar = (text: string, showOptions = false, notice = '', proposed: typeof suggestions = []) =>
  function Bar() {
    const [value, setValue] = useState(text);
    return (
      <MessageBar
        value={value}
        onChange={setValue}
        onSendPress={() => setValue('')}
        showSend={value.trim() !== ''}
        showOptions={showOptions}
        onCameraUpload={noop}
        onPhotoUpload={noop}
        suggestions={proposed}
        attachements={notice !== '' && <Text style={{ paddingTop: 8, paddingHorizontal: 16 }}>{notice}</Text>}
      />
    );
  };

export const states = {
  Empty: bar(''),
  'With options and microphone': bar('', true),
  'It grows with the text, and something stands above it': bar(
    'One line\nand another, which is so long that it has to go on in a third one',
    true,
    'An answer to Theo',
  ),
  'What the assistant proposes': bar('', false, '', suggestions),
};
