import { act, render, screen } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { NOT_FOUND } from '@/src/core/callResult';
import { setRequestFail, setRequestSuccess, startRequest } from '@/src/core/signals';
import { actions, commentsRequest } from '../data/comments';
import CommentsScreen from './CommentsScreen';

test('a document that the server did not know at first is no longer shown as gone once its comments load', async () => {
  const { store, wrapper } = createRecordingStore();
  const request = commentsRequest('5');
  await render(<CommentsScreen route={{ params: { docId: '5' } } as never} navigation={{} as never} />, { wrapper });
  await act(async () => {
    store.dispatch(startRequest(request, false));
    store.dispatch(setRequestFail(request, NOT_FOUND));
  });
  expect(screen.getByText('document_gone')).toBeTruthy();
  await act(async () => {
    store.dispatch(startRequest(request, false));
    store.dispatch(actions.loadCommentsSuccess('5', null, []));
    store.dispatch(setRequestSuccess(request));
  });
  expect(screen.queryByText('document_gone')).toBeNull();
});
