import { act, render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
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
  ['a quiz', quiz, inFeed, 'stay', 1],
  ['a story', story, inFeed, 'stay', 1],
  ['not if it is scrolled away earlier', quiz, inFeed, 'scroll', 0],
  ['also if it is closed earlier', quiz, inFeed, 'close', 1],
  ['not if another user signs in meanwhile', quiz, inFeed, 'switch user', 0],
  ['a quiz outside the feed', quiz, {}, 'stay', 1],
  ['not a story outside the feed', story, {}, 'stay', 0],
  ['not a draft', quiz, { noActions: true }, 'stay', 0],
] as const)(
  'a card is marked as read after two seconds on screen: %s',
  async (_behaviour, { Card, data }, host, then, marks) => {
    const { store, payloadsOf, wrapper } = createRecordingStore();
    store.dispatch(me.actions.loadUserIdSuccess('1', '', false));
    const Template = Card as ComponentType<CardTemplateProps<object>>;
    const element = (isInView: boolean) => <Template docId="5" data={data} currentlyOnScreen={isInView} {...host} />;
    const view = await render(element(true), { wrapper });
    await act(async () => jest.advanceTimersByTime(1000));
    if (then === 'scroll') await view.rerender(element(false));
    if (then === 'close' || then === 'switch user') await view.unmount();
    if (then === 'switch user') store.dispatch(me.actions.loadUserIdSuccess('2', '', false));
    await act(async () => jest.advanceTimersByTime(5000));
    expect(payloadsOf(document.actions.requestReadDocument)).toHaveLength(marks);
  },
);
