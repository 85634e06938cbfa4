import { render, screen, userEvent } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as navigation from '@/src/state/navigation';
import BookmarkHeader from './BookmarkHeader';

test('pressing the header navigates back', async () => {
  const { payloadsOf, wrapper } = createRecordingStore();
  await render(<BookmarkHeader />, { wrapper });
  await userEvent.press(screen.getByText('Bookmark'));
  expect(payloadsOf(navigation.actions.goBack)).toHaveLength(1);
});
