import { act, render, renderHook, screen, userEvent } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { buildTheme } from '@/common/components/theme/theme';
import * as document from '@/features/content/data/document';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { shuffle } from './dragAndDrop/cards';
import { useGame } from './dragAndDrop/useGame';
import MadLibTemplate from './madLib/MadLibTemplate';
import { splitSentence } from './madLib/sentence';
import SimpleQuizzTemplate from './quiz/SimpleQuizzTemplate';
import { gameUrl } from './webGame/gameUrl';

buildTheme();
jest.useFakeTimers();

const answers = [{ answer: 'yes', isTrue: true }, { answer: 'no' }];
const questions = ['one', 'two', 'three'].map((text) => ({ text: `${text} [#]`, answers }));
const PLACE = {
  pageWidth: 414,
  pageHeight: 896,
  headerHeight: 50,
  footerHeight: 60,
  pageIndex: 1,
  subPageIndex: 0,
  isNotVisible: false,
};

/** Answers the questions with `replies`, and returns the recorded scores, points and page turns. */
async function play(Template: ComponentType<never>, replies: readonly string[], page: object = {}) {
  const { payloadsOf, wrapper } = createRecordingStore();
  const onNext = jest.fn();
  const Page = Template as unknown as ComponentType<Record<string, unknown>>;
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  await render(
    <Page
      {...PLACE}
      docId="7"
      pageId="70"
      langId={2}
      data={{ questions, isProgramQuiz: true }}
      onNext={onNext}
      {...page}
    />,
    { wrapper },
  );
  await user.press(screen.getByText('play'));
  for (const reply of replies) {
    const [choice] = screen.getAllByRole('radio', { name: reply }).slice(-1);
    await user.press(choice!);
    await user.press(choice!);
    await act(() => jest.advanceTimersByTime(3500));
    const next = screen.queryAllByText('got_it').at(-1);
    if (next) await user.press(next);
    await act(() => jest.advanceTimersByTime(500));
  }
  const scores = payloadsOf(document.actions.updateDocumentScore).map(
    ({ params }) => (params as { score: number }).score,
  );
  const points = payloadsOf(document.actions.requestIncScore).length;
  return { scores, points, turns: onNext.mock.calls.length };
}

describe.each([
  ['multiple-choice', SimpleQuizzTemplate],
  ['fill-in-the-blank', MadLibTemplate],
] as const)('a finished %s game', (_name, Template) => {
  test.each([
    ['one point if all answers are correct', ['yes', 'yes', 'yes'], {}, { scores: [0, 1, 2, 3], points: 1, turns: 1 }],
    ['no point if one answer is wrong', ['yes', 'no', 'yes'], {}, { scores: [0, 1, 1, 2], points: 0, turns: 1 }],
    [
      'nothing if the quiz does not count',
      ['yes', 'yes', 'yes'],
      { data: { questions } },
      { scores: [], points: 0, turns: 1 },
    ],
    [
      'nothing outside a lesson, where pages have no ids',
      ['yes', 'yes', 'yes'],
      { docId: undefined, pageId: undefined },
      { scores: [], points: 0, turns: 1 },
    ],
    ['no point if there are no questions', [], { data: { isProgramQuiz: true } }, { scores: [0], points: 0, turns: 1 }],
  ])('turns to the next page once, and records the right score: %s', async (_course, replies, page, expected) => {
    expect(await play(Template as never, replies, page)).toEqual(expected);
  });
});

test('the drag-and-drop game stacks its cards by question, first question on top, and shuffles them within each question', () => {
  const entries = [1, 1, 2].map((id, place) => ({ id, card: { text: String(place) } }));
  const numbers = [0.9, 0.1, 0.5];
  expect(shuffle(entries, () => numbers.shift()!).map(({ place }) => place)).toEqual([2, 1, 0]);
});

test('the drag-and-drop game ends after the last card, even if its cards have no ids', async () => {
  const onEnd = jest.fn();
  const cards = ['one', 'two'].map((text) => ({ card: { text } }));
  const { result } = await renderHook(() => useGame(cards, () => {}, onEnd));
  for (const _card of cards) await act(() => result.current.drop(result.current.cards.at(-1)!, 'left'));
  await act(() => jest.advanceTimersByTime(2000));
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test.each([
  ['[#] first', ['', ' first']],
  ['no blank', ['no blank ', '']],
  ['a [#] b [#] c', ['a ', ' b ']],
])('splits a fill-in-the-blank sentence into the text before and after the blank: "%s"', (text, expected) =>
  expect(splitSentence(text)).toEqual(expected),
);

test.each([
  ['https://a.example/game', 'https://a.example/game?i=0.5'],
  ['https://a.example/game?x=1#top', 'https://a.example/game?x=1&i=0.5#top'],
])("adds a cache-busting parameter to a hosted game's URL: %s", (url, expected) =>
  expect(gameUrl(url, 0.5)).toBe(expected),
);
