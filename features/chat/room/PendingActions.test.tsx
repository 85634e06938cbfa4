import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { TemplateProvider } from '@/common/components/templates';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { PendingActions } from './PendingActions';

test('once closed, the modal with a conversation’s pending tasks does not reopen when a new task arrives', async () => {
  const initial = createRecordingStore().store.getState();
  const stateWith = (actions: object[]) => ({
    ...initial,
    conversations: { ...initial.conversations, conversationsByIds: { 7: { actions } } },
  });
  const question = { refId: '1', notion: 'Doc', type: 'question' };
  const store = createStore((state = stateWith([question]), { type, actions }: { type: string; actions: object[] }) =>
    type === 'set' ? stateWith(actions) : state,
  );
  const setActions = (actions: object[]) => act(() => store.dispatch({ type: 'set', actions }));
  jest
    .spyOn(View.prototype, 'measureInWindow')
    .mockImplementation((done) => (done as (...frame: number[]) => void)(0, 600, 44, 44));
  await render(
    <Provider store={store}>
      <TemplateProvider value={{}}>
        <PendingActions conversationId="7" />
      </TemplateProvider>
    </Provider>,
  );

  await fireEvent.press(screen.getByLabelText('conversation_waiting'));
  await setActions([]);
  await fireEvent.press(screen.getByLabelText('close'));
  await setActions([question]);
  expect(screen.queryByLabelText('close')).toBeNull();
});
