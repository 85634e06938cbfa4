import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { buildTheme } from '@/common/components/theme/theme';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import type { CommentRecord } from '../data/commentRecord';
import { CommentItem } from './CommentItem';

test('a malformed comment is left out, and the comments around it are shown', async () => {
  buildTheme();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const comment = (messageId: string, data: unknown): CommentRecord => ({
    messageId,
    date: '2026-01-01T10:00:00Z',
    data: JSON.stringify(data),
    all: { like: 0, dislike: 0 },
    me: { like: 0, dislike: 0 },
  });
  const picture = { url: 'https://example.com/a.gif', dimensions: null };
  await render(
    <Provider store={createRecordingStore().store}>
      <CommentItem docId="1" item={comment('1', { text: 'Before' })} />
      <CommentItem docId="1" item={comment('2', { text: { of: 'another shape' } })} />
      <CommentItem docId="1" item={comment('3', { text: 'After', attachement: { payload: picture } })} />
    </Provider>,
  );
  expect(screen.getAllByText(/Before|After/)).toHaveLength(2);
});
