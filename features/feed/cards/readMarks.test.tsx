import { act, render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import * as document from '@/features/content/data/document';
import * as me from '@/features/people/data/me';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import FeedQuizzTemplate from '../templates/FeedQuizzTemplate';
import PeanutTemplate from '../templates/PeanutTemplate';
import type { CardTemplateProps } from './cardContracts';

const quiz = { Card: FeedQuizzTemplate, data: { question: 'Which one?', answers: [{ title: 'This one' }] } };
const story = { Card: PeanutTemplate, data: { cards: [{ title: 'Long day' }] } };
const inFeed = { isCommentable: false };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['a quiz that stays in view is read', quiz, inFeed, 'stay', 1],
  ['so is a story', story, inFeed, 'stay', 1],
  ['one that leaves the view before is not', quiz, inFeed, 'scroll', 0],
  ['one that is closed before is', quiz, inFeed, 'close', 1],
  ['unless another user has come meanwhile', quiz, inFeed, 'change hands', 0],
  ['a quiz outside the feed is read too', quiz, {}, 'stay', 1],
  ['a story outside the feed is not', story, {}, 'stay', 0],
  ['of a draft nothing is recorded', quiz, { noActions: true }, 'stay', 0],
] as const)('%s', async (_behaviour, { Card, data }, host, then, marks) => {
  const { store, payloadsOf } = createRecordingStore();
  store.dispatch(me.actions.loadUserIdSuccess('1', '', false));
  const Template = Card as ComponentType<CardTemplateProps<object>>;
  const draw = (isInView: boolean) => (
    <Provider store={store}>
      <Template docId="5" data={data} currentlyOnScreen={isInView} {...host} />
    </Provider>
  );
  const view = await render(draw(true));
  await act(async () => jest.advanceTimersByTime(1000));
  if (then === 'scroll') await view.rerender(draw(false));
  if (then === 'close' || then === 'change hands') await view.unmount();
  if (then === 'change hands') store.dispatch(me.actions.loadUserIdSuccess('2', '', false));
  await act(async () => jest.advanceTimersByTime(5000));
  expect(payloadsOf(document.actions.requestReadDocument)).toHaveLength(marks);
});
