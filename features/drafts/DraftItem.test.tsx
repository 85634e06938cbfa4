/*
 * Renders two rows of the drafts list against a real store and follows one card from press to
 * failure. The test dispatches the request's signals itself, so it controls which state the modal
 * sees at each step.
 */
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { NOT_FOUND } from '@/src/core/callResult';
import { setRequestFail, setRequestSuccess, startRequest } from '@/src/core/signals';
import { actions, type DraftCard, draftCardRequest, type DraftVersion } from './data/documentDraft';
import { DraftItem } from './DraftItem';

const VERSION: DraftVersion = { title: 'Red lips', type: 'card', lang: 'en', pages: [], tags: [], tagsAdmin: [] };

test('the drafts list skips a draft without versions, and an opened card says if it is broken or deleted', async () => {
  const { store, payloadsOf } = createRecordingStore();
  store.dispatch(actions.initialiseFilter({}));
  store.dispatch(
    actions.setDrafts(
      [
        { docId: '1', versions: [] },
        { docId: '2', versions: [VERSION] },
      ],
      true,
    ),
  );
  // Draft 1 has no versions and renders nothing, so "Red lips" below can only match draft 2.
  await render(
    <Provider store={store}>
      <DraftItem docId="1" />
      <DraftItem docId="2" />
    </Provider>,
  );
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await userEvent.press(screen.getByText('Red lips'));
  expect(payloadsOf(actions.getDetailDraftCard)).toEqual([{ docId: '2' }]);

  // The data is not valid JSON, so the card arrives but cannot be read.
  const broken = {
    ...VERSION,
    docId: '2',
    updateDate: '',
    card: { template: 'PeanutTemplate', data: '{broken' },
  } as DraftCard;
  // The order matters: the request starts, the card is stored, and only then does the request
  // succeed. The modal judges the card once the state is complete.
  await act(async () => {
    store.dispatch(startRequest(draftCardRequest('2'), false, false));
    store.dispatch(actions.detailDraftCardSuccess('2', [broken]));
    store.dispatch(setRequestSuccess(draftCardRequest('2')));
  });
  expect(screen.getByText('list_failed')).toBeTruthy();
  // The same request now fails as not found, which replaces the failure message with the notice.
  await act(async () => void store.dispatch(setRequestFail(draftCardRequest('2'), NOT_FOUND)));
  expect(screen.getByText('document_gone')).toBeTruthy();
  // The row itself stays in the list behind the modal.
  expect(screen.getByText('Red lips')).toBeTruthy();
});
