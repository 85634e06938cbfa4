import { act, render } from '@testing-library/react-native';
import * as document from '@/features/content/data/document';
import { gameScore } from '@/features/content/data/documentChanges';
import * as meTags from '@/features/people/data/meTags';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as outbox from '@/src/state/outbox';
import GameProgressScreen from './GameProgressScreen';

test('the results load again once the score of a just-played game has been sent', async () => {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  const country = { tagId: '101', title: 'France', clusterId: '2', clusterName: 'Country' };
  store.dispatch(meTags.actions.loadTagsSuccess([country as meTags.MeTag]));
  const content = { docId: '7', pageId: '1', score: 500 };
  store.dispatch(outbox.actions.save({ kind: gameScore.name, queue: 'game 7', content }));
  await render(<GameProgressScreen />, { wrapper });
  const loads = () => payloadsOf(document.actions.requestLoadGameProgress).length;
  expect(loads()).toBe(1);
  await act(
    () => void store.dispatch(outbox.actions.accepted(Number(Object.keys(store.getState().outbox.waiting)[0]))),
  );
  expect(loads()).toBe(2);
});
