import { render, screen, userEvent } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as navigation from '@/src/state/navigation';
import BookmarkHeader from './BookmarkHeader';

test('pressing the header navigates back', async () => {
  const { store, payloadsOf } = createRecordingStore();
  await render(
    <Provider store={store}>
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <BookmarkHeader />
      </SafeAreaInsetsContext>
    </Provider>,
  );
  await userEvent.press(screen.getByText('Bookmark'));
  expect(payloadsOf(navigation.actions.goBack)).toHaveLength(1);
});
