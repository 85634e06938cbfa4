import { act, renderHook } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { actions, selectors } from '../../data/conversations';
import { useDraft } from './useDraft';

test('a text typed before the conversation is found is added to the draft that it already has', async () => {
  const { store, wrapper } = createRecordingStore();
  store.dispatch(actions.updateInputDraft('See you on Monday', '7'));
  const { result, rerender } = await renderHook(useDraft, { wrapper, initialProps: 'new 2' });
  await act(async () => result.current.write('Hello'));
  await rerender('7');
  expect(result.current.draft).toBe('See you on Monday\nHello');
  expect(selectors.draft(store.getState(), 'new 2')).toBeUndefined();
});
