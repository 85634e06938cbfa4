import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions } from 'react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { MessageBar } from './MessageBar';

async function renderBar({ draft = '', selectionMode = false } = {}) {
  function Composer() {
    const [text, setText] = useState(draft);
    const props = { selectionMode, onPhotoUpload: () => {}, onSendPress: () => setText('') };
    return <MessageBar showOptions value={text} onChange={setText} showSend={text !== ''} {...props} />;
  }
  await render(<Composer />, { wrapper: createRecordingStore().wrapper });
  return screen.getByLabelText('type_your_text');
}
const buttons = () => screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel);

test('focusing the message input collapses the attachment buttons and replaces the microphone with the send button', async () => {
  const input = await renderBar();
  expect(buttons()).toEqual(['add_more', 'add_pictures', 'voice_record']);
  await fireEvent(input, 'focus');
  expect(buttons()).toEqual(['chat_options', 'send']);
  expect(screen.getByLabelText('send')).toBeDisabled();

  await fireEvent.press(screen.getByLabelText('chat_options'));
  await fireEvent.changeText(input, 'H');
  expect(buttons()).toEqual(['add_more', 'add_pictures', 'send']);
  await fireEvent.changeText(input, 'Hi');
  expect(buttons()).toEqual(['chat_options', 'send']);
  await fireEvent(input, 'blur');
  expect(buttons()).toEqual(['add_more', 'add_pictures', 'send']);
});

test('while a message is being edited, the attachment buttons stay collapsed and there is no microphone button', async () => {
  await renderBar({ selectionMode: true });
  await fireEvent.press(screen.getByLabelText('chat_options'));
  expect(buttons()).toEqual(['chat_options', 'send']);
});

test('a double tap on the send button does not press the microphone button that replaces it', async () => {
  await renderBar({ draft: 'Hello' });
  await fireEvent.press(screen.getByLabelText('send'));
  expect(screen.getByLabelText('voice_record')).toBeDisabled();
  await waitFor(() => expect(screen.getByLabelText('voice_record')).toBeEnabled());
});

test('on a very narrow screen the buttons begin collapsed, to leave room for the text', async () => {
  const window = Dimensions.get('window');
  Dimensions.set({ window: { ...window, width: 207 } });
  await renderBar();
  expect(buttons()).toEqual(['chat_options', 'voice_record']);
  await fireEvent.press(screen.getByLabelText('chat_options'));
  await fireEvent.press(screen.getByLabelText('add_pictures'));
  expect(buttons()).toEqual(['chat_options', 'voice_record']);
  await screen.unmount();
  Dimensions.set({ window });
});
