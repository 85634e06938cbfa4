import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { actions } from '../data/conversations';
import { writeMessage } from '../testing/writeMessage';
import MediaInformationScreen from './MediaInformationScreen';

test('for a message with several images, the details screen shows only the chosen image', async () => {
  const { store, wrapper } = createRecordingStore();
  const attachements = [
    { type: 'image', url: 'https://example.com/a.jpg', name: 'a.jpg' },
    { type: 'image', payload: { url: 'https://example.com/b.jpg', name: 'b.jpg', size: '1500000' } },
  ] as const;
  const message = writeMessage('7', { conversationId: '1', type: 'ATTACHMENT', data: { attachements, type: 'image' } });
  store.dispatch(actions.mediaLoaded('1', [message]));
  const goBack = jest.fn();
  const props = { route: { params: { messageId: '7_index1', goBack } } } as unknown as ComponentProps<
    typeof MediaInformationScreen
  >;
  await render(<MediaInformationScreen {...props} />, { wrapper });
  expect(screen.getByText('b.jpg')).toBeTruthy();
  expect(screen.getByText(/^1500\.00/)).toBeTruthy();
  expect(screen.queryByText('a.jpg')).toBeNull();
  expect(screen.queryByText('media_info_mime')).toBeNull();
  await fireEvent.press(screen.getByLabelText('go_back'));
  expect(goBack).toHaveBeenCalledWith('7_index1');
});
