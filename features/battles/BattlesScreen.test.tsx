import { NavigationContext } from '@react-navigation/native';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { setRequestFail, setRequestSuccess, startRequest } from '@/src/core/signals';
import BattlesScreen from './BattlesScreen';
import { actions, LOAD_RANKING_PREVIEW } from './data/battles';

const navigation = { isFocused: () => true, canGoBack: () => false, getParent: () => {}, addListener: () => () => {} };

test('the battle overview says that a section is empty only once its load has succeeded', async () => {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  const dispatch = (...sent: Parameters<typeof store.dispatch>[0][]) => act(async () => sent.forEach(store.dispatch));
  await render(
    <NavigationContext value={navigation as never}>
      <BattlesScreen />
    </NavigationContext>,
    { wrapper },
  );
  await dispatch(startRequest(LOAD_RANKING_PREVIEW), setRequestFail(LOAD_RANKING_PREVIEW));
  expect(screen.queryByText('battle_no_global_ranking')).toBeNull();
  const before = payloadsOf(actions.loadGlobalRankingPreview).length;
  await userEvent.press(screen.getByText('list_retry'));
  expect(payloadsOf(actions.loadGlobalRankingPreview)).toHaveLength(before + 1);

  await dispatch(setRequestSuccess(LOAD_RANKING_PREVIEW));
  expect(screen.getByText('battle_no_global_ranking')).toBeTruthy();
  expect(screen.queryByText('battle_no_history')).toBeNull();
});
