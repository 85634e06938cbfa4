import { act, render, screen, userEvent } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { writeMessage } from '@/features/chat/testing/writeMessage';
import { NOT_FOUND } from '@/src/core/callResult';
import { setRequestFail, startRequest } from '@/src/core/signals';
import { actions, battleRequest, gameRequest } from '../data/battles';
import BattleQuizTemplate from './BattleQuizTemplate';

const game = {
  ocId: '7',
  type: 'battleQuiz',
  users: [],
  owner: null,
  docId: '5',
  conversationId: '',
  comments: { conversationId: '', messages: [] },
} as const;

test('a quiz message offers a retry after a failed load, but not when the quiz has been removed', async () => {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  const end = (request: string, message?: string) =>
    act(async () => {
      store.dispatch(startRequest(request, false, false));
      store.dispatch(setRequestFail(request, message));
    });
  await render(
    <BattleQuizTemplate
      refId="7"
      reference={{ refId: '7', notion: 'BattleInstance', type: 'battleQuiz' } as never}
      message={writeMessage(1)}
    />,
    { wrapper },
  );
  await end(gameRequest('7'));
  await userEvent.press(screen.getByText('list_retry'));
  expect(payloadsOf(actions.requestGetOCBattle)).toHaveLength(2);

  await act(async () => void store.dispatch(actions.addOCBattles([{ game, scores: {} } as never])));
  expect(payloadsOf(actions.requestBattle)).toEqual([{ docId: '5', type: 'battleQuiz' }]);
  await end(battleRequest('5'), NOT_FOUND);
  expect(screen.getByText('battle_gone')).toBeTruthy();
  expect(screen.queryByText('list_retry')).toBeNull();
});
